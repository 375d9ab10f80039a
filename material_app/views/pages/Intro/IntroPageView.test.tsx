/*
 * Plays the intro through in a real browser: by its round button, keys, dots and dragging, and by
 * skipping. The settings bloc is a real one, so the tests also see whether the visit is stored.
 * Since slides move for a while, the steps wait for one to arrive before they go on.
 */
import type { UserBloc } from 'material_app/blocs/account/UserBloc.ts'
import { AppSettingBloc } from 'material_app/blocs/app/AppSettingBloc.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { expect, it } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import IntroPageView from './IntroPageView.tsx'

/**
 * The token decides where the intro leads in the end: without one to the sign-in, with one to the
 * home page.
 */
async function open(token?: string) {
  await page.viewport(400, 800)
  await loadTexts('en')
  const user = { token } as UserBloc
  installTestBlocs({ user, settings: new AppSettingBloc(user) })
  // The two pages after the intro are bare texts, as only the address reached matters.
  const { stack } = await renderPages({
    '/intro': IntroPageView,
    '/signIn': () => 'Sign in',
    '/home': () => 'Home',
  })
  await expect.element(slide('Learn with')).toBeInViewport()
  return stack
}

/**
 * A part of the title is enough, as names are matched by substring.
 */
const slide = (title: string) => page.getByRole('heading', { name: title })
const next = page.getByRole('button', { name: 'Move to next' })
/** Until the slide rests: on the way there, the button still leads to this one. */
async function arriveAt(title: string) {
  await expect.element(slide(title)).toBeInViewport({ ratio: 1 })
  // The button is transparent while the position lies between two slides, so its being visible
  // again tells that the movement is over.
  await expect.poll(() => next.element().checkVisibility({ opacityProperty: true })).toBe(true)
}
/** As the next start of the app finds it. */
async function isRemembered(): Promise<boolean> {
  // A fresh bloc knows only what loadSettings brings back, so this can't be answered from the
  // memory of the one in use.
  const settings = new AppSettingBloc({} as UserBloc)
  await settings.loadSettings()
  return settings.hasVisitedIntro
}

it('leads with its round button through all slides and on to the sign-in, and is not shown again', async () => {
  const stack = await open()
  await next.click()
  await arriveAt('Tap a word')
  await next.click()
  await arriveAt('Words that')
  // Being on the last slide isn't enough: only finishing or skipping stores the visit.
  expect(await isRemembered()).toBe(false)
  await next.click()
  // The visit is stored before the page changes, so once this address is reached the next line
  // needs no waiting.
  await expect.poll(() => stack.top.address).toBe('/signIn')
  expect(await isRemembered()).toBe(true)
})

it('goes both ways by keys, by mouse and by its dots', async () => {
  await open()
  await userEvent.keyboard('{ArrowRight}')
  await expect.element(slide('Tap a word')).toBeInViewport({ ratio: 1 })
  // The second press goes beyond the first slide and must leave it in place.
  await userEvent.keyboard('{ArrowLeft}{ArrowLeft}')
  await expect.element(slide('Learn with')).toBeInViewport({ ratio: 1 })
  await page.getByRole('button', { name: 'Words that' }).click()
  await expect.element(slide('Words that')).toBeInViewport({ ratio: 1 })
  // Drags from near the top left corner of the heading to the round button, which brings back the
  // slide before.
  await userEvent.dragAndDrop(slide('Words that'), page.getByRole('button', { name: 'Move to next' }), {
    sourcePosition: { x: 5, y: 5 },
  })
  await expect.element(slide('Tap a word')).toBeInViewport({ ratio: 1 })
})

it('can be skipped at once by someone who is signed in already', async () => {
  const stack = await open('token')
  await page.getByRole('button', { name: 'skip intro pages' }).click()
  await expect.poll(() => stack.top.address).toBe('/home')
})

it('breaks no title within a word on the smallest phones', async () => {
  await open()
  await page.viewport(320, 560)
  const broken = [...document.querySelectorAll('h1')].flatMap(title => {
    const text = document.createTreeWalker(title, NodeFilter.SHOW_TEXT).nextNode() as Text
    // Measures each word by itself. A word broken over two lines has rectangles with two different
    // tops, while an unbroken one has a single top.
    return [...text.data.matchAll(/\S+/g)].filter(({ index, 0: word }) => {
      const range = document.createRange()
      range.setStart(text, index)
      range.setEnd(text, index + word.length)
      return new Set([...range.getClientRects()].map(({ top }) => top)).size > 1
    })
  })
  // Turning the matches into strings makes a failure list the broken words themselves.
  expect(broken.map(String)).toEqual([])
})
