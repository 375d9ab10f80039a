/*
 * Runs the menu of an exam question through its ways to close: the way back, the focus moving on,
 * and a choice. The steps share one page and one mock, so each begins with the menu as the last
 * one left it.
 */
import type { ExamBloc } from 'material_app/blocs/exam/ExamBloc.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { expect, it, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { ExamExpandableFabSectionComponent } from './ExamExpandableFabSectionComponent.tsx'

const skipWord = vi.fn()
/**
 * A session without an exam is enough: the menu then falls back to a word id of 0 and no box.
 */
const exam = { session: {}, skipWord } as unknown as ExamBloc
const skip = page.getByRole('button', { name: 'dont_want_to_practice' })
const options = page.getByRole('button', { name: 'options' })

const Question = () => (
  <>
    <ExamExpandableFabSectionComponent exam={exam} />
    <button type="button">Answer</button>
  </>
)

it('closes with the way back, and with the keyboard, also when that goes on to the question', async () => {
  const { stack } = await renderPages({ '/exam': Question })
  await options.click()
  await expect.element(skip).toBeVisible()
  await stack.back()
  await expect.element(options).toHaveAttribute('aria-expanded', 'false')

  options.element().focus()
  await userEvent.keyboard('{Enter}')
  await expect.element(skip).toBeVisible()
  // Two steps reach the two items inside, so the menu stays open. The third lands on the answer
  // behind it.
  await userEvent.keyboard('{Tab}{Tab}')
  await expect.element(options).toHaveAttribute('aria-expanded', 'true')
  await userEvent.keyboard('{Tab}')
  await expect.element(page.getByRole('button', { name: 'Answer' })).toHaveFocus()
  await expect.element(options).toHaveAttribute('aria-expanded', 'false')

  await options.click()
  await skip.click()
  expect(skipWord).toHaveBeenCalledOnce()
  // The overlay may leave the stack a little after the click, hence the wait.
  await vi.waitFor(() => expect(stack.top.overlays).toEqual([]))
})
