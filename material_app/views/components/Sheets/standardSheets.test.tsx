/*
 * Opens the ready-made sheets in a browser and uses them by pointer and keyboard. `Box` has a
 * button that shows whatever `sheet` holds; `open` fills it, presses the button and returns the
 * stack, whose empty list of overlays then tells that the sheet was closed. Only the question of
 * `showAlertSheet` is asked without `Box`, because there the returned promise is what counts.
 */
import { renderPages } from 'material_app/testing/renderPages.tsx'
import type { ReactNode } from 'react'
import { Button } from 'react-aria-components'
import { expect, it, vi } from 'vitest'
import { page as browserPage, userEvent } from 'vitest/browser'
import { AlertSheet, showAlertSheet } from './AlertSheet.tsx'
import { OptionsSheet } from './OptionsSheet.tsx'
import { showAdaptiveDialog } from './showAdaptiveDialog.ts'
import { TitledSheet } from './TitledSheet.tsx'
import { VideoDecoderSupportAlertSheet } from './VideoDecoderSupportAlertSheet.tsx'

const remove = vi.fn()
const button = (name: string) => browserPage.getByRole('button', { name })

/**
 * Read at each press of the button, so a test can open the same sheet a second time.
 */
let sheet: ReactNode
const Box = () => <Button onPress={() => showAdaptiveDialog(() => sheet)}>Open</Button>

async function open(shown: ReactNode) {
  sheet = shown
  remove.mockClear()
  const { stack } = await renderPages({ '/box': Box })
  await button('Open').click()
  await expect.element(browserPage.getByRole('dialog')).toBeVisible()
  return stack
}

const question = { title: 'Delete the box?', cancelText: 'No', confirmText: 'Yes' }

// Leaving the question without an answer gives false, not undefined.
it.each([
  ['"yes"', true, () => button('Yes').click()],
  ['"no"', false, () => button('No').click()],
  ['Escape', false, () => userEvent.keyboard('{Escape}')],
])('asks first: %s means %s', async (_, isSure, answer) => {
  await renderPages({ '/box': () => <p>Box</p> })
  const answered = showAlertSheet(question)
  await expect.element(browserPage.getByRole('dialog', { name: 'Delete the box?' })).toBeVisible()
  await answer()
  expect(await answered).toBe(isSure)
})

it('closes also when what was confirmed fails', async () => {
  // The error must not be swallowed: it still has to reach the window. There it is marked as
  // handled.
  const reported = vi.fn((event: ErrorEvent) => event.preventDefault())
  // Listens for a single error, so that it doesn't hide one of a later test.
  addEventListener('error', reported, { once: true })
  const fail = () => {
    throw new Error('offline')
  }
  const stack = await open(<AlertSheet {...question} onConfirm={fail} />)
  await button('Yes').click()
  await vi.waitFor(() => expect(stack.top.overlays).toEqual([]))
  expect(reported).toHaveBeenCalled()
})

// While it is loading, "Yes" does nothing and the sheet stays, but "No" still closes it.
it('waits for the deletion when it is told to, and can still be left', async () => {
  const stack = await open(<AlertSheet {...question} onConfirm={remove} isLoading popOnConfirm={false} />)
  button('Yes').element().focus()
  await userEvent.keyboard('{Enter}')
  expect(remove).not.toHaveBeenCalled()
  expect(stack.top.overlays).toHaveLength(1)
  await button('No').click()
  await vi.waitFor(() => expect(stack.top.overlays).toEqual([]))
})

it('closes the options before it runs the chosen one, and keeps their title in sight', async () => {
  // Thirty options don't fit into 600 pixels, so the list has to scroll.
  await browserPage.viewport(400, 600)
  const items = Array.from({ length: 30 }, (_, index) => ({
    title: `Option ${index}`,
    icon: 'ic_delete' as const,
    onTap: () => remove(index),
  }))
  const stack = await open(<OptionsSheet items={items} />)
  await button('Option 29').click()
  await vi.waitFor(() => expect(stack.top.overlays).toEqual([]))
  expect(remove).toHaveBeenCalledExactlyOnceWith(29)
  // It is still on its way out.
  await expect.element(button('Option 29')).not.toBeInTheDocument()

  await button('Open').click()
  // Reopened and scrolled to its end, the list must not have taken the close button along.
  button('Option 29').element().scrollIntoView()
  await expect.element(button('close')).toBeInViewport()
})

it('opens a video elsewhere that this device can’t play', async () => {
  // Keeps a real window from opening. Null is also what the browser returns when it blocks one.
  const openWindow = vi.spyOn(globalThis, 'open').mockReturnValue(null)
  const stack = await open(<VideoDecoderSupportAlertSheet videoLink="https://video.example/7" />)
  await button('video_decoder_watch_on_web').click()
  await vi.waitFor(() => expect(stack.top.overlays).toEqual([]))
  expect(openWindow.mock.lastCall?.[0]).toBe('https://video.example/7')
})

it('offers no way to the page that is open already', async () => {
  await open(<VideoDecoderSupportAlertSheet videoLink={location.href} />)
  // Waits for the sheet first, or the other button would be missing merely because nothing is
  // drawn yet.
  await expect.element(button('video_decoder_close_and_continue')).toBeVisible()
  // `query` gives null for what isn't there, where `element` would throw.
  expect(button('video_decoder_watch_on_web').query()).toBeNull()
})

it('shows what the keyboard reaches, above the buttons that stay at its lower edge and below its title', async () => {
  const reasons = Array.from({ length: 40 }, (_, place) => `Reason ${place}`)
  await open(
    <TitledSheet title="What is wrong?" footer={<button type="button">Send</button>}>
      <div style={{ display: 'grid' }}>
        {reasons.map(reason => (
          <Button key={reason}>{reason}</Button>
        ))}
      </div>
    </TitledSheet>,
  )
  // Looks 2 pixels inside the upper and the lower edge of the focused element. If the title or the
  // footer covers it there, the topmost element at that point is a different one.
  const isSeen = () => {
    const active = document.activeElement as Element
    const { left, right, top, bottom } = active.getBoundingClientRect()
    return [top + 2, bottom - 2].every(y => active.contains(document.elementFromPoint((left + right) / 2, y)))
  }
  // It rises into its place first.
  const lowerEdge = () => Math.round(browserPage.getByRole('dialog').element().getBoundingClientRect().bottom)
  // Until the sheet rests on the lower edge of the window, the measured places would be out of
  // date at once.
  await expect.poll(lowerEdge).toBe(innerHeight)
  // Starts before the list, so that forty Tabs lead down through the forty reasons and the same
  // number lead back up.
  button('Close').element().focus()
  for (const way of ['{Tab}', '{Shift>}{Tab}{/Shift}']) {
    for (const _ of reasons) {
      await userEvent.keyboard(way)
      // A soft check goes on after a failure and names the button that was hidden.
      expect.soft(isSeen(), document.activeElement?.textContent ?? '').toBe(true)
    }
  }
})
