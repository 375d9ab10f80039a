import type { ExamBloc } from 'material_app/blocs/exam/ExamBloc.ts'
import { expect, it, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { ExamExpandableFabSectionComponent } from './ExamExpandableFabSectionComponent.tsx'

const skipWord = vi.fn()
const exam = { session: {}, skipWord } as unknown as ExamBloc
const skip = page.getByRole('button', { name: 'dont_want_to_practice' })
const options = page.getByRole('button', { name: 'options' })

it('opens and closes with the keyboard, also when that goes on to the question', async () => {
  await render(
    <>
      <ExamExpandableFabSectionComponent exam={exam} />
      <button type="button">Answer</button>
    </>,
  )
  options.element().focus()
  await userEvent.keyboard('{Enter}')
  await expect.element(skip).toBeVisible()
  await userEvent.keyboard('{Tab}{Tab}')
  await expect.element(options).toHaveAttribute('aria-expanded', 'true')
  await userEvent.keyboard('{Tab}')
  await expect.element(page.getByRole('button', { name: 'Answer' })).toHaveFocus()
  await expect.element(options).toHaveAttribute('aria-expanded', 'false')

  await options.click()
  await skip.click()
  expect(skipWord).toHaveBeenCalledOnce()
})
