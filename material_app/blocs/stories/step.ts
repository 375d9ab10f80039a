/*
 * Decides how an open story answers taps, drags, time, media and sound, without touching the
 * screen, the player or storage. `step` takes a state and an event and gives the next state with
 * the effects that the caller must carry out in order. `react` handles the event itself; `step`
 * then goes on to the next story if this one is over and nothing holds it. Movements are started
 * by `turn`, `close` and `settle`, and only later ticks bring them to their end in `moveOn`.
 */
import { StoryAudioSettings } from 'shared/models/Story.ts'
import {
  groupOf,
  isLeaving,
  isMuted,
  isPlaying,
  isReady,
  isVideo,
  type Side,
  type StoryState,
  storyOf,
  wayOf,
} from './storyState.ts'

/** Everything that can happen to an open story. Speeds are pixels a second, ways are shares of the story's size. */
export type StoryEvent =
  /** Time has passed, in milliseconds; a video stands at this share of its length. */
  | { readonly is: 'tick'; readonly ms: number; readonly played?: number }
  | { readonly is: 'forward' | 'back' | 'close'; readonly reason: string }
  | { readonly is: 'turn'; readonly side: Side }
  /** The story is off the screen already. */
  | { readonly is: 'left'; readonly reason: string }
  | { readonly is: 'act'; readonly leadsOutside: boolean }
  | { readonly is: 'press' | 'hold' | 'lift' }
  | { readonly is: 'grab'; readonly axis: 'x' | 'y' }
  | { readonly is: 'drag'; readonly way: number }
  | { readonly is: 'drop'; readonly speed: number }
  | { readonly is: 'dropNowhere' }
  | { readonly is: 'focus'; readonly isFocused: boolean }
  | { readonly is: 'hide' | 'show' }
  | { readonly is: 'picture'; readonly address: string }
  | { readonly is: 'videoReady'; readonly isTimed: boolean }
  | { readonly is: 'videoEnd' | 'videoFailure' }
  | { readonly is: 'sound'; readonly sound: StoryAudioSettings | undefined }
  /** The browser refuses to play with sound, or has stopped the video. */
  | { readonly is: 'silence' | 'stop' }
  | Control

/** The buttons of a video. */
type Control =
  | { readonly is: 'togglePause' }
  | { readonly is: 'toggleMute' }
  | { readonly is: 'volume' | 'volumeChosen'; readonly volume: number }

/** What is to be done besides. `progress` is that of the story it is about. */
export type StoryEffect =
  | { readonly do: 'changeStory' | 'end'; readonly reason: string; readonly progress: number; readonly link?: string }
  | { readonly do: 'tell'; readonly interaction: string; readonly about?: { readonly volume_percent: string } }
  | { readonly do: 'tellAction' | 'rest' | 'pause' | 'resume' }
  | { readonly do: 'openOutside'; readonly link: string }
  | { readonly do: 'saveSound'; readonly sound: StoryAudioSettings }

/**
 * The new state comes first, then the effects in order. An ignored event gives back the very same
 * state object, by which `StoryViewerBloc.send` knows that there is nothing to follow or announce.
 */
type Result = readonly [StoryState, ...StoryEffect[]]

/** A story that was drawn this far, or flicked this fast, doesn't come back. */
const [enough, flickAside, flickDown] = [0.22, 450, 700]
/** The longest movement, the shortest one, and the shortest on the way out; in milliseconds. */
const [full, shortest, shortestEnd] = [280, 100, 140]

/** The whole behaviour of the story viewer. */
export function step(state: StoryState, event: StoryEvent): Result {
  // Once closed, a state answers nothing, so `end` is reported only once.
  if (state.isClosed) return [state]
  const [next, ...effects] = react(state, event)
  // This runs after every event, not just ticks: a video that ended under a held finger goes on
  // with the `lift`. `forward` either resets progress or starts a movement, which stops playing,
  // so one event can't skip two stories.
  if (next.progress < 1 || next.isPressed || !isPlaying(next)) return [next, ...effects]
  const [after, ...more] = forward(next, 'auto_advance')
  return [after, ...effects, ...more]
}

