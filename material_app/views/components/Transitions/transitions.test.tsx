import { expect, it, vi } from 'vitest'
import { render } from 'vitest-browser-react'
import { ClearAnimatedContainer } from './ClearAnimatedContainer.tsx'
import { CrossFade } from './CrossFade.tsx'

it('gives its room back little by little, and then holds nothing', async () => {
  const section = (visible: boolean) => (
    <ClearAnimatedContainer visible={visible}>
      <div style={{ height: 200 }}>Examples</div>
    </ClearAnimatedContainer>
  )
  const screen = await render(section(true))
  const height = () => screen.container.getBoundingClientRect().height
  expect(height()).toBe(200)
  await screen.rerender(section(false))
  // What is painted: a frame sets its sizes only after its own callbacks.
  const nextPaint = () => new Promise(done => requestAnimationFrame(() => setTimeout(done)))
  const seen: number[] = []
  while (seen.at(-1) !== 0) {
    await nextPaint()
    seen.push(Math.round(height()))
  }
  expect(seen.some(height => height > 0 && height < 200)).toBe(true)
  await expect.poll(() => screen.container.textContent).toBe('')
})

it('shows the last of several quick changes and keeps what was typed into it', async () => {
  const onTransition = vi.fn()
  const form = (value: string) => (
    <CrossFade value={value} onTransition={onTransition} builder={value => <input aria-label={value} />} />
  )
  const screen = await render(form('name'))
  await screen.rerender(form('gender'))
  await screen.rerender(form('goal'))
  await screen.rerender(form('level'))
  await screen.getByLabelText('level').fill('B1')
  await expect.poll(() => screen.container.querySelectorAll('input').length).toBe(1)
  await expect.element(screen.getByLabelText('level')).toHaveValue('B1')
  expect(onTransition.mock.calls).toEqual([
    ['name', 'gender'],
    ['gender', 'level'],
  ])
})
