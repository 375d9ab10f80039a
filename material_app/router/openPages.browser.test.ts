/*
 * Checks that the addresses built for cards, lists and the player lead to pages of the real route
 * table, and that those pages read back the ids and titles that were put in. An address goes from
 * its builder through `matchAddress` to the `args` of the route, so a change to a path on one side
 * alone fails here. The stack is a stub, and `playMedia` gets one of its own with an `open` spy.
 */
import { WatchTodayItemModel } from 'shared/models/HomeItems.ts'
import { LastActivityItem } from 'shared/models/LastActivityItem.ts'
import type { Media } from 'shared/models/Media.ts'
import { Movie } from 'shared/models/Movie.ts'
import { Episode, Season, Series } from 'shared/models/Series.ts'
import { SimpleSliderItem } from 'shared/models/SimpleSliderItem.ts'
import { StreamVideo } from 'shared/models/StreamVideo.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import type { ShownMedia } from '../models/ShownMedia.ts'
import { tabRoots } from './entries.ts'
import { matchAddress } from './matchAddress.ts'
import { installPageStack } from './navigation.ts'
import {
  homeMoreAddress,
  lastActivityAddress,
  lastActivityExtra,
  mediaAddress,
  mediaFinderAddress,
  playMedia,
} from './openPages.ts'
import type { PageStack } from './PageStack.ts'
import { leadsToPage, resolveAddress } from './resolveAddress.ts'
import { routes } from './routes/routes.ts'

/**
 * `mediaAddress` asks this before it follows the `link` of a card, so the answer has to come from
 * the real table.
 */
const stack = { hasPage: (address: string) => leadsToPage(routes, address) }
// Needed before each test, because the one for `playMedia` installs other stacks. It also empties
// the remembered answers of `hasPage`.
beforeEach(() => installPageStack(stack as PageStack))

/** What the page behind an address is given. Fails when there is none. */
function argumentsAt(address: string | undefined): unknown {
  // Called for its failure alone: `matchAddress` returns an empty list for an unknown address, and
  // the result would quietly be undefined. The redirect that returns nothing keeps the address as
  // it is.
  resolveAddress({ routes, redirect: () => ({}) }, address ?? '')
  // The last match is the page itself. Those before it get an empty query and no extra.
  const match = matchAddress(routes, address ?? '').at(-1)
  return match?.route.args?.(match.location)
}

it.each<[Media, string, object]>([
  [Movie.create({ id: 5 }), 'movies/5', { movieId: 5 }],
  [Series.create({ id: 9 }), 'series/9', { seriesId: 9 }],
  [
    Episode.create({ id: 7, series_id: 9, season_id: 2 }),
    'series/9?seasonId=2&episodeId=7',
    { seriesId: 9, seasonId: 2, episodeId: 7 },
  ],
  [Episode.create({ id: 7, series_id: 9 }), 'series/9?episodeId=7', { episodeId: 7 }],
  [StreamVideo.create({ id: 4 }), 'channels/4', { streamId: 4, videoId: undefined }],
  [
    StreamVideo.create({ id: 4, channel_id: 3, playlist_id: 1 }),
    'channels/3?playlistId=1&videoId=4',
    { streamId: 3, playlistId: 1, videoId: 4 },
  ],
])('the page of %o opens in every tab', (media, path, args) => {
  for (const root of tabRoots) {
    // Only the first segment of `from` counts, so `/account?x=1` must leave no trace in the
    // result.
    const address = mediaAddress(`${root}/account?x=1`, media)
    expect(address).toBe(`${root}/${path}`)
    expect(argumentsAt(address)).toMatchObject(args)
  }
})

// A `link` wins over the id if the app has that page. `/home/genreFullList` first becomes
// `/home/home/genreFullList` and is then folded back, while `cinemas/3` and the web address lead
// to no page, so the card falls back to `movies/9`.
it.each<[ShownMedia, string]>([
  [{ type: 'episode', id: 9, series_id: 3, series_season_id: 4 }, '/home/series/3?seasonId=4&episodeId=9'],
  [{ type: 'series', id: 9, series_id: 3, season_id: 4 }, '/home/series/3?seasonId=4&episodeId=9'],
  [{ type: 'youtube', id: 9, channel_id: 3 }, '/home/channels/3?playlistId=0&videoId=9'],
  [{ id: 9 }, '/home/movies/9'],
  [WatchTodayItemModel.fromJson({ id: 9, type: 'stream' }), '/home/channels/9'],
  [{ type: 'movie', id: 9, link: 'series/3' }, '/home/series/3'],
  [{ type: 'movie', id: 9, link: '/genreFullList' }, '/home/genreFullList'],
  [{ type: 'movie', id: 9, link: '/home/genreFullList' }, '/home/genreFullList'],
  [{ type: 'movie', id: 9, link: 'cinemas/3' }, '/home/movies/9'],
  [{ type: 'movie', id: 9, link: 'https://elsewhere.example/movies/3' }, '/home/movies/9'],
  [Episode.create({ id: 9, series_id: 3, season_id: 4 }), '/home/series/3?seasonId=4&episodeId=9'],
  [StreamVideo.create({ id: 9, channel_id: 3, playlist_id: 1 }), '/home/channels/3?playlistId=1&videoId=9'],
])('the card %o leads to %s, also from the page of another title', (item, address) => {
  // The open page is another series with a season of its own; neither 109 nor `seasonId=2` may
  // slip into the new address.
  expect(mediaAddress('/home/series/109?seasonId=2', item)).toBe(address)
  expect(() => argumentsAt(address)).not.toThrow()
})

