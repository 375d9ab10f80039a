/*
 * Renders the result box in a real browser at fixed sizes and measures what comes out. The first
 * test checks the title, counts and shares; both check that the content fits the given width and
 * height. The texts are loaded before rendering, because the expectations are written in Persian
 * words and digits.
 */
import { loadTexts } from 'material_app/utils/texts.ts'
import { expect, it } from 'vitest'
import { render } from 'vitest-browser-react'
import { ResultBoxComponent } from './ResultBoxComponent.tsx'
import 'material_app/styles/theme.css'
import 'material_app/styles/base.css'

it('tells the verdict with both counts and shares, and shrinks with its place', async () => {
  await loadTexts('fa')
  const result = { correctCount: 179, incorrectCount: 21, totalAnswered: 200, elapsed: 300 }
  const { container, getByRole, getByText } = await render(
    <div style={{ width: 300 }}>
      <ResultBoxComponent result={result} height={140} />
    </div>,
  )
  await expect.element(getByRole('heading', { name: 'فوق‌العاده بود!' })).toBeVisible()
  // 179 of 200 is 89.5 percent and shows as 90. The other half shows 10, what is left of 100,
  // though 10.5 would round to 11.
  const halves = ['پاسخ درست: ۱۷۹', 'پاسخ نادرست: ۲۱'].map(count => getByText(count).element().parentElement)
  expect(halves[0]).toHaveTextContent('۹۰')
  expect(halves[1]).toHaveTextContent('۱۰')

  const box = container.querySelector('section')
  // A scroll size equal to the given size means nothing sticks out of the box.
  expect(box?.scrollHeight).toBe(140)
  expect(box?.scrollWidth).toBe(300)
})

it('can be read on a phone on its side', async () => {
  await loadTexts('fa')
  const result = { correctCount: 179, incorrectCount: 21, totalAnswered: 200, elapsed: 300 }
  const { container, getByText } = await render(
    <div style={{ width: 560 }}>
      <ResultBoxComponent result={result} height={110} />
    </div>,
  )
  const count = getByText('پاسخ نادرست: ۲۱').element()
  expect(Number.parseFloat(getComputedStyle(count).fontSize)).toBeGreaterThan(11)
  const box = container.querySelector('section')
  expect([box?.scrollWidth, box?.scrollHeight]).toEqual([560, 110])
})
