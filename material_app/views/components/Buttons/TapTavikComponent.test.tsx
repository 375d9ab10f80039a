/*
 * Checks in a real browser how `TapTavikComponent` and the `Pressable` under it react to mouse and
 * keyboard: when they act, what they hand over and when they become a link. One case goes through
 * `FilledButtonTavikComponent`, which shares that `Pressable`. Links are tested inside a
 * `RouterProvider` with a mocked `navigate`, so a press is recorded and the test page stays where
 * it is.
 */
import { PostHogAnalyticsEventRepository } from 'material_app/repositories/PostHogAnalyticsEventRepository.ts'
import { RouterProvider } from 'react-aria-components'
import { expect, it, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { FilledButtonTavikComponent } from './FilledButtonTavikComponent.tsx'
import { TapTavikComponent } from './TapTavikComponent.tsx'
import 'material_app/styles/theme.css'

/**
 * Shared by several tests, so those that count its calls clear it first.
 */
const save = vi.fn()

it('acts on a press, and neither while it loads nor when it is off', async () => {
  save.mockClear()
  const screen = await render(<TapTavikComponent onTap={save}>Save</TapTavikComponent>)
  const button = screen.getByRole('button', { name: 'Save' })
  await button.click()
  expect(save).toHaveBeenCalledTimes(1)

  await screen.rerender(
    <TapTavikComponent onTap={save} isLoading semanticLabel="Save">
      Save
    </TapTavikComponent>,
  )
  // The click left the focus here and loading must not take it away. Otherwise Enter would go
  // elsewhere and the count below would prove nothing.
  await expect.element(button).toHaveFocus()
  await userEvent.keyboard('{Enter}')
  await screen.rerender(
    <TapTavikComponent onTap={save} enabled={false}>
      Save
    </TapTavikComponent>,
  )
  await expect.element(button).toBeDisabled()
  // Still the one call of the first click: Enter during the load added none.
  expect(save).toHaveBeenCalledTimes(1)

  // With no `onTap`, no `href` and no load there is nothing to press, so the children are rendered
  // without a button around them.
  await screen.rerender(<TapTavikComponent>Save</TapTavikComponent>)
  expect(screen.getByRole('button').query()).toBeNull()
})

it('reports a tap before it acts: what it does may leave the page', async () => {
  // Both the logged event and the action land in one list, which is what makes their order
  // visible.
  const steps: unknown[] = []
  const log = vi.spyOn(PostHogAnalyticsEventRepository, 'logEvent').mockImplementation((...event) => {
    steps.push(event)
  })
  const screen = await render(
    <TapTavikComponent onTap={() => steps.push('act')} analyticsEvent={['onGoogleLoginTap', { source: 'login' }]}>
      Terms
    </TapTavikComponent>,
  )
  await screen.getByRole('button').click()
  expect(steps).toEqual([['onGoogleLoginTap', { source: 'login' }], 'act'])
  log.mockRestore()
})

it('gives up its own colours while it is off', async () => {
  const screen = await render(
    <TapTavikComponent onTap={save} enabled={false} color="red" backgroundColor="blue">
      Save
    </TapTavikComponent>,
  )
  // The browser reports computed colours, so a `red` that got through would read `rgb(255, 0, 0)`.
  // The expected values come from the styles and have to change along with them.
  const { color, backgroundColor } = getComputedStyle(screen.getByRole('button').element())
  expect([color, backgroundColor]).toEqual(['rgba(24, 26, 32, 0.38)', 'rgba(24, 26, 32, 0.12)'])
})

it('hands no event over: a sheet that it closes would take it for its result', async () => {
  const close = vi.fn()
  const screen = await render(<FilledButtonTavikComponent label="Close" onPressed={close} />)
  await screen.getByRole('button').click()
  // The empty argument list matters: a press event passed along would fail this, even with the
  // right number of calls.
  expect(close).toHaveBeenCalledExactlyOnceWith()
})

it('is a real link when it leads somewhere, and hands over what the page needs', async () => {
  const navigate = vi.fn()
  const screen = await render(
    <RouterProvider navigate={navigate}>
      <TapTavikComponent href="/home/movies/5" extra={{ from: 'list' }} onTap={save}>
        The night train
      </TapTavikComponent>
    </RouterProvider>,
  )
  const link = screen.getByRole('link', { name: 'The night train' })
  await expect.element(link).toHaveAttribute('href', '/home/movies/5')
  await link.click()
  // `extra` travels in the link's `routerOptions`, which the provider passes to `navigate` as its
  // second argument.
  expect(navigate).toHaveBeenCalledExactlyOnceWith('/home/movies/5', { extra: { from: 'list' } })
})

it('acts on a plain press, and leaves a new tab to the browser', async () => {
  const navigate = vi.fn()
  save.mockClear()
  const screen = await render(
    <RouterProvider navigate={navigate}>
      <TapTavikComponent newTabHref="/home/movies/5/videoPlayer/x" onTap={save}>
        Watch
      </TapTavikComponent>
    </RouterProvider>,
  )
  const link = screen.getByRole('link', { name: 'Watch' })
  // No tab is to open here.
  addEventListener('click', event => event.preventDefault(), { capture: true, once: true })
  // Control or Meta, depending on the platform. The handler in `Pressable` returns early for such
  // a click because there is no `href`, only a `newTabHref`.
  await link.click({ modifiers: ['ControlOrMeta'] })
  expect(save).not.toHaveBeenCalled()
  await link.click()
  await userEvent.keyboard('{Enter}')
  // One plain click and one Enter on the focused link; the click with the modifier doesn't count.
  expect(save).toHaveBeenCalledTimes(2)
  expect(navigate).not.toHaveBeenCalled()
})

it('hears the first press after one that came while it was off', async () => {
  save.mockClear()
  // Stands for a pressable parent, such as a card around the button.
  const under = vi.fn()
  const screen = await render(
    <div onPointerDown={under}>
      <TapTavikComponent onTap={save} enabled={false}>
        Save
      </TapTavikComponent>
    </div>,
  )
  const button = screen.getByRole('button')
  // Without `force` the click would wait for the button to become enabled.
  await button.click({ force: true })
  await new Promise(resolve => setTimeout(resolve, 100))
  await screen.rerender(
    <div>
      <TapTavikComponent onTap={save}>Save</TapTavikComponent>
    </div>,
  )
  await button.click()
  // Only the second click counts. Were the first still taken for an unfinished press, this one
  // would be missed.
  expect(save).toHaveBeenCalledOnce()
  // The disabled button stops the pointer event in the capture phase, before it can bubble to the
  // parent. The second render has no such handler, so this speaks of the first press alone.
  expect(under).not.toHaveBeenCalled()
})
