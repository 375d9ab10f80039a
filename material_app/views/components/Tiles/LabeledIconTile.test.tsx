/*
 * Checks the tile in both its forms, as a switch and as a button: how taps reach it, what name it
 * bears and whether its words fit.
 */
import { expect, it, vi } from 'vitest'
import { render } from 'vitest-browser-react'
import { LabeledIconTile } from './LabeledIconTile.tsx'
import 'material_app/styles/theme.css'

it.each(['title', 'switch'])('is one switch as a whole: a tap on its %s turns it once', async part => {
  const onTap = vi.fn()
  const screen = await render(<LabeledIconTile iconAsset="ic_bell" title="notifications" onTap={onTap} switchValue />)
  const control = screen.getByRole('switch', { name: 'notifications' })
  await expect.element(control).toBeChecked()
  // Without exact, 'on' would also be found inside 'notifications'.
  const place = part === 'title' ? screen.getByText('notifications') : screen.getByText('on', { exact: true })
  await place.click({ force: true })
  expect(onTap).toHaveBeenCalledTimes(1)
})

it('keeps title and value whole where letters are twice as large', async () => {
  const screen = await render(
    <div style={{ width: 145 }}>
      <LabeledIconTile iconAsset="ic_bell" title="language" onTap={() => undefined} trailingText="English" />
    </div>,
  )
  for (const part of ['language', 'English']) {
    const { scrollWidth, clientWidth } = screen.getByText(part).element()
    // An element whose content is wider than itself has a scrollWidth above its clientWidth, so
    // equality means that nothing is cut.
    expect(scrollWidth).toBe(clientWidth)
  }
})

it('tells its count and its value', async () => {
  const screen = await render(
    <LabeledIconTile iconAsset="ic_bell" title="language" onTap={() => undefined} count={0} trailingText="English" />,
  )
  // A count of 0 still gets its badge, as only undefined leaves it out. With no language set
  // around the tile, the digit is a Persian one.
  await expect.element(screen.getByRole('button', { name: 'language ۰ English' })).toBeVisible()
})
