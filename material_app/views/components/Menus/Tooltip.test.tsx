/*
 * Wraps a button in a tooltip of the same name and checks that keyboard focus shows it without
 * describing the button.
 */
import { Button } from 'react-aria-components'
import { expect, it } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { Tooltip } from './Tooltip.tsx'

it('shows what a button is called, which is heard only once', async () => {
  await render(
    <Tooltip message="Share">
      <Button aria-label="Share">↗</Button>
    </Tooltip>,
  )
  // Keyboard focus opens it without the delay for a mouse.
  await userEvent.tab()
  await expect.element(page.getByRole('tooltip')).toHaveTextContent('Share')
  await expect.element(page.getByRole('button', { name: 'Share' })).not.toHaveAccessibleDescription()
})
