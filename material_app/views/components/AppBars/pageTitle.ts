import { tabRoots } from 'material_app/router/entries.ts'
import { pathOf } from 'material_app/router/navigation.ts'
import { decodeJsonSegment } from 'material_app/router/routes/readers.ts'

/** The path of an address alone. */
export const normaliseLocation = (address: string): string => pathOf(address).replace(/(.)\/$/, '$1')

export const isRootTabLocation = (address: string): boolean => tabRoots.includes(normaliseLocation(address))

const screenNames: Readonly<Record<string, string>> = {
  movies: 'movie_box',
  channels: 'channel_box',
  playlists: 'channel_box',
  episodes: 'channel_box',
  series: 'series_box',
  seasons: 'series_box',
}

const camelToSnakeCase = (text: string) => text.replace(/[A-Z]/g, letter => `_${letter}`).toLowerCase()

/** The name of the page behind a segment of an address: the key of its text. */
const screenNameForRoute = (segment: string): string => camelToSnakeCase(screenNames[segment] ?? segment)

const isInteger = (segment: string) => /^-?\d+$/.test(segment)

const boxes = ['userLeitners', 'leitnerBank', 'tavikLeitners']
const learningLists = ['learnByYoutubeCategory', 'learnByYoutubeMore', 'learnByYoutubeCategoryMore']

/** What the way back from an address is called: the key of a text, or a title that came along with the address. */
export function pageTitleForCurrentRoute(address: string): string {
  const location = normaliseLocation(address)
  const segments = location.split('/')
  const fromEnd = (place: number) => segments[segments.length - place] ?? ''
  const [last, previous] = [fromEnd(1), fromEnd(2)]
  const isInPlayer = segments.includes('videoPlayer')

  if (segments.length === 2) return camelToSnakeCase(last)
  if (isInteger(last)) {
    if (previous === 'featuredVideo') return camelToSnakeCase(fromEnd(6))
    if (['knowledgeMap', 'categories', 'wordInfo', 'playlists'].includes(previous)) return camelToSnakeCase(fromEnd(4))
    if (!boxes.includes(previous)) return camelToSnakeCase(fromEnd(3))
    if (isInPlayer) return 'video_player'
  }
  if (previous === 'mediaPage') return camelToSnakeCase(fromEnd(3))
  if (last === 'playlist' || (last === 'leitnerBank' && segments[1] === 'videoPlayer')) return 'video_player'
  if (isInteger(previous)) return camelToSnakeCase(fromEnd(3))
  if (segments[2] === 'leitnerWordList' && segments[4] === 'exam') return 'leitner_word_list'
  if (previous === 'videoPlayer' && fromEnd(4) && !isInteger(fromEnd(4))) {
    return screenNameForRoute(fromEnd(4))
  }
  if (last === 'leitnerBank' && isInPlayer) return 'video_player'
  if (learningLists.includes(previous)) return 'home'
  return titleInSegment(segments) || camelToSnakeCase(previous)
}

/** The full lists of the home page carry the title of the page before them. */
function titleInSegment([, tab, segment, ...more]: readonly string[]): string {
  if (tab !== 'home' || !segment || more.length) return ''
  try {
    const { previousPageTitle } = decodeJsonSegment(segment)
    return typeof previousPageTitle === 'string' ? previousPageTitle : ''
  } catch {
    return ''
  }
}
