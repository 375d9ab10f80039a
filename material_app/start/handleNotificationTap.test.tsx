/*
 * Taps notifications on rendered pages and checks the three things a tap can lead to: a report to
 * the backend, the page of its link, and whatever its action asks for. Sheets come from
 * `features`, which is filled by hand here, so no late code has to load.
 */
import { Heading } from 'react-aria-components'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { type NotificationDataModel, NotificationModel } from 'shared/models/Notification.ts'
import type { DataManager } from 'shared/resources/DataManager.ts'
import { applyEnvironment, environmentOf } from 'shared/utils/Environment.ts'
import { expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import { installTestBlocs } from '../testing/installTestBlocs.ts'
import { renderPages } from '../testing/renderPages.tsx'
import { features } from './features.ts'
import { handleNotificationTap } from './handleNotificationTap.ts'

const Friend = ({ data }: { data: NotificationDataModel }) => <Heading slot="title">{data.title}</Heading>
// Only this action has a sheet here. 'affiliate_friend_connect' has none, which the second test
// relies on.
Object.assign(features, { notificationSheets: { affiliate_friend_active: Friend } })

const tap = (data: object) => handleNotificationTap(NotificationModel.fromJson({ data }))

installTestBlocs({ settings: { isEnglishUi: true } })

it('reports the tap, opens the link and shows the sheet of the action over it', async () => {
  // The report fails on purpose: link and sheet must come all the same.
  const sendNotificationEvent = vi.fn(() => Promise.reject(new Error('offline')))
  Bloc.mainDataManager = { sendNotificationEvent } as unknown as DataManager
  const { stack } = await renderPages({ '/home': () => 'Home', '/home/movies/5': () => 'Movie' })
  tap({
    event_id: '42',
    action: 'affiliate_friend_active',
    title: 'Sara learns with you',
    url: 'tavik://home/movies/5',
  })
  // The sheet is visible although a page was opened too, because the link is followed before the
  // action.
  await expect.element(page.getByText('Sara learns with you')).toBeVisible()
  expect(stack.top.address).toBe('/home/movies/5')
  expect(sendNotificationEvent).toHaveBeenCalledExactlyOnceWith('42', { action: 'click' })
})

it('only opens the link where the action asks for nothing more', async () => {
  const { stack } = await renderPages({ '/home': () => 'Home', '/home/movies/5': () => 'Movie' })
  // Has neither a link nor a sheet, so the empty `overlays` at the end speak for this tap as well.
  tap({ action: 'affiliate_friend_connect' })
  tap({ action: 'movie', url: 'tavik://home/movies/5' })
  await expect.element(page.getByText('Movie')).toBeVisible()
  expect(stack.top).toMatchObject({ address: '/home/movies/5', overlays: [] })
})

it('shows an update in the store and follows the link as well', async () => {
  const store = 'https://store.example/tavik'
  applyEnvironment(environmentOf({ VITE_STORE: 'google_play', VITE_STORE_PAGE_URL: store }, location.origin))
  // Keeps the browser from really opening a tab, and records the address instead.
  const opened = vi.spyOn(window, 'open').mockReturnValue(null)
  const { stack } = await renderPages({ '/home': () => 'Home', '/home/movies/5': () => 'Movie' })
  tap({ action: 'update', url: 'tavik://home/movies/5' })
  // An update ends the handling of the action early, but by then the link has already been passed
  // on.
  await vi.waitFor(() => expect(stack.top.address).toBe('/home/movies/5'))
  expect(opened.mock.calls.map(([address]) => address)).toEqual([store])
})
