/*
 * Drives the name sheet in a browser and checks that two overlapping saves make one box, and that
 * a typed name outlives its sheet until it is saved. The tests bring their own save functions and
 * await the sheet's promise to learn that it has been left.
 */
import { asCall } from 'material_app/testing/asCall.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { answerTo } from 'shared/blocs/bloc/Answer.ts'
import type { Outcome } from 'shared/blocs/bloc/Outcome.ts'
import type { LeitnerCover } from 'shared/models/Leitner.ts'
import { expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import { showNameAndCoverSheet } from './NameAndCoverSheet.tsx'

it('makes one box, also when a cover is chosen while it is being saved without one', async () => {
  await loadTexts('en')
  await renderPages({ '/home': () => 'Boxes' })
  // Settled by hand near the end, so the save without a cover is still running when one with a
  // cover is asked for.
  const outcome = Promise.withResolvers<Outcome<string>>()
  const save = vi.fn(() => outcome.promise)
  const covers: readonly LeitnerCover[] = [{ name: 'sea.webp', url: '/sea.webp' }]
  const made = showNameAndCoverSheet<string>({
    title: 'add_new_leitner',
    label: 'leitner_name',
    leastLength: 3,
    getCovers: () => answerTo(() => asCall(Promise.resolve({ status: true, data: covers }))),
    save,
  })
  await page.getByRole('textbox').fill('Sea words')
  const choose = page.getByRole('button', { name: 'Choose a picture' })
  // Taken as a plain element, because its own click() arrives even when another sheet is about to
  // cover the button.
  const skip = page.getByRole('button', { name: 'Save without a picture' }).element() as HTMLElement
  // The covers take a moment to open: a press below still arrives.
  await choose.click()
  skip.click()
  const cover = await vi.waitFor(() => page.getByRole('radio').element() as HTMLElement)
  cover.click()
  await page.getByRole('button', { name: 'Save', exact: true }).click()
  outcome.resolve({ kind: 'done', data: 'Sea words', message: undefined, askedAt: 0 })
  expect(await made).toBe('Sea words')
  // Two buttons asked for a save, but only the first request got through to this function.
  expect(save).toHaveBeenCalledOnce()
})

it('still has the name of a new box after its sheet was closed, until that is saved', async () => {
  await loadTexts('en')
  await renderPages({ '/home': () => 'Boxes' })
  const done: Outcome<string> = { kind: 'done', data: 'Sea words', message: undefined, askedAt: 0 }
  const open = () =>
    showNameAndCoverSheet<string>({
      title: 'add_new_leitner',
      label: 'leitner_name',
      leastLength: 3,
      save: async () => done,
    })
  const field = page.getByRole('textbox')
  // Kept and not awaited yet, as it resolves only once the sheet has been left.
  const turnedAway = open()
  await field.fill('Sea words')
  await page.getByRole('button', { name: 'Close' }).click()
  await turnedAway
  // Without this wait, the next lookup could still find the field of the old sheet.
  await expect.element(field).not.toBeInTheDocument()
  // Each call makes a new bloc, so the name must be kept somewhere that outlives the sheet and its
  // bloc.
  const made = open()
  await expect.element(field).toHaveValue('Sea words')
  await page.getByRole('button', { name: 'Save' }).click()
  await made
  await expect.element(field).not.toBeInTheDocument()
  // This third sheet is never closed, so awaiting its promise would hang the test.
  void open()
  await expect.element(field).toHaveValue('')
})