function react(state: StoryState, event: StoryEvent): Result {
  const isBusy = state.move !== undefined || state.isDragged
  switch (event.is) {
    case 'tick':
      // A movement takes the whole tick; the story's own time stands still meanwhile.
      return state.move ? moveOn(state, state.move, event.ms) : playOn(state, event)
    case 'forward':
      return isBusy ? [state] : forward(state, event.reason)
    case 'back':
      return isBusy ? [state] : back(state, event.reason)
    case 'turn':
      // Unlike `forward` and `back`, an arrow without a group behind it does nothing instead of
      // closing.
      return isBusy || !state.groups[state.group + event.side] ? [state] : turn(state, event.side, 'group_arrow')
    case 'close':
      return close(state, event.reason)
    case 'left':
      // There is nothing left to animate, so it ends at once. A departure already under way keeps
      // its first reason.
      return end(state, isLeaving(state) ? state.move?.reason : event.reason)
    case 'act':
      return act(state, event.leadsOutside)
    case 'press':
      return [{ ...state, isPressed: true }]
    case 'hold':
      return [
        { ...state, isHeld: true },
        { do: 'tell', interaction: 'hold_started' },
      ]
    case 'lift':
      return lift(state)
    case 'grab': {
      const kind = event.axis === 'x' ? 'aside' : 'down'
      // Side and way are only a start: `drag` sets them, and `drop` goes by the speed if the way
      // is still 0.
      return isBusy ? [state] : [{ ...state, isDragged: true, shift: { kind, side: 1, way: 0 } }]
    }
    case 'drag':
      return [drag(state, event.way)]
    case 'drop':
      return drop(state, event.speed)
    case 'dropNowhere':
      return state.isDragged ? settle(state) : [state]
    case 'focus':
      return [{ ...state, isFocused: event.isFocused }]
    case 'hide': {
      if (state.isHidden) return [state]
      // Nobody hears of a finger that is lifted while the app is hidden: it counts as lifted now.
      const [next, ...effects] = lift(state.isDragged ? settle(state)[0] : state)
      // A hold that was cut short reports `hold_ended` before the pause. The settling movement
      // stays in the state and goes on with later ticks.
      return [{ ...next, isHidden: true }, ...effects, { do: 'pause' }]
    }
    case 'show':
      return state.isHidden ? [{ ...state, isHidden: false }, { do: 'resume' }] : [state]
    case 'picture':
      return [{ ...state, pictures: new Set([...state.pictures, event.address]) }]
    case 'videoReady':
      return [{ ...state, video: event.isTimed ? 'timed' : 'untimed' }]
    case 'videoEnd':
      // Only marks the story as over. `step` moves on now, or after the hold, pause or lock that
      // keeps it.
      return [{ ...state, progress: 1 }]
    case 'videoFailure': {
      // A video that fails before it was ready breaks without a report; either way the story then
      // runs on its own time.
      const hasPlayed = state.video === 'timed' || state.video === 'untimed'
      const broken = { ...state, video: 'broken' } as const
      return hasPlayed ? [broken, { do: 'tell', interaction: 'media_playback_error' }] : [broken]
    }
    case 'sound':
      // Settings that couldn't be read become the defaults. Left undefined, they would keep every
      // video from being ready.
      return [{ ...state, sound: event.sound ?? StoryAudioSettings.create({}) }]
    case 'silence':
      return [{ ...state, isSilenced: true }]
    case 'stop':
      return [{ ...state, isPaused: true }]
    default:
      return isVideo(state) && isReady(state) && !isLeaving(state) ? control(state, event) : [state]
  }
}

