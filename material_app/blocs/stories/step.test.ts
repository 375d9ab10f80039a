/*
 * Feeds lists of events to `step` and compares the outcome with what a viewer should see. `play`
 * opens the stories at a place, gives each event to the state left by the one before, and gathers
 * the effects in order. The table checks the final place and the reasons for changes; the later
 * tests check screen positions, sound, broken videos and links. Time passes only through `tick`
 * events, so no timers or browser are needed.
 */
import { StoryGroup } from 'shared/models/Story.ts'
import { expect, it } from 'vitest'
import { type StoryEffect, type StoryEvent, step } from './step.ts'
import { isMuted, isPlaying, openedAt, placesOf } from './storyState.ts'

/** A picture and a video, two pictures, and a video: each with five seconds of its own. */
const groups = [['image', 'video'], ['image', 'image'], ['video']].map((types, group) =>
  StoryGroup.fromJson({
    stories: types.map((media_type, story) => ({ media_type, image_url: `${group}/${story}` })),
  }),
)

/**
 * The addresses are built like places, so `picture('1/0')` makes the first story of the second
 * group ready.
 */
const picture = (address: string): StoryEvent => ({ is: 'picture', address })
const wait = (ms: number): StoryEvent => ({ is: 'tick', ms })
const next: StoryEvent = { is: 'forward', reason: 'next_tap' }
const back: StoryEvent = { is: 'back', reason: 'previous_tap' }
const grab: StoryEvent = { is: 'grab', axis: 'x' }
const drag = (way: number): StoryEvent => ({ is: 'drag', way })
const drop = (speed = 0): StoryEvent => ({ is: 'drop', speed })
const close = (reason: string): StoryEvent => ({ is: 'close', reason })
/** Events without details go by their names. */
type Happening = StoryEvent | StoryEvent['is']
/**
 * A video is ready only after both: `undefined` sound turns into default settings, and a timed
 * video follows `played` instead of the waits.
 */
const playing: readonly Happening[] = [
  { is: 'sound', sound: undefined },
  { is: 'videoReady', isTimed: true },
]

/**
 * Effects are collected here, not carried out. A place is `group/story`, both counted from 0.
 */
function play(events: readonly Happening[], place = '0/0', shown = groups) {
  const [group = 0, story = 0] = place.split('/').map(Number)
  let state = openedAt(shown, group, story)
  const effects: StoryEffect[] = []
  for (const event of events) {
    // The cast is right only for events without further fields: a bare `'tick'` would lack its
    // `ms`.
    const [after, ...more] = step(state, typeof event === 'string' ? ({ is: event } as StoryEvent) : event)
    state = after
    effects.push(...more)
  }
  return { state, effects }
}

/** Why the story changed, or ended. */
const wayOf = (effects: readonly StoryEffect[]) =>
  effects.flatMap(effect =>
    effect.do === 'changeStory' ? effect.reason : effect.do === 'end' ? `ends ${effect.reason}` : [],
  )

// Each row holds a title, the opening place, the events and the expected end. `wait(280)` lasts as
// long as a full movement: a turn that ran 100 ms before the lock needs 180 more after it. The
// swipe rows lie on both sides of the limit: 0.21 goes back, 0.22 goes on.
it.each<[string, string, readonly Happening[], string]>([
  ['a picture has its time', '0/0', [picture('0/0'), wait(4999)], '0/0'],
  ['and is followed by the next story', '0/0', [picture('0/0'), wait(5000)], '0/1 auto_advance'],
  ['nothing runs before there is something to see', '0/0', [wait(60_000)], '0/0'],
  ['a video is over when it ends', '0/1', [...playing, wait(9000), 'videoEnd', wait(280)], '1/0 auto_advance'],
  ['the video ends under a finger that holds it', '0/1', [...playing, 'press', 'hold', 'videoEnd', wait(9000)], '0/1'],
  [
    'and goes on when that is lifted',
    '0/1',
    [...playing, 'press', 'hold', 'videoEnd', 'lift', wait(280)],
    '1/0 auto_advance',
  ],
  [
    'the phone is locked as the video ends',
    '0/1',
    [...playing, 'hide', 'videoEnd', 'show', wait(280)],
    '1/0 auto_advance',
  ],
  ['the phone is locked in the middle of a turn', '0/1', [next, wait(100), 'hide', 'show', wait(180)], '1/0 next_tap'],
  [
    'the phone is locked in the middle of a drag',
    '1/0',
    [grab, drag(-0.9), 'hide', 'show', wait(280), next],
    '1/1 next_tap',
  ],
  [
    'a tap at the very moment of the change',
    '1/0',
    [picture('1/0'), 'press', wait(5000), next, 'lift'],
    '1/1 next_tap',
  ],
  ['a tap back at that moment', '1/1', [picture('1/1'), 'press', wait(5000), back, 'lift'], '1/0 previous_tap'],
  ['the second of two taps comes during the turn', '0/1', [next, next, wait(280)], '1/0 next_tap'],
  [
    'a swipe during the turn goes on after it',
    '0/1',
    [next, grab, drag(-0.5), wait(280), drag(-0.9), drop()],
    '1/0 next_tap',
  ],
  [
    'back in the middle of the turn',
    '0/1',
    [next, wait(100), { is: 'left', reason: 'system_back' }, wait(900)],
    '0/1 ends system_back',
  ],
  [
    'back while it leaves',
    '0/0',
    [close('close_button'), wait(9), { is: 'left', reason: 'system_back' }],
    '0/0 ends close_button',
  ],
  ['closed twice', '0/0', [close('close_button'), close('escape_key'), wait(280), wait(280)], '0/0 ends close_button'],
  ['after the last story', '2/0', [next, wait(280)], '2/0 ends all_stories_completed'],
  ['before the first story', '0/0', [back, wait(280)], '0/0 ends previous_at_start'],
  ['back from the first story of a group', '1/0', [back, wait(280)], '0/1 previous_tap'],
  ['a slow swipe that is too short', '1/0', [grab, drag(-0.21), drop(), wait(280)], '1/0'],
  ['one that is long enough', '1/0', [grab, drag(-0.22), drop(), wait(280)], '2/0 group_swipe'],
  ['a short and fast one', '1/0', [grab, drag(0.05), drop(450), wait(280)], '0/1 group_swipe'],
  ['one that turned round', '1/0', [grab, drag(-0.2), drop(450), wait(280)], '1/0'],
  ['a swipe to where nothing is', '2/0', [grab, drag(-0.3), drop(), wait(280)], '2/0 ends horizontal_edge_swipe'],
  ['drawn down', '0/0', [{ is: 'grab', axis: 'y' }, drag(0.1), drop(700), wait(280)], '0/0 ends vertical_swipe'],
  ['the arrow to where nothing is', '0/0', [{ is: 'turn', side: -1 }, wait(280)], '0/0'],
  [
    'a video that never came has its picture’s time',
    '0/1',
    [...playing.slice(0, 1), 'videoFailure', wait(5000), wait(280)],
    '1/0 auto_advance',
  ],
  [
    'a paused video stays so behind a locked phone',
    '0/1',
    [...playing, 'togglePause', 'hide', 'show', 'videoEnd'],
    '0/1',
  ],
])('%s', (_, place, events, end) => {
  const { state, effects } = play(events, place)
  // Without a reason the place stands alone. A change too many would add its reason, so this also
  // shows that nothing happened twice.
  expect([`${state.group}/${state.story}`, ...wayOf(effects)].join(' ')).toBe(end)
})

