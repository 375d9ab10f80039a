/*
 * Tests the banners and the snack bar through the rendered Notices: how long they stay, what takes
 * them away, how an added word is undone, and when the VPN banner is due. Each test starts with
 * new blocs and an emptied settings store. Where time matters, only the timeouts or only the date
 * are faked, so that the rest of the browser's clock keeps running.
 */
import { UserBloc } from 'material_app/blocs/account/UserBloc.ts'
import { AppSettingBloc } from 'material_app/blocs/app/AppSettingBloc.ts'
import { BannerBloc } from 'material_app/blocs/app/BannerBloc.ts'
import { ConnectionBloc } from 'material_app/blocs/app/ConnectionBloc.ts'
import { pushRoute } from 'material_app/router/navigation.ts'
import { locator } from 'material_app/start/locator.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { Button } from 'react-aria-components'
import { Word } from 'shared/models/Word.ts'
import { clearStore } from 'shared/platform/deviceStores.ts'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { page as browserPage } from 'vitest/browser'
import { showAdaptiveDialog } from '../Sheets/showAdaptiveDialog.ts'
import { Notices } from './Notices.tsx'
import { showMessageSnackBar } from './SnackBar.tsx'
import { showAddedToLeitnerBanner, showMiniBanner } from './showMiniBanner.tsx'

let banners: BannerBloc
let connection: ConnectionBloc
beforeEach(async () => {
  // The store outlives a test, so it is emptied before the blocs are made.
  await clearStore('AppSettingBox')
  connection = new ConnectionBloc(new AppSettingBloc(new UserBloc()))
  banners = new BannerBloc()
  installTestBlocs({ banners, connection })
})
// Runs after a failed test too, so that none starts on a faked clock.
afterEach(() => vi.useRealTimers())

const Page = () => (
  <>
    <p>Page</p>
    <Notices />
  </>
)
const open = () => renderPages({ '/home': Page, '/home/movies/1': Page })
const wait = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds)

it('gives every banner and message its own time', async () => {
  await open()
  // Faked only after the page is open, so that opening it runs on real time.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  showMiniBanner({ content: 'First' })
  await wait(2000)
  showMiniBanner({ content: 'Second' })
  // Now the second banner is 2500 ms old, and the first would be 4500. Had the time of the first
  // gone on running, it would have taken the second away. After 600 more the second is gone at
  // 3100.
  await wait(2500)
  expect(banners.miniBanner?.content).toBe('Second')
  await wait(600)
  expect(banners.miniBanner).toBeUndefined()

  showMessageSnackBar('Copied')
  await wait(1500)
  showMessageSnackBar('Saved')
  // Saved is 1500 ms old here, but Copied would be 3000, past its two seconds. The next 600 bring
  // Saved to 2100.
  await wait(1500)
  // The text remains in the bar after its time, so only the attribute tells whether it is shown.
  expect(browserPage.getByText('Saved').element().closest('p')).toHaveAttribute('data-shown')
  await wait(600)
  expect(browserPage.getByText('Saved').element().closest('p')).not.toHaveAttribute('data-shown')
})

it('goes with the browser’s back button, but not with a sheet that closes', async () => {
  const { stack } = await open()
  void pushRoute('/home/movies/1')
  await vi.waitFor(() => expect(stack.top.address).toBe('/home/movies/1'))
  const add = (close: () => void) => {
    // It must not leave by itself meanwhile.
    showMiniBanner({ content: 'Added', duration: 600_000 })
    // The sheet closes with the banner already up, which is the case that must leave the banner
    // alone.
    close()
  }
  const closed = showAdaptiveDialog(close => <Button onPress={() => add(close)}>Add</Button>, { label: 'Boxes' })
  await browserPage.getByRole('button', { name: 'Add' }).click()
  await closed
  expect(banners.miniBanner).toBeDefined()

  history.back()
  await vi.waitFor(() => expect(banners.miniBanner).toBeUndefined())
  expect(stack.top.address).toBe('/home')
})

it('takes a word out again, and says so only when that was done', async () => {
  await open()
  // Taken before the timers are faked, so that the pause between two presses passes in real time.
  const { setTimeout: later } = window
  /** Two presses of a test are else one double tap. */
  const atPersonsPace = () => new Promise(resolve => later(resolve, 400))
  // The banners stay until they are pressed.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  // First the word is not removed. The old banner is gone all the same, since a press hides it
  // before the removal is asked for, and no banner may follow.
  const remove = vi.spyOn(locator().words, 'remove').mockResolvedValue(false)
  const undo = async () => {
    showAddedToLeitnerBanner({ boxId: 3, wordId: 7 })
    await browserPage.getByRole('button', { name: 'undo_add_to_leitner' }).click()
    await vi.waitFor(() => expect(remove).toHaveBeenCalledWith(Word.create({ id: 7, leitner_id: 3 })))
  }
  await undo()
  expect(banners.miniBanner).toBeUndefined()
  remove.mockResolvedValue(true)
  await atPersonsPace()
  await undo()
  await expect.element(browserPage.getByText('removed_from_leitner')).toBeVisible()
})

it('warns of a VPN on the tabs’ own pages, and not again on the day on which it was closed', async () => {
  // Month 4 is May, as months count from 0. Only the date is faked, so the waits below still work.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 4, 10, 12) })
  const { stack } = await open()
  const banner = browserPage.getByText('vpn_banner_content')
  // Set by hand and announced, so the test needs no real VPN.
  connection.vpnConnected = true
  connection.notifyChanged()
  await expect.element(banner).toBeVisible()
  void pushRoute('/home/movies/1')
  await vi.waitFor(() => expect(stack.top.address).toBe('/home/movies/1'))
  await expect.element(banner).not.toBeVisible()
  // The connection has not changed meanwhile: the address alone brings the banner back.
  await stack.back()
  await expect.element(banner).toBeVisible()

  await browserPage.getByRole('button', { name: 'close' }).click()
  await expect.element(banner).not.toBeVisible()
  expect(await banners.isVpnBannerDue()).toBe(false)
  // The next morning, and on a device whose clock was days ahead.
  for (const day of [11, 2]) {
    // It was closed at noon on the 10th. One minute past midnight on the 11th is only about 12
    // hours later, so the calendar day counts and not a span of 24 hours. The 2nd lies before the
    // closing and is due as well.
    vi.setSystemTime(new Date(2027, 4, day, 0, 1))
    expect(await banners.isVpnBannerDue()).toBe(true)
  }
})
