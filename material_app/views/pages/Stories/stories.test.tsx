/*
 * Plays stories in a real browser through `showStoryViewer`, with fingers, clicks and keys, and
 * checks what is told about them. The backend is replaced by a stub on `Bloc.mainDataManager`,
 * which has to be set before the viewer opens. Each test ends with Escape and then awaits the
 * promise of the viewer, so that it has been left and disposed before the next one begins.
 */
import { StoryBloc } from 'material_app/blocs/stories/StoryBloc.ts'
import { productAnalytics } from 'material_app/repositories/productAnalytics.ts'
import { finger } from 'material_app/testing/finger.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { StoryGroup } from 'shared/models/Story.ts'
import { applyEnvironment, environmentOf } from 'shared/utils/Environment.ts'
import { expect, it, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { showStoryViewer } from './showStoryViewer.tsx'

/**
 * A minute each, so that no story runs out by itself while a test is at work. The second one has
 * been watched before, which analytics has to report.
 */
const groups = [
  {
    id: 'g1',
    title: 'Words',
    stories: [
      { id: 'a', title: 'umbrella' },
      { id: 'b', title: 'carrot', is_watched: true },
    ],
  },
  {
    id: 'g2',
    title: 'Films',
    stories: [{ id: 'c', title: 'The Night Train', media_type: 'video', video_url: 'ftp://x' }],
  },
].map(group =>
  StoryGroup.fromJson({ ...group, stories: group.stories.map(story => ({ ...story, duration_seconds: 60 })) }),
)

it('tells analytics and the backend what was seen, however one goes through the stories', async () => {
  await loadTexts('en')
  applyEnvironment(environmentOf({}, 'https://app.example'))
  const capture = vi.fn()
  // Analytics counts as on, and `use` runs its callback at once with a client that only records.
  vi.spyOn(productAnalytics, 'isOn').mockReturnValue(true)
  vi.spyOn(productAnalytics, 'use').mockImplementation(use => use({ capture } as never))
  const markStoryWatched = vi.fn(async () => ({ status: true }))
  Bloc.mainDataManager = { markStoryWatched } as never
  const stories = new StoryBloc()
  await renderPages({ '/home': () => <h1>Home</h1> })

  const closed = showStoryViewer({ groups, group: 0, story: 0, stories })
  await expect.element(page.getByRole('dialog', { name: 'Words' })).toBeVisible()
  // Right of the centre, where a short tap would lead forward. A hold that is released there must
  // not.
  const middle = { x: innerWidth * 0.6, y: innerHeight / 2 }
  const told = () => capture.mock.calls.map(([, { interaction }]) => interaction)
  // The finger stays down until the hold has been reported, not for a fixed time.
  await finger.hold(middle, () => vi.waitFor(() => expect(told()).toContain('hold_started')))
  await userEvent.keyboard('{ArrowRight}')
  await expect.element(page.getByRole('status')).toHaveTextContent('Story 2 of 2: carrot')
  // To the left by 30% of the width, which leads from the second story to the next group.
  await finger.drag(middle, [-innerWidth * 0.3, 0])
  // It can't be played: its picture has the time of any other.
  await page.getByRole('dialog', { name: 'Films' }).getByRole('button', { name: 'Pause story' }).click()
  await page.getByRole('button', { name: 'Mute story' }).click()
  // The volume comes right before this button. Two steps back reach pause, one step forward the
  // volume, where the arrow key then moves the slider.
  page.getByRole('button', { name: 'Unmute story' }).element().focus()
  // Past the volume and back to it.
  await userEvent.keyboard('{Shift>}{Tab}{Tab}{/Shift}{Tab}{ArrowUp}')
  // The focus is still on the slider. It keeps the arrow keys to itself, but Escape gets through.
  await userEvent.keyboard('{Escape}')
  await closed

  // Each call becomes its name, its story and the first reason it carries. The start of the
  // session has none, hence `undefined`.
  const sent = capture.mock.calls
    .map(([name, about]) => [
      name.replace('StorySession', ''),
      about.story_id,
      about.end_reason ?? about.view_reason ?? about.interaction,
    ])
    // On a busy machine the finger rests before it drags.
    .filter(([, story, what]) => story !== 'b' || !what.startsWith('hold'))
  // A story ends for the same reason for which the next one is viewed. The volume is told once,
  // although Tab came past the slider before.
  expect(sent).toEqual([
    ['Started', 'a', undefined],
    ['StoryViewed', 'a', 'session_started'],
    ['Interaction', 'a', 'hold_started'],
    ['Interaction', 'a', 'hold_ended'],
    ['StoryEnded', 'a', 'keyboard_next'],
    ['StoryViewed', 'b', 'keyboard_next'],
    ['StoryEnded', 'b', 'group_swipe'],
    ['StoryViewed', 'c', 'group_swipe'],
    ['Interaction', 'c', 'pause'],
    ['Interaction', 'c', 'mute'],
    ['Interaction', 'c', 'volume_changed'],
    ['StoryEnded', 'c', 'escape_key'],
    ['Ended', 'c', 'escape_key'],
  ])
  // Taken from the unfiltered calls: the gaps skip the view of `a`, both ends of its hold and its
  // end, so the sixth call is the view of `b`.
  const [started, , , , , viewed] = capture.mock.calls.map(([, about]) => about)
  expect(started).toMatchObject({ group_count: '2', story_count: '3', entry_source: 'home_story_section' })
  // The index counts from 0 and the sequence from 1, so the second story has '1' and '2'.
  expect(viewed).toMatchObject({ story_group_id: 'g1', story_index: '1', view_sequence: '2', was_watched: 'true' })
  expect(new Set(capture.mock.calls.map(([, about]) => about.story_session_id)).size).toBe(1)
  // Once for each story, even for `b`, which had been watched before.
  expect(markStoryWatched.mock.calls).toEqual([['a'], ['b'], ['c']])
})

it('goes on after an arrow was clicked and a key pressed', async () => {
  await loadTexts('en')
  Bloc.mainDataManager = { markStoryWatched: async () => ({ status: true }) } as never
  // Wider than 760 pixels, or there would be no arrows to click.
  await page.viewport(1000, 700)
  await renderPages({ '/home': () => <h1>Home</h1> })
  const [words, films] = groups as [StoryGroup, StoryGroup]
  // Nameless ones are called after what is in them.
  const brief = {
    ...words,
    title: '',
    stories: words.stories.slice(0, 1).map(story => ({ ...story, duration_seconds: 1 })),
  }
  // The group in the middle lasts a second. Only when time goes on after the click and the key
  // does the last one come.
  const closed = showStoryViewer({ groups: [words, brief, films], group: 0, story: 0, stories: new StoryBloc() })
  await page.getByRole('button', { name: 'Next: umbrella' }).click()
  // A key that means nothing to the viewer, pressed while the clicked arrow may still have the
  // focus.
  await userEvent.keyboard('a')
  await expect.element(page.getByRole('status')).toHaveTextContent('Story 1 of 1: The Night Train')
  await userEvent.keyboard('{Escape}')
  await closed
})

it('closes with Escape while a button says what it does', async () => {
  await loadTexts('en')
  Bloc.mainDataManager = { markStoryWatched: async () => ({ status: true }) } as never
  await renderPages({ '/home': () => <h1>Home</h1> })
  const closed = showStoryViewer({ groups, group: 0, story: 0, stories: new StoryBloc() })
  await expect.element(page.getByRole('dialog', { name: 'Words' })).toBeVisible()
  // Backwards from the dialog to the close button, as focus by keyboard brings up its tooltip.
  await userEvent.keyboard('{Shift>}{Tab}{/Shift}')
  await expect.element(page.getByRole('tooltip', { name: 'Close' })).toBeVisible()
  // One press has to do. Were it spent on the tooltip, `closed` would never resolve and the test
  // would time out.
  await userEvent.keyboard('{Escape}')
  await closed
})
