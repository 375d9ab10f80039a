import {
  type Channel,
  channels,
  episodesOf,
  type Film,
  films,
  type Series,
  series,
  type Title,
  videosOf,
} from './catalogue.ts'
import type { Recording } from './recordings.ts'

/** What has a word box of its own: the words of an episode go into the box of its series. */
type BoxTitle = Film | Series | Channel

const boxTitles: readonly BoxTitle[] = [...films, ...series, ...channels]

/** Calls name a series "series" or "episode", a channel "channel" or "stream", and give the id of either. */
const families: readonly (readonly string[])[] = [['movie'], ['series', 'episode'], ['channel', 'stream']]

function partsOf(title: BoxTitle): readonly Title[] {
  if (title.kind === 'movie') return [title]
  return title.kind === 'series' ? episodesOf(title) : videosOf(title)
}

export function boxTitleOf(kind: string, id: number): BoxTitle | undefined {
  const family = families.find(kinds => kinds.includes(kind)) ?? []
  return boxTitles.find(
    title => family.includes(title.kind) && (title.id === id || partsOf(title).some(part => part.id === id)),
  )
}

/** The stories that are heard in a film, an episode, a video, or in everything of a series or channel. */
export function recordingsOf(kind: string, id: number): readonly Recording[] {
  const title = boxTitleOf(kind, id)
  const parts = title ? partsOf(title) : []
  const part = parts.find(part => part.id === id)
  return (part ? [part] : parts).map(({ recording }) => recording)
}

export const keyOf = ({ kind, id }: BoxTitle): string => `${kind} ${id}`
