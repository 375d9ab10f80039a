/*
 * Drives a real bloc against a mocked backend and checks the numbers on the bell and the tabs, the
 * order of the list, and what returns when a change is refused. Before each test a new bloc asks
 * for the counts, so that a test starts from 5 new notices in all, 2 of them media. Tests then
 * change `unread` or queue a different answer for the next call, to act out a refusal, a delay or
 * a lost connection.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { moment } from 'shared/blocs/bloc/moment.ts'
import { NotificationDataModel, NotificationModel } from 'shared/models/Notification.ts'
import { type PageQuery, PaginateMeta } from 'shared/models/PageAbleContent.ts'
import type { DataManager } from 'shared/resources/DataManager.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { asCall } from '../../testing/asCall.ts'
import { UserRecordList } from '../lists/UserRecordList.ts'
import { NotificationBloc } from './NotificationBloc.ts'

/**
 * Read when the mocked backend is asked, not when it is set up: a test can change the numbers
 * between two requests.
 */
let unread: Readonly<Record<'all' | 'media', number>>
const backend = {
  getNotificationTypes: vi.fn(async () => ({
    status: true,
    data: [
      { type: 'all', unread_count: unread.all },
      { type: 'media', unread_count: unread.media },
    ],
  })),
  markNotificationAsRead: vi.fn(async (_id: string) => ({ status: true })),
  deleteInAppNotification: vi.fn(async (_id: string) => ({ status: true })),
  getInAppNotifications: vi.fn(async () => ({ status: true, data: { result: [] as readonly NotificationModel[] } })),
}
Bloc.mainDataManager = backend as unknown as DataManager
const tellUser = vi.spyOn(Bloc, 'tellUser').mockImplementation(() => undefined)

/**
 * Counts under both tabs. The type of the notice below has no tab here, so reading that one lowers
 * the first number alone.
 */
const film = NotificationModel.create({ id: '1', type: 'media', data: NotificationDataModel.create() })
const box = NotificationModel.create({ id: '2', type: 'leitner', data: NotificationDataModel.create() })

let bloc: NotificationBloc
const counts = () => [bloc.newNotificationCount, bloc.unreadCount(bloc.notificationTypes[1])]
beforeEach(async () => {
  vi.clearAllMocks()
  unread = { all: 5, media: 2 }
  bloc = new NotificationBloc()
  await bloc.fetchNotificationTypes()
})

it('counts a notice as read at once, and only once', async () => {
  // The second call does not wait for the first, which marks the notice before it gives control
  // back: the second finds it read and sends nothing.
  const read = [bloc.markAsRead(film), bloc.markAsRead(film)]
  expect(counts()).toEqual([4, 1])
  await Promise.all(read)
  expect(backend.markNotificationAsRead).toHaveBeenCalledOnce()
  // It is read already, so deleting it must not lower 5 - 1 = 4 any further.
  await bloc.deleteNotification(film)
  expect(counts()).toEqual([4, 1])
  await bloc.markAsRead(box)
  expect(counts()).toEqual([3, 1])
  // The backend counts both changes itself now. The bloc has to forget the changes it noted before
  // this question, or it would show 3 - 2 = 1.
  unread = { all: 3, media: 1 }
  await bloc.fetchNotificationTypes()
  expect(counts()).toEqual([3, 1])
})

it('asks how many are new only when the backend has heard of those that were read', async () => {
  const steps: string[] = []
  backend.markNotificationAsRead.mockImplementationOnce(async () => {
    // Without this pause the step would be noted during the call itself, ahead even of a question
    // that did not wait.
    await new Promise(resolve => setTimeout(resolve))
    steps.push('read')
    return { status: true }
  })
  void bloc.markAsRead(film)
  backend.getNotificationTypes.mockImplementationOnce(async () => {
    steps.push('asked')
    return {
      status: true,
      data: [
        { type: 'all', unread_count: 4 },
        { type: 'media', unread_count: 1 },
      ],
    }
  })
  await bloc.fetchNotificationTypes()
  expect(steps).toEqual(['read', 'asked'])
  // The answer leaves out the read notice already. Taken off once more, the numbers would be 3 and
  // 0.
  expect(counts()).toEqual([4, 1])
})

