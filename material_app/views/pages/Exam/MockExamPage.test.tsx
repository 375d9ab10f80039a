/*
 * Plays the trial exam through in a browser whose speech is replaced, so that a test decides when
 * a word begins, ends or fails. `openExam` puts the exam on top of another page, which lets the
 * tests see both the outcome it hands back and where the user lands. They check that the verdict
 * waits for the word, that muting cuts the wait short, and that a missing voice doesn't block the
 * exam.
 */
import { locator } from 'material_app/start/locator.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import MockExamPage, { type MockExamType } from './MockExamPage.tsx'

const spoken: SpeechSynthesisUtterance[] = []
const getVoices = vi.spyOn(speechSynthesis, 'getVoices')
/**
 * Nothing is heard. The word is reported as started at once and kept, and a test ends it by
 * calling `onend` itself.
 */
const speak = vi.spyOn(speechSynthesis, 'speak').mockImplementation(utterance => {
  spoken.push(utterance)
  utterance.onstart?.(new Event('start') as SpeechSynthesisEvent)
})

beforeEach(async () => {
  installTestBlocs()
  getVoices.mockReturnValue([{ lang: 'en-US' } as SpeechSynthesisVoice])
  await loadTexts('en')
})
afterEach(() => {
  // Emptied in place, since the mock goes on pushing into this same array.
  spoken.length = 0
})

const button = (name: string) => page.getByRole('button', { name, exact: true })
const panel = page.getByRole('dialog')

async function openExam(type: MockExamType) {
  const { stack } = await renderPages({
    '/tutorial': () => 'Tutorial',
    '/exam': () => <MockExamPage args={{ type }} />,
  })
  // The outcome is a promise that settles when the exam closes. It is wrapped in an object,
  // because an async function that returned it bare would wait for it, and the test would hang
  // here.
  return { result: stack.open('/exam'), stack }
}

it('says the word before it tells what was wrong, and hands over the outcome', async () => {
  const { result, stack } = await openExam('type1')
  // It waits a few seconds for the voice.
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  await button('Wrong').click()
  // The second press comes after the verdict is fixed, and must change nothing: the panel below
  // still names `Wrong` as the answer given.
  await button('Right').click()
  await expect.poll(() => spoken.map(({ text }) => text)).toEqual(['Clown'])
  // The shortest wait is over now, but the word isn't, so there must be no panel yet.
  vi.advanceTimersByTime(1000)
  expect(panel.elements()).toEqual([])
  vi.useRealTimers()
  spoken[0]?.onend?.(new Event('end') as SpeechSynthesisEvent)
  await expect.element(panel).toHaveTextContent('Not quiteYour answer:WrongThe right answer:RightContinue')
  await button('Continue').click()
  expect(await result).toBe(false)
  expect(stack.top.address).toBe('/tutorial')
})

it('tells the verdict as soon as the word is muted', async () => {
  await openExam('type1')
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  await button('Wrong').click()
  await expect.poll(() => spoken).toHaveLength(1)
  // After this second just the word holds the panel back, and its `onend` isn't called here. What
  // brings the panel is the muting.
  vi.advanceTimersByTime(1000)
  vi.useRealTimers()
  await button('Turn the sound off').click()
  await expect.element(panel).toBeVisible()
})

it.each(['no voice', 'a voice that fails', 'no sound', 'no sound effects'])('goes on with %s', async lack => {
  if (lack === 'no voice') getVoices.mockReturnValue([])
  else if (lack === 'a voice that fails') {
    // Replaces the recording mock for one call, so `spoken` stays empty in this case as in the
    // others.
    speak.mockImplementationOnce(utterance => {
      utterance.onerror?.({ error: 'not-allowed' } as SpeechSynthesisErrorEvent)
    })
  } else if (lack === 'no sound') locator().sounds.isMuted = true
  else locator().sounds.soundEffectsEnabled = false
  const { result } = await openExam('type2')
  await page.getByText('با عواقب کارت مواجه شو').click()
  await expect.element(panel).toHaveTextContent('Well done!Continue')
  // The way back leads out of the panel, and with it out of the exam.
  history.back()
  // Leaving by the way back must still hand over the outcome, as pressing the button does.
  expect(await result).toBe(true)
  expect(spoken).toEqual([])
})