function control(state: StoryState, event: Control): Result {
  const { sound = StoryAudioSettings.create({}), isPaused, showsVolume } = state
  // A stored volume of 0 would make unmuting inaudible, so it counts as 1.
  const audible = sound.volume || 1
  if (event.is === 'togglePause') {
    return [
      { ...state, isPaused: !isPaused },
      { do: 'tell', interaction: isPaused ? 'resume' : 'pause' },
    ]
  }
  if (event.is === 'toggleMute') {
    const wasMuted = isMuted(state)
    const [next, ...effects] = hear({ ...state, showsVolume: !showsVolume }, { volume: audible, is_muted: !wasMuted })
    return [next, ...effects, { do: 'tell', interaction: wasMuted ? 'unmute' : 'mute' }]
  }
  const volume = Math.min(Math.max(event.volume, 0), 1)
  // Sliding to 0 mutes but keeps the last audible volume: from 0.4 it stores 0.4 and muted.
  if (event.is === 'volume') return hear(state, { volume: volume || audible, is_muted: volume === 0 })
  const volume_percent = String(Math.round(volume * 100))
  // The sound itself was already set by the `volume` events; this one only reports, 0.456 as "46".
  return [state, { do: 'tell', interaction: 'volume_changed', about: { volume_percent } }]
}

function hear(state: StoryState, sound: StoryAudioSettings): Result {
  const next = { ...state, isSilenced: false }
  // After a refusal, unmuting may just bring back what is stored; then only the silence is lifted
  // and nothing is saved.
  if (state.sound && StoryAudioSettings.equals(state.sound, sound)) return [next]
  return [
    { ...next, sound },
    { do: 'saveSound', sound },
  ]
}

function playOn(state: StoryState, { ms, played }: { ms: number; played?: number }): Result {
  // Playing at 1 means that a pressed finger keeps the next story away.
  if (!isPlaying(state) || state.progress === 1) return [state]
  // Never quite 1, which would open the next story: only the video itself says that it is over.
  if (isVideo(state) && state.video === 'timed')
    return [{ ...state, progress: Math.min(played ?? state.progress, 0.999) }]
  const duration = storyOf(state).duration_seconds * 1000
  return [{ ...state, progress: Math.min(state.progress + ms / duration, 1) }]
}

function moveOn(state: StoryState, move: NonNullable<StoryState['move']>, ms: number): Result {
  const elapsed = move.elapsed + ms
  if (elapsed < move.duration) return [{ ...state, move: { ...move, elapsed } }]
  if (move.to === 'end') return end(state, move.reason, move.link)
  if (move.to === 'rest') return [{ ...state, move: undefined, shift: undefined }]
  const side = state.shift?.side ?? 1
  const group = state.group + side
  // Going back lands on the last story of the group, going on lands on the first. Time beyond the
  // movement's end isn't given to the new story.
  return show(state, group, side === 1 ? 0 : (state.groups[group]?.stories.length ?? 1) - 1, move.reason)
}

function forward(state: StoryState, reason: string): Result {
  if (state.story + 1 < groupOf(state).stories.length) return show(state, state.group, state.story + 1, reason)
  return state.groups[state.group + 1] ? turn(state, 1, reason) : close(state, 'all_stories_completed')
}

function back(state: StoryState, reason: string): Result {
  if (state.story > 0) return show(state, state.group, state.story - 1, reason)
  return state.groups[state.group - 1] ? turn(state, -1, reason) : close(state, 'previous_at_start')
}

/**
 * The reported progress is that of the story being left, since `state` is still the old one.
 * Sound, loaded pictures and a pressed finger carry over to the new story.
 */
const show = (state: StoryState, group: number, story: number, reason: string): Result => [
  { ...state, group, story, progress: 0, video: 'awaited', isPaused: false, shift: undefined, move: undefined },
  { do: 'changeStory', reason, progress: state.progress },
]

/**
 * The group changes only when the movement is over. A swipe that has already come 0.22 of the way
 * needs 0.78 of 280 ms, about 218; one at 0.9 would need 28 and gets 100.
 */
