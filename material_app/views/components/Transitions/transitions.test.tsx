/*
 * Runs both transitions with real animations but takes over their clock: they are paused, set to a
 * time or finished by hand. This way the states in between can be checked without depending on the
 * speed of the machine.
 */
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
  const animate = vi.spyOn(Element.prototype, 'animate')
  await screen.rerender(section(false))
  const box = screen.container.firstElementChild as Element
  // The spy records calls on all elements, so the animation of the outer box is picked by the
  // element that animate was called on.
  const moving = () => animate.mock.results[animate.mock.contexts.indexOf(box)]?.value as Animation
  await expect.poll(moving).toBeDefined()
  // A slow machine may draw nothing on the way.
  moving().pause()
  // Half of the 500 milliseconds. The easing is symmetrical, so half of the 200 pixels are left.
  moving().currentTime = 250
  expect(height()).toBeCloseTo(100, 0)
  moving().finish()
  expect(height()).toBe(0)
  await expect.poll(() => screen.container.textContent).toBe('')
})

it('shows the last of several quick changes and keeps what was typed into it', async () => {
  const onTransition = vi.fn()
  const form = (value: string) => (
    <CrossFade
      value={value}
      duration={600_000}
      onTransition={onTransition}
      builder={value => <input aria-label={value} />}
    />
  )
  const endFade = () => {
    for (const animation of document.getAnimations()) animation.finish()
  }
  const screen = await render(form('name'))
  await screen.rerender(form('gender'))
  // 'goal' only waits behind 'gender' and is replaced by 'level', so it is never drawn and
  // onTransition never hears of it.
  await screen.rerender(form('goal'))
  await screen.rerender(form('level'))
  endFade()
  // 'level' is still fading in here. Its layer keeps its id when it settles, so React keeps the
  // same input and what was typed in it.
  await screen.getByLabelText('level').fill('B1')
  endFade()
  await expect.poll(() => screen.container.querySelectorAll('input').length).toBe(1)
  await expect.element(screen.getByLabelText('level')).toHaveValue('B1')
  expect(onTransition.mock.calls).toEqual([
    ['name', 'gender'],
    ['gender', 'level'],
  ])
})