// An episode is found through its series: with `season_id` alone there is nothing to build a path
// from.
it.each<ShownMedia>([
  Season.create({ id: 2, series_id: 9 }),
  { type: 'episode', id: 9, season_id: 4 },
  SimpleSliderItem.fromJson({ id: 9 }),
  SimpleSliderItem.fromJson({ id: 9, type: 'playlist' }),
  WatchTodayItemModel.fromJson({ id: 9, type: 'leitner' }),
])('has no page for %o', item => {
  expect(mediaAddress('/home', item)).toBeUndefined()
})

// A series plays its featured episode: id 7 goes to the player, with the series title as its title
// and its own as category. The page below is plain `series/9`, as `playerAddress` cuts the query
// with the episode off. An episode without a series has no page, so its player lies right above
// the root.
it.each<[Media, string, object]>([
  [Movie.create({ id: 5, title: 'Up' }), 'movies/5', { id: 5, type: 'movie', media: { title: 'Up' } }],
  [
    Series.fromJson({ id: 9, title: 'Night trains', episode: { id: 7, season_id: 2, title: 'The letter' } }),
    'series/9',
    { id: 7, type: 'series', category: 'The letter', media: { id: 7, series_id: 9, title: 'Night trains' } },
  ],
  [StreamVideo.create({ id: 4, channel_id: 3, playlist_id: 1 }), 'channels/3', { id: 4, type: 'stream' }],
  [Episode.create({ id: 7 }), '', { id: 7, type: 'series' }],
])('plays %o above its own page, in every tab', async (media, path, argument) => {
  for (const root of tabRoots) {
    const open = vi.fn()
    // A fresh stack for each root also forgets the last push, and its top address is the bare
    // root, so the player's address is not taken for a repeated one.
    installPageStack({ top: { address: root }, open } as unknown as PageStack)
    await playMedia(`${root}/account`, media, { loop: true })
    const [address = '', extra] = open.mock.calls[0] ?? []
    const { parents } = resolveAddress({ routes, redirect: () => ({}) }, address)
    expect(parents.at(-1)).toBe(path ? `${root}/${path}` : root)
    // The extra that `open` received is handed on as the stack would get it, so the argument is
    // read back from its JSON form.
    const match = matchAddress(routes, address, extra).at(-1)
    expect(match?.route.args?.(match.location)).toMatchObject({ ...argument, loop: true, shouldContinue: true })
  }
})

it('leads to what was learned last as its owner sees it', () => {
  // The user in this test has id 1: the box with `creator_id` 1 leads to `userLeitners`, the one
  // with 2 to `tavikLeitners`. The colour arrives as text and is expected as a number.
  const box = { id: 4, type: 'leitner', creator_id: 1, color: '0xFF176D60' }
  const items = [box, { ...box, creator_id: 2 }, { id: 5, type: 'movie' }, { ...box, type: 'user' }, {}]
  const read = items.map(item => LastActivityItem.fromJson(item))
  const addresses = read.map(item => lastActivityAddress('/home', item, 1))
  expect(addresses).toEqual(['/home/userLeitners/4', '/home/tavikLeitners/4', '/home/movies/5', undefined, undefined])
  expect(read.slice(0, 3).map(lastActivityExtra)).toEqual([{ color: 0xff176d60 }, { color: 0xff176d60 }, undefined])
  for (const address of addresses.slice(0, 3)) expect(() => argumentsAt(address)).not.toThrow()
})

it('puts what a full list needs into its address', () => {
  // The text `31` comes back as the number 31, and the Persian title has to survive its encoding
  // in the path.
  expect(argumentsAt(homeMoreAddress('/home', 'only_in_tavik', '31', 'فقط در تاویک'))).toMatchObject({
    section: 'only_in_tavik',
    playlistId: 31,
    title: 'فقط در تاویک',
    sectionType: 'only_in_tavik',
    viewType: 'grid',
  })
  expect(argumentsAt(homeMoreAddress('/home', 'new', 'Streams', ''))).toMatchObject({
    sectionType: 'none',
    viewType: 'list',
  })
  // Undefined fields take the defaults of the destructuring, an empty title and false. Unlike a
  // media page, this list stays above the whole path of `from`, not just its root.
  const section = { title: undefined, is_top_rated: undefined, more_url: 'more?genre=3' }
  expect(argumentsAt(mediaFinderAddress('/videoRoot/movieItemsRoute', section, 'movie'))).toEqual({
    title: '',
    isTopRated: false,
    moreUrl: 'more?genre=3',
    playlistItemType: 'movie',
  })
})
