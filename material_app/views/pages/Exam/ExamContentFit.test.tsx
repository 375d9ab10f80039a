/*
 * Checks in a real browser, with the real styles, how a question is scaled to its place, since the
 * outcome rests on layout.
 */
import { expect, it } from 'vitest'
import { page } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { ExamContentFit } from './ExamContentFit.tsx'
import styles from './LeitnerQuestionSection.module.css'

// Of the 284 pixels of the place, 84 are padding, which leaves 200. A height of 250 is too much at
// 0.85 (212.5) and fits at 0.8 (200). One of 600 is still 360 at 0.6, so it scrolls: 600 + 84 =
// 684, or small, 360 + 84 = 444.
it.each([
  ['shrinks above the button at the lower edge', 250, false, '0.8', 200, 284],
  ['scrolls behind that button when it would be too small', 600, false, '1', 600, 684],
  ['scrolls small when its parts are needed side by side', 600, true, '0.6', 360, 444],
])('a question %s', async (_, height, scrollsSmall, scale, shown, scrolled) => {
  await page.viewport(400, 800)
  await render(
    <div className={styles.section} style={{ height: 300, boxSizing: 'border-box' }}>
      <ExamContentFit scrollsSmall={scrollsSmall}>
        <p style={{ height, margin: 0 }}>Question</p>
      </ExamContentFit>
    </div>,
  )
  const question = page.getByText('Question').element()
  const [content, place] = [question.parentElement, question.parentElement?.parentElement]
  if (!content || !place) throw new Error('the question stands alone')
  await Promise.all(place.getAnimations().map(({ finished }) => finished))
  expect(content.style.scale).toBe(scale)
  // This rectangle includes the scale, unlike the height in the style.
  const size = question.getBoundingClientRect()
  expect(size.height).toBeCloseTo(shown)
  // Longer lines need fewer rows: it keeps the width.
  expect(size.width).toBeCloseTo(place.clientWidth, 0)
  expect(place.getBoundingClientRect().height).toBe(284)
  expect(place.scrollHeight).toBe(scrolled)
})