it('has everything back that was refused', async () => {
  backend.markNotificationAsRead.mockResolvedValueOnce({ status: false })
  expect(await bloc.markAsRead(film)).toBe(false)
  // The notice is still noted as changed, but it is unread again, and so nothing is taken off for
  // it.
  expect(counts()).toEqual([5, 2])
  expect(tellUser).not.toHaveBeenCalled()

  backend.deleteInAppNotification.mockResolvedValueOnce({ status: false })
  // Not awaited yet, so that the next line sees the state in between: the notice is gone and no
  // longer counted.
  const deleted = bloc.deleteNotification(film)
  expect([bloc.of(film), counts()]).toEqual([undefined, [4, 1]])
  expect(await deleted).toBe(false)
  expect([bloc.of(film)?.read_at, counts()]).toEqual(['', [5, 2]])
  expect(tellUser).toHaveBeenCalledOnce()
})

it.each([
  ['counts them', true],
  ['does not count them', false],
])('lists all of them when one is deleted while a further page comes of a backend that %s', async (_, isCounted) => {
  let held = Array.from({ length: 230 }, (_, index) => ({ ...film, id: String(index) }))
  backend.deleteInAppNotification.mockImplementationOnce(async id => {
    held = held.filter(each => each.id !== id)
    return { status: true }
  })
  const ask = vi.fn(({ page, per_page = 20 }: PageQuery) => {
    const answer = async () => {
      await new Promise(resolve => setTimeout(resolve, 5))
      // Cut after the pause, so the answer already lacks what was deleted while it was on its way.
      const result = held.slice((page - 1) * per_page, page * per_page)
      const [last_page, total] = [Math.ceil(held.length / per_page), isCounted ? held.length : undefined]
      return {
        status: true,
        data: { result, meta: PaginateMeta.create({ current_page: page, last_page, per_page, total }) },
      }
    }
    return asCall(answer())
  })
  const list = new UserRecordList(bloc, ask)
  await list.begin()
  while (list.items.length < 220) await list.loadNext()
  ask.mockClear()
  const loaded = list.loadNext()
  // With pages of 20, ids 220 to 229 are left for the last page. Once id 3 is gone, id 220 moves
  // up to the page before, and the answer brings only 221 to 229: the list has to find out that
  // one is missing.
  await bloc.deleteNotification(held[3] as NotificationModel)
  await loaded
  expect(list.items.map(({ id }) => id)).toEqual(held.map(({ id }) => id))
  // All are read again only where nobody can tell which is missing.
  if (isCounted) expect(ask.mock.calls.length).toBeLessThanOrEqual(3)
})

it('lists what a link has led to, then what is critical, then the newest', async () => {
  const at = (id: string, created_at: string, notificationType?: 'critical') =>
    NotificationModel.create({ id, created_at, data: NotificationDataModel.create({ notificationType }) })
  const result = [
    at('old', '2026-01-01T10:00:00Z'),
    at('wanted', '2025-01-01T10:00:00Z'),
    at('new', '2026-01-03T10:00:00Z'),
    at('critical', '2026-01-02T10:00:00Z', 'critical'),
  ]
  // By date alone the wanted notice would come last and the critical one after the new one.
  backend.getInAppNotifications.mockResolvedValueOnce({ status: true, data: { result } })
  const list = bloc.list('', 'wanted')
  await vi.waitFor(() => expect(list.items.map(({ id }) => id)).toEqual(['wanted', 'critical', 'new', 'old']))
})

it('shows nothing of it to the next user', async () => {
  bloc.noteAnswer([{ ...film, read_at: '2026-01-01' }], moment())
  // The mark is gone with the counts, so the notice is judged by its own empty `read_at` again.
  bloc.clear()
  expect([bloc.newNotificationCount, bloc.isUnread(film)]).toEqual([0, true])
})

it('counts its own notices together with the others, and alone where those can not be had', async () => {
  const started = new NotificationBloc()
  started.ownNotices = ['userName']
  expect(started.newNotificationCount).toBe(0)
  // A failed question still ends the waiting for counts: no tabs give 0, and the one own notice
  // makes it 1. With the next answer it is 5 + 1 = 6.
  backend.getNotificationTypes.mockRejectedValueOnce(new Error('no connection'))
  await started.fetchNotificationTypes()
  expect(started.newNotificationCount).toBe(1)
  await started.fetchNotificationTypes()
  expect(started.newNotificationCount).toBe(6)
})
