import type { StoryAudioSettings, StoryGroup, StoryItem } from 'shared/models/Story.ts'

/** Towards the group before or the one after, which lie left and right in every language. */
export type Side = -1 | 1

/** Where a finger or a movement has brought the story, in shares of its own size. */
interface Shift {
  /** Turned towards another group, drawn aside where there is none, or drawn down. */
  readonly kind: 'turn' | 'aside' | 'down'
  readonly side: Side
  readonly way: number
}

/** It moves by itself, and takes no taps meanwhile. */
interface Move {
  readonly to: 'group' | 'rest' | 'end'
  readonly elapsed: number
  /** Both in milliseconds. */
  readonly duration: number
  readonly reason: string
  /** At the end, the story leaves to this side; otherwise down. */
  readonly side?: Side
  /** The place in the app that follows. */
  readonly link?: string
}

export interface StoryState {
  readonly groups: readonly StoryGroup[]
  readonly group: number
  readonly story: number
  /** Of the story, from 0 to 1. At 1 it is over: the next one follows as soon as nothing holds this one. */
  readonly progress: number
  /** The addresses of pictures that show, or never will. */
  readonly pictures: ReadonlySet<string>
  /** A timed one has a length, which the bar follows. Any other story has its own time. */
  readonly video: 'awaited' | 'timed' | 'untimed' | 'broken'
  /** What holds the story up. A finger that is only pressed keeps the next one away, and no more. */
  readonly isPressed: boolean
  readonly isHeld: boolean
  readonly isPaused: boolean
  readonly isFocused: boolean
  readonly isHidden: boolean
  readonly isDragged: boolean
  readonly shift?: Shift
  readonly move?: Move
  readonly isClosed: boolean
  /** Unknown until it has been read. */
  readonly sound?: StoryAudioSettings
  /** The browser has refused to play with sound: it says nothing of what the user likes. */
  readonly isSilenced: boolean
  readonly showsVolume: boolean
}

const within = (index: number, list: readonly unknown[]) => Math.min(Math.max(index, 0), list.length - 1)

/** The stories as they open. There is at least one in every group. */
export function openedAt(groups: readonly StoryGroup[], group: number, story: number): StoryState {
  const shown = within(group, groups)
  return {
    groups,
    group: shown,
    story: within(story, groups[shown]?.stories ?? []),
    progress: 0,
    pictures: new Set(),
    video: 'awaited',
    isPressed: false,
    isHeld: false,
    isPaused: false,
    isFocused: false,
    isHidden: false,
    isDragged: false,
    isClosed: false,
    isSilenced: false,
    showsVolume: false,
  }
}

export const groupOf = ({ groups, group }: StoryState): StoryGroup => groups[group] as StoryGroup
export const storyOf = (state: StoryState): StoryItem => groupOf(state).stories[state.story] as StoryItem
export const isVideo = (state: StoryState): boolean => storyOf(state).media_type === 'video'
export const isLeaving = ({ isClosed, move }: StoryState): boolean => isClosed || move?.to === 'end'

/** There is something to see, and it is known how loud it may be. */
export function isReady(state: StoryState): boolean {
  if (isVideo(state)) return state.video !== 'awaited' && state.sound !== undefined
  const { image_url } = storyOf(state)
  return !image_url || state.pictures.has(image_url)
}

/** A video has a button to pause it. Any other story rests while somebody goes through its buttons by keyboard. */
export const isPlaying = (state: StoryState): boolean =>
  isReady(state) &&
  !(state.isPaused || state.isHeld || state.isHidden || state.isDragged || state.move || state.isClosed) &&
  !(state.isFocused && !isVideo(state))

export const isMuted = ({ sound, isSilenced }: StoryState): boolean =>
  isSilenced || !sound || sound.is_muted || sound.volume === 0

export const keepsAwake = (state: StoryState): boolean => !(state.isHidden || state.isPaused || isLeaving(state))

const easeOut = (share: number) => 1 - (1 - Math.min(share, 1)) ** 3

/** How far the movement has come. */
const doneOf = ({ move }: StoryState) => (move ? easeOut(move.elapsed / move.duration) : 0)

/** How far the story is moved from its place. One that leaves keeps its distance. */
export function wayOf(state: StoryState): number {
  const { shift, move } = state
  const way = shift?.way ?? 0
  return move?.to === 'end' ? way : way + ((move?.to === 'group' ? 1 : 0) - way) * doneOf(state)
}

/** How everything stands on the screen, for the style sheet. */
export function placesOf(state: StoryState): Readonly<Record<`--${string}`, number>> {
  const { shift: { kind, side = 1 } = {}, move } = state
  const way = wayOf(state)
  const drawn = kind === 'turn' ? 0 : Math.min(Math.max(way, 0), 1)
  const left = move?.to === 'end' ? doneOf(state) : 0
  return {
    '--progress': state.progress,
    '--side': side,
    '--turn': kind === 'turn' ? way : 0,
    '--x': kind === 'aside' ? -side * way : 0,
    '--y': kind === 'down' ? way : 0,
    // On the way out, in shares of the screen.
    '--left-x': move?.side ? -move.side * left : 0,
    '--left-y': move?.side ? 0 : left,
    // Of the page behind.
    '--seen': drawn + (1 - drawn) * left,
  }
}
