/*
 * Checks how TabbedPage changes tabs by a link in the content, by arrow key and by finger, and
 * that it leaves the focused element in view. Rewards has two short tabs for the changes; Film has
 * one long tab under a tall head, for scrolling.
 */
import { centreOf, finger } from 'material_app/testing/finger.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { useState } from 'react'
import { expect, it } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { TabbedPage, useShowTab } from './TabbedPage.tsx'

function Stages() {
  const showTab = useShowTab()
  return (
    <button type="button" onClick={() => showTab('friends')}>
      22 friends
    </button>
  )
}

const Rewards = () => (
  <TabbedPage
    title="Rewards"
    tabs={{ stages: { label: 'Stages', content: <Stages /> }, friends: { label: 'Friends', content: 'Babak' } }}
    first="stages"
  />
)

let comeMore = () => {}
function Comments() {
  const [count, setCount] = useState(20)
  // Each render sets it, so a test can add 20 answers from outside once the page shows.
  comeMore = () => setCount(40)
  // The text is the key, so the first 20 buttons stay the same elements, and keep the focus, when
  // more come.
  return Array.from({ length: count }, (_, place) => `Answer ${place}`).map(answer => (
    <button key={answer} type="button" style={{ display: 'block', height: 90 }}>
      {answer}
    </button>
  ))
}

const Film = () => (
  <TabbedPage
    title="Film"
    head={<div style={{ height: 300 }} />}
    tabs={{ comments: { label: 'Comments', content: <Comments /> } }}
    first="comments"
    startsAtTabs
  />
)

it('takes the keyboard along when the content of a tab leads to another one', async () => {
  await renderPages({ '/rewards': Rewards })
  page.getByRole('button', { name: '22 friends' }).element().focus()
  await userEvent.keyboard('{Enter}')
  await expect.element(page.getByText('Babak')).toBeVisible()
  await expect.element(page.getByRole('tab', { name: 'Friends' })).toHaveFocus()
  // Works because the focus has moved to the tab; the button that was pressed is gone from view.
  await userEvent.keyboard('{ArrowLeft}')
  await expect.element(page.getByRole('button', { name: '22 friends' })).toBeVisible()
})

it('shows the next tab to a finger that draws the content aside, however slanted', async () => {
  await page.viewport(400, 800)
  await renderPages({ '/rewards': Rewards })
  const stages = page.getByRole('button', { name: '22 friends' })
  // Until the header has its height, it lies over the content.
  await expect
    .poll(() => {
      const { x, y } = centreOf(stages.element())
      return document.elementFromPoint(x, y)
    })
    .toBe(stages.element())
  const place = () => stages.element().getBoundingClientRect().x
  const start = place()
  // Starts at 300 of 400 pixels, which leaves room to draw to the left.
  const from = { ...centreOf(stages.element()), x: 300 }
  // Both drags have the same slant, 40 down for 50 across, so the length decides: 50 springs back,
  // 100 changes the tab.
  await finger.drag(from, [-50, 40])
  await expect.poll(place).toBe(start)
  await finger.drag(from, [-100, 80])
  await expect.element(page.getByText('Babak')).toBeVisible()
})

it('stays where the keyboard has gone from outside, also when more is still to come', async () => {
  const { screen } = await renderPages({ '/film': Film })
  screen.container.style.height = '100vh'
  const last = page.getByRole('button', { name: 'Answer 19' })
  await expect.element(last).toBeInTheDocument()
  // A dispatched event doesn't move the focus itself; it just lets the page see the key. The next
  // line does the moving.
  document.body.dispatchEvent(new KeyboardEvent('keydown', { key: 'Tab', bubbles: true }))
  last.element().focus()
  await expect.element(last).toBeInViewport()
  comeMore()
  await expect.element(page.getByRole('button', { name: 'Answer 39' })).toBeInTheDocument()
  // Gives a late scroll, set off by the new answers, the time to happen before the last look.
  for (let frame = 0; frame < 2; frame++) await new Promise(requestAnimationFrame)
  await expect.element(last).toBeInViewport()
})