const turn = (state: StoryState, side: Side, reason: string, way = 0): Result => [
  {
    ...state,
    isDragged: false,
    shift: { kind: 'turn', side, way },
    move: { to: 'group', elapsed: 0, duration: Math.max(shortest, (1 - way) * full), reason },
  },
]

function close(state: StoryState, reason: string, about: { side?: Side; link?: string } = {}): Result {
  if (isLeaving(state)) return [state]
  // A cube that is turning stays as it stands.
  const shift = state.shift && { ...state.shift, way: wayOf(state) }
  // Only a story drawn aside or down has part of its way out behind it: at 0.3 it leaves in 196
  // ms, at 0.6 in 140 instead of 112.
  const drawn = shift && shift.kind !== 'turn' ? shift.way : 0
  const duration = Math.max(shortestEnd, (1 - drawn) * full)
  const move = { to: 'end', elapsed: 0, duration, reason, ...about } as const
  return [{ ...state, isDragged: false, shift, move }, { do: 'rest' }]
}

const end = (state: StoryState, reason = '', link?: string): Result => [
  { ...state, isClosed: true },
  { do: 'end', reason, progress: state.progress, link },
]

function act(state: StoryState, leadsOutside: boolean): Result {
  const link = storyOf(state).bottom_panel?.navigation_path
  // `close` ignores a second press by itself, but the report and the opened link would be repeated
  // without this check.
  if (!link || isLeaving(state)) return [state]
  const [next, ...effects] = close(state, 'action_clicked', { link: leadsOutside ? undefined : link })
  return [next, { do: 'tellAction' }, ...(leadsOutside ? [{ do: 'openOutside', link } as const] : []), ...effects]
}

const lift = (state: StoryState): Result =>
  state.isHeld
    ? [
        { ...state, isPressed: false, isHeld: false },
        { do: 'tell', interaction: 'hold_ended' },
      ]
    : [{ ...state, isPressed: false }]

function drag(state: StoryState, way: number): StoryState {
  if (!state.isDragged || !state.shift) return state
  // Upwards it hardly gives way.
  if (state.shift.kind === 'down') {
    // Upwards, -0.1 becomes -0.018, and nothing goes beyond -0.05.
    return { ...state, shift: { ...state.shift, way: way < 0 ? Math.max(way * 0.18, -0.05) : Math.min(way, 1) } }
  }
  const side = way < 0 ? 1 : -1
  // Chosen anew with each drag, as the finger may cross the middle towards a side that has no
  // group.
  const kind = state.groups[state.group + side] ? 'turn' : 'aside'
  return { ...state, shift: { kind, side, way: Math.min(Math.abs(way), 1) } }
}

function drop(state: StoryState, speed: number): Result {
  const { isDragged, shift } = state
  if (!isDragged || !shift) return [state]
  if (shift.kind === 'down') {
    return shift.way >= enough || speed >= flickDown ? close(state, 'vertical_swipe') : settle(state)
  }
  // One that has not moved yet goes where the finger flew.
  const side = shift.way ? shift.side : speed < 0 ? 1 : -1
  // `-side * speed` is positive when the finger flew the way the story was drawn. Drawn to -0.2
  // and thrown back at 450 it gives -450 and settles; drawn to 0.05 at 450 it gives 450 and turns.
  if (shift.way < enough && -side * speed < flickAside) return settle(state)
  if (state.groups[state.group + side]) return turn(state, side, 'group_swipe', shift.way)
  return close({ ...state, shift: { ...shift, kind: 'aside', side } }, 'horizontal_edge_swipe', { side })
}

const settle = (state: StoryState): Result => {
  const duration = Math.max(shortest, Math.abs(state.shift?.way ?? 0) * full)
  // The shift stays until `moveOn` clears it, because `wayOf` eases from it back to 0.
  return [{ ...state, isDragged: false, move: { to: 'rest', elapsed: 0, duration, reason: '' } }]
}
