/*
 * Tests what follows when a mini banner is pressed or left alone: going to the downloads, giving
 * way to another banner, undoing a shared box or adding it. The banners are pressed in the
 * rendered Notices. Where a button has to be found first, timeouts are faked so that the banner
 * can't leave, and made real again before the result is awaited.
 */
import { UserBloc } from 'material_app/blocs/account/UserBloc.ts'
import { AppSettingBloc } from 'material_app/blocs/app/AppSettingBloc.ts'
import { ConnectionBloc } from 'material_app/blocs/app/ConnectionBloc.ts'
import { installPageStack, pushRoute } from 'material_app/router/navigation.ts'
import { routes } from 'material_app/router/routes/routes.ts'
import { locator } from 'material_app/start/locator.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts, translate } from 'material_app/utils/texts.ts'
import { expect, it, vi } from 'vitest'
import { page as browserPage } from 'vitest/browser'
import { Notices } from './Notices.tsx'
import {
  showDownloadStartedBanner,
  showFeedbackSubmittedBanner,
  showOfflineModeBanner,
  showSharedBoxBanner,
  showViewMiniBanner,
} from './showMiniBanner.tsx'

/**
 * Takes the place of the root's openTab, so that a test sees which tab was asked for while none
 * really opens.
 */
const openTab = vi.fn()

async function open() {
  installTestBlocs({ connection: new ConnectionBloc(new AppSettingBloc(new UserBloc())), root: { openTab } })
  const shown = { '/home': Notices, '/home/videoPlayer/x': Notices, '/leitnerRoot/leitnerBank': Notices }
  const { stack } = await renderPages(shown)
  // The banners reach the page on top and its overlays through pageStack(), so the rendered stack
  // has to be installed there too.
  installPageStack(stack, routes)
  return { stack }
}

it('leads from a download to the list of downloads, out of the player', async () => {
  const { stack } = await open()
  pushRoute('/home/videoPlayer/x')
  await vi.waitFor(() => expect(stack.entry.pages).toHaveLength(2))
  // The banner leaves after a few seconds.
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  showDownloadStartedBanner(() => undefined)
  await browserPage.getByRole('button', { name: 'view' }).click()
  vi.useRealTimers()
  // openTab is called after the steps back, so from here on the player is closed and the address
  // can be checked.
  await vi.waitFor(() => expect(openTab).toHaveBeenCalledWith(2))
  expect(stack.top.address).toBe('/home')
  expect(locator().banners.miniBanner).toBeUndefined()
})

it('makes room for what an action leads to', async () => {
  await open()
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  // The action itself shows a banner. Were the old one hidden after the action and not before, the
  // new one would vanish with it.
  showFeedbackSubmittedBanner(showOfflineModeBanner)
  await browserPage.getByRole('button', { name: 'comments' }).click()
  vi.useRealTimers()
  await vi.waitFor(() => expect(locator().banners.miniBanner?.content).toBe('offline_mode_error_text'))
})

it('adds a shared box only when the time for undoing is over', async () => {
  const { stack } = await open()
  const addBox = vi.fn(async () => ({}))
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  // Its timer of 3000 ms is set on the faked clock and never fires, so the press alone decides.
  const undone = showSharedBoxBanner(addBox)
  await browserPage.getByRole('button', { name: 'undo' }).click()
  vi.useRealTimers()
  await undone
  expect(addBox).not.toHaveBeenCalled()

  // Nothing is pressed this time: the timer runs for real and decides for keeping.
  void showSharedBoxBanner(addBox)
  await expect.poll(() => stack.top.address).toBe('/leitnerRoot/leitnerBank')
  // addBox gave an object without a made box, which still counts as added and opens the list.
  expect(stack.top.extra).toEqual({ leitnerType: 'shared', rootName: 'Leitner' })
  expect(addBox).toHaveBeenCalledTimes(1)
})

it('adds a shared box at once when the app is left', async () => {
  await open()
  // Resolves with undefined, so no list is opened afterwards.
  const addBox = vi.fn(async () => undefined)
  void showSharedBoxBanner(addBox)
  expect(addBox).not.toHaveBeenCalled()
  document.dispatchEvent(new Event('visibilitychange'))
  // Shorter than the 3000 ms of the banner, so its timer can't be what added the box.
  await vi.waitFor(() => expect(addBox).toHaveBeenCalledOnce(), { timeout: 2000 })
})

it('leaves the user where they have gone meanwhile', async () => {
  const { stack } = await open()
  // The page on top is remembered at this call, so the user has to move on after it and not
  // before.
  const added = showSharedBoxBanner(async () => ({}))
  void pushRoute('/home/videoPlayer/x')
  await expect.poll(() => stack.top.address).toBe('/home/videoPlayer/x')
  // Ends the time for undoing at once, with the user already on another page.
  document.dispatchEvent(new Event('visibilitychange'))
  await added
  expect(stack.top.address).toBe('/home/videoPlayer/x')
})

it('tells in the user’s language what happened to a download', async () => {
  await open()
  // In the other tests the texts show as their keys. With English loaded, the key itself must no
  // longer appear.
  await loadTexts('en')
  showViewMiniBanner('download_file_not_found')
  await expect.element(browserPage.getByText(translate('download_file_not_found'))).toBeVisible()
  expect(browserPage.getByText('download_file_not_found').query()).toBeNull()
})