// 2000 of 5000 ms give 0.4, and the 9000 ms under the finger add nothing. Crossing from -0.5 to
// 0.1 changes the side to -1. The drop settles in the shortest time, 100 ms, which the story
// doesn't count; the next 500 ms bring it to 0.5.
it('turns half and back, and the story goes on where it was', () => {
  const turned = [picture('1/0'), wait(2000), grab, drag(-0.5), wait(9000), drag(0.1)]
  expect(placesOf(play(turned, '1/0').state)).toMatchObject({ '--side': -1, '--turn': 0.1, '--progress': 0.4 })
  const { state } = play([...turned, drop(), wait(100), wait(500)], '1/0')
  expect(placesOf(state)).toMatchObject({ '--turn': 0, '--progress': 0.5 })
  expect(isPlaying(state)).toBe(true)
})

// The video stops at 0.5 of its length. Broken, it keeps that progress and goes by its own five
// seconds, so 1000 ms add 0.2.
it('plays on in its own time when a video breaks, and says so', () => {
  const { state, effects } = play([...playing, { is: 'tick', ms: 16, played: 0.5 }, 'videoFailure', wait(1000)], '0/1')
  expect([state.progress, effects]).toEqual([0.7, [{ do: 'tell', interaction: 'media_playback_error' }]])
})

// A refusal mutes without saving. The first toggle only lifts it, which leaves the stored settings
// equal, so nothing is saved either. Volume 0 is stored as muted at 0.4, so that the next toggle
// has a level to return to; 3 is cut to 1.
it('keeps the sound as the user likes it, whatever the browser refuses', () => {
  const sound = { volume: 0.4, is_muted: false }
  const refused: Happening[] = [{ is: 'sound', sound }, { is: 'videoReady', isTimed: true }, 'silence']
  const saved = (events: readonly Happening[]) => {
    const { state, effects } = play([...refused, ...events], '0/1')
    return [isMuted(state), ...effects.flatMap(effect => (effect.do === 'saveSound' ? effect.sound : []))]
  }
  const volume = (volume: number): StoryEvent => ({ is: 'volume', volume })
  expect(saved([])).toEqual([true])
  expect(saved(['toggleMute'])).toEqual([false])
  expect(saved(['toggleMute', 'toggleMute'])).toEqual([true, { volume: 0.4, is_muted: true }])
  expect(saved([volume(0), 'toggleMute'])).toEqual([false, { volume: 0.4, is_muted: true }, sound])
  expect(saved([volume(3)])).toEqual([false, { volume: 1, is_muted: false }])
})

// The second `act` finds the story leaving and adds nothing. An outside link is opened at once and
// `end` carries none, while a place in the app waits for the end of the movement.
it.each([
  ['/home/movies/5', false, ['tellAction', 'rest', 'end /home/movies/5']],
  ['https://web.example/', true, ['tellAction', 'openOutside https://web.example/', 'rest', 'end undefined']],
  ['', false, []],
])('follows the button that leads to "%s", once', (navigation_path, leadsOutside, done) => {
  const led = [StoryGroup.fromJson({ stories: [{ action: { button_title: 'Go', navigation_path } }] })]
  const act: StoryEvent = { is: 'act', leadsOutside }
  const { effects } = play([act, act, wait(280)], '0/0', led)
  expect(effects.map(effect => ('link' in effect ? `${effect.do} ${effect.link}` : effect.do))).toEqual(done)
})
