import { expect, it } from 'vitest'
import { render } from 'vitest-browser-react'
import { ResultBoxComponent } from './ResultBoxComponent.tsx'
import '../../../styles/theme.css'
import '../../../styles/base.css'

it('tells the verdict with both counts and shares, and shrinks with its place', async () => {
  const result = { correctCount: 179, incorrectCount: 21, totalAnswered: 200, elapsed: 300 }
  const { container, getByRole, getByText } = await render(
    <div style={{ width: 300 }}>
      <ResultBoxComponent result={result} height={140} />
    </div>,
  )
  await expect.element(getByRole('heading', { name: 'wonderful_result_title' })).toBeVisible()
  expect(getByText(/^correct_answer_count/).element().textContent).toMatch(/ ۱۷۹$/)
  expect(getByText(/^incorrect_answer_count/).element().textContent).toMatch(/ ۲۱$/)

  const box = container.querySelector('section')
  expect(box?.scrollHeight).toBe(140)
  expect(box?.scrollWidth).toBe(300)
})
