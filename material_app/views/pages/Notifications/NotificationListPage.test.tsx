/*
 * Tests the page of notices and the cards behind it, with a data manager made up for each test
 * that needs one. The first two draw the whole page, to see how notices are marked as read and how
 * many are drawn; the last asks cardOf alone when a reply to a comment gets a button. The blocs
 * are installed before the locator is used and the texts are loaded before the page is drawn.
 */
import { installPageStack } from 'material_app/router/navigation.ts'
import type { PageStack } from 'material_app/router/PageStack.ts'
import { locator } from 'material_app/start/locator.ts'
import { asCall } from 'material_app/testing/asCall.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { NotificationDataModel, NotificationItemModel, NotificationModel } from 'shared/models/Notification.ts'
import { expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import NotificationListPage from './NotificationListPage.tsx'
import { cardOf } from './notificationCards.ts'

it('marks a notice that it cannot show as read, but not again and again while that is refused', async () => {
  // There is no card for this action, so with it as the only notice the page says that there is
  // nothing new.
  const unknown = NotificationModel.create({
    id: '1',
    data: NotificationDataModel.create({ action: 'affiliate_friend_active' }),
  })
  // Refuses each time after 5 ms. If a refusal led straight to another try, about twenty would fit
  // into the 100 ms waited below.
  const markNotificationAsRead = vi.fn(async () => {
    await new Promise(resolve => setTimeout(resolve, 5))
    return { status: false }
  })
  Bloc.mainDataManager = {
    getInAppNotifications: () => asCall(Promise.resolve({ status: true, data: { result: [unknown] } })),
    markNotificationAsRead,
  } as unknown as typeof Bloc.mainDataManager
  installTestBlocs()
  const { notifications } = locator()
  // Set by hand, so that the page starts with one unread notice.
  notifications.notificationTypes = [{ type: 'all', label: undefined, unread_count: 1 }]
  await loadTexts('en')
  await renderPages({ '/notifications': () => <NotificationListPage args={{ notificationId: undefined }} /> })
  await expect.element(page.getByText('Nothing new yet')).toBeVisible()
  await vi.waitFor(() => expect(markNotificationAsRead).toHaveBeenCalled())
  // The next one would follow at once.
  await new Promise(resolve => setTimeout(resolve, 100))
  // After the refusal the notice still counts as unread, so the single call below cannot be
  // explained by the marking having worked.
  expect(notifications.isUnread(unknown)).toBe(true)
  expect(markNotificationAsRead).toHaveBeenCalledOnce()
})

it('draws only the notices near the screen', async () => {
  // All of them carry a date of reading, as the data manager of this test has no method to mark a
  // notice.
  const result = Array.from({ length: 300 }, (_, index) =>
    NotificationModel.create({
      id: String(index + 1),
      read_at: '2026-01-01',
      data: NotificationDataModel.create({ action: 'topic_notification', title: `Notice ${index + 1}` }),
    }),
  )
  Bloc.mainDataManager = {
    getInAppNotifications: () =>
      Object.assign(Promise.resolve({ status: true, data: { result } }), { cancel: () => undefined }),
  } as unknown as typeof Bloc.mainDataManager
  installTestBlocs({ settings: { isEnglishUi: true } })
  await loadTexts('en')
  const { screen } = await renderPages({
    '/notifications': () => <NotificationListPage args={{ notificationId: undefined }} />,
  })
  // Gives the list a bounded height to scroll in. In a container that grows with its content,
  // every notice could count as near the screen.
  screen.container.style.height = '100vh'
  // Without exact, the text would also match Notice 10, Notice 100 and others.
  await expect.element(page.getByText('Notice 1', { exact: true })).toBeVisible()
  // A loose bound, far below 300, so the test does not depend on how many cards are drawn ahead.
  expect(screen.container.querySelectorAll('article').length).toBeLessThan(100)
})

it('offers the answer to a comment only where the notice says where it is', () => {
  installTestBlocs({ settings: { isEnglishUi: true } })
  // A stack that can do nothing but tell whether an address has a page: all have one except those
  // that contain nowhere.
  installPageStack({ hasPage: address => !address.includes('nowhere') } as PageStack)
  // The notice has one item in each case. By default that item has neither type nor id, so only
  // the url can lead anywhere.
  const hasButton = (url: string, item = {}) => {
    const items = [NotificationItemModel.create(item)]
    const data = NotificationDataModel.create({ action: 'comment_reply', url, items })
    const notification = NotificationModel.create({ type: 'media', data })
    return cardOf({ notification, root: '/home' })?.button !== undefined
  }
  expect(hasButton('')).toBe(false)
  // A url alone is not enough: the app must have a page for it.
  expect(hasButton('tavik://home/nowhere')).toBe(false)
  expect(hasButton('tavik://home/movies/5')).toBe(true)
  // Without a url, the type and the id of the item are enough to find the place.
  expect(hasButton('', { type: 'movie', id: 5 })).toBe(true)
})
