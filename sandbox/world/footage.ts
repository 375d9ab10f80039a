import { readFileSync } from 'node:fs'
import index from '../media/pictures/index.json'
import { clips } from '../studio/clips.ts'
import type { Cue, Story } from '../studio/story.ts'
import type { Writer } from './captions.ts'
import { headwordOf, tokensOf } from './dictionary.ts'

/** A part of a filmed story, in seconds. Both ends lie where its film can be cut. */
export interface Stretch {
  readonly story: string
  readonly from: number
  readonly to: number
}

/** What is played in one go: a whole story, or stretches of some, one after the other. */
export interface Footage {
  /** Its folder below `/media`. */
  readonly slug: string
  readonly stretches: readonly Stretch[]
  readonly cues: readonly Cue[]
  /** In whole seconds. */
  readonly duration: number
  /** Of width and height, such as "9:16". */
  readonly ratio: string
}

type Filmed = Story & { readonly duration: number; readonly cues: readonly Cue[] }

const read = (path: string) => JSON.parse(readFileSync(new URL(path, import.meta.url), 'utf8'))

const filmed = new Map<string, Filmed>(
  [...index.films, ...Object.keys(clips)].map(slug => {
    const text = read(`../stories/${clips[slug]?.story ?? slug}.json`)
    return [slug, { ...text, ...read(`../media/${slug}/story.json`) }]
  }),
)

export const storySlugs: readonly string[] = index.films

export function filmedStory(slug: string): Filmed {
  const story = filmed.get(slug)
  if (!story) throw new Error(`There is no story "${slug}"`)
  return story
}

export const ratioOf = (slug: string): string => (clips[slug]?.shape ?? [16, 9]).join(':')

/** The films lie there in pieces of so many seconds. */
export const pieceSeconds = 6

function stretch(story: string, from: number, to: number): Stretch {
  const edge = Math.ceil(to / pieceSeconds) * pieceSeconds
  const { duration } = filmedStory(story)
  return { story, from: Math.floor(from / pieceSeconds) * pieceSeconds, to: Math.min(edge, duration) }
}

export const wholeStory = (slug: string): Stretch => stretch(slug, 0, filmedStory(slug).duration)
export const withoutTitle = (slug: string): Stretch => stretch(slug, pieceSeconds, filmedStory(slug).duration)

/** At least a minute: the story goes on behind the stretch, and then begins anew, without its title. */
export function minuteFrom({ story, from, to }: Stretch): readonly Stretch[] {
  const longer = stretch(story, from, Math.max(to, Math.min(from + 60, filmedStory(story).duration)))
  const missing = 60 - (longer.to - from)
  return missing > 0 ? [longer, stretch(story, pieceSeconds, pieceSeconds + missing)] : [longer]
}

/** From the first line of the first scene to the last one of the last. */
export function scenesOf(slug: string, first: string, last = first): Stretch {
  const { lines, cues } = filmedStory(slug)
  const start = lines.findIndex(({ scene }) => scene === first)
  const after = lines.findIndex(({ scene }, i) => scene && i > lines.findIndex(line => line.scene === last))
  const [begin, end] = [cues[start], cues.at(after === -1 ? -1 : after - 1)]
  if (!begin || !end) throw new Error(`"${slug}" has no scenes from "${first}" to "${last}"`)
  return stretch(slug, begin.start, end.end)
}

/** The line in which a word is first heard, in any form. */
export function lineWith(slug: string, word: string): Stretch {
  const cue = filmedStory(slug).cues.find(({ en }) => tokensOf(en).map(headwordOf).includes(word))
  if (!cue) throw new Error(`Nobody says "${word}" in "${slug}"`)
  return stretch(slug, cue.start, cue.end)
}

/** A line that is cut off at an edge stays if there is time to read it. */
function cuesIn(stretches: readonly Stretch[]): readonly Cue[] {
  let begun = 0
  return stretches.flatMap(({ story, from, to }) => {
    const moved = filmedStory(story).cues.flatMap(cue => {
      const [start, end] = [Math.max(cue.start, from), Math.min(cue.end, to)]
      return end - start >= 1 ? { ...cue, start: start - from + begun, end: end - from + begun } : []
    })
    begun += to - from
    return moved
  })
}

const cuts = new Map<string, Footage>()

/** Footage that has no files of its own: the local backend writes its playlists and subtitles when they are asked for. */
export function cut(name: string, stretches: readonly Stretch[], write: Writer = cues => cues): Footage {
  const duration = stretches.reduce((sum, { from, to }) => sum + to - from, 0)
  const footage = {
    slug: `cuts/${name}`,
    stretches,
    cues: write(cuesIn(stretches)),
    duration: Math.round(duration),
    ratio: ratioOf(stretches[0]?.story ?? ''),
  }
  cuts.set(name, footage)
  return footage
}

export const cutNamed = (name: string): Footage | undefined => cuts.get(name)

/** The beginning without its title, which pages write over it, the middle and a glance at the end. */
export function trailerOf({ slug, stretches }: Footage): Footage {
  const all = stretches.flatMap(({ story, from, to }) =>
    Array.from({ length: Math.ceil((to - from) / pieceSeconds) }, (_, i) => {
      const start = from + i * pieceSeconds
      return { story, from: start, to: Math.min(start + pieceSeconds, to) }
    }),
  )
  const places = new Set([1, Math.floor(all.length / 2), Math.max(0, all.length - 3)])
  return cut(
    `trailer-${slug.replace('cuts/', '')}`,
    all.filter((_, i) => places.has(i)),
  )
}
