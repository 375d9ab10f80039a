/*
 * Checks two functions on plain addresses: what the way back is called, and whether an address is
 * the root of a tab. No page is rendered; each row is an address and its result.
 */
import { encodeSegment } from 'material_app/router/routes/readers.ts'
import { expect, it } from 'vitest'
import { isRootTabLocation, pageTitleForCurrentRoute } from './pageTitle.ts'

/**
 * A segment that decodeJsonSegment can read, so the title inside it is returned as it is and not
 * as the key of a text.
 */
const lists = encodeSegment(new TextEncoder().encode('{"previousPageTitle":"خانه"}'))

it.each([
  ['/', ''],
  ['/leitnerRoot?x=1', 'leitner_root'],
  ['/home/channels/5/playlists/7/featuredVideo/9', 'channels'],
  ['/videoRoot/userLeitners/5/categories/2', 'user_leitners'],
  ['/home/movies/5', 'home'],
  ['/home/videoPlayer/aGFzaA/userLeitners/5', 'video_player'],
  ['/home/movies/5/leitnerBank', 'movies'],
  ['/videoRoot/leitnerWordList/abc/exam', 'leitner_word_list'],
  ['/home/movies/5/videoPlayer/aGFzaA', 'movie_box'],
  ['/home/videoPlayer/aGFzaA/leitnerBank', 'video_player'],
  ['/home/learnByYoutubeMore/abc', 'home'],
  [`/home/${lists}`, 'خانه'],
  ['/home/settings', 'home'],
])('the way back from %s is called "%s"', (address, title) => {
  expect(pageTitleForCurrentRoute(address)).toBe(title)
})

// Query, fragment and closing slash are dropped before the comparison, so the second row still
// counts as a root.
it.each([
  ['/home', true],
  ['/leitnerRoot/?x=1#y', true],
  ['/home/settings', false],
  ['/signIn', false],
])('%s is the root of a tab: %s', (address, isRoot) => {
  expect(isRootTabLocation(address)).toBe(isRoot)
})
