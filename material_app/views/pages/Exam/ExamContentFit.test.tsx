import { expect, it } from 'vitest'
import { page } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { ExamContentFit } from './ExamContentFit.tsx'
import styles from './LeitnerQuestionSection.module.css'

it.each([
  ['shrinks above the button at the lower edge', 250, '0.8', 200],
  ['scrolls behind that button when it would be too small', 600, '1', 600],
])('a question %s', async (_, height, scale, shown) => {
  await page.viewport(400, 800)
  await render(
    <div className={styles.section} style={{ height: 300, boxSizing: 'border-box' }}>
      <ExamContentFit>
        <p style={{ height, margin: 0 }}>Question</p>
      </ExamContentFit>
    </div>,
  )
  const question = page.getByText('Question').element()
  const [content, place] = [question.parentElement, question.parentElement?.parentElement]
  if (!content || !place) throw new Error('the question stands alone')
  await Promise.all(place.getAnimations().map(({ finished }) => finished))
  expect(content.style.scale).toBe(scale)
  expect(question.getBoundingClientRect().height).toBeCloseTo(shown)
  expect(place.getBoundingClientRect().height).toBe(284)
})
