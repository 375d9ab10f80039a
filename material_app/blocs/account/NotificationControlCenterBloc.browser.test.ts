/*
 * Checks how the settings are read, saved and shared between tabs and devices, with a mocked
 * backend but the device's own store. `held` stands for the record of the account: a test assigns
 * it directly to act as another device, and a save replaces it as a whole. Several blocs at once
 * act as several tabs, or as a later start of the app. Answers queued for a single call bring
 * refusals, silence and lost connections.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { NotificationSettingModel } from 'shared/models/NotificationSetting.ts'
import { clearStore } from 'shared/platform/deviceStores.ts'
import { ExamTimeCache } from 'shared/resources/cacheProvider/ExamTimeCache.ts'
import type { DataManager } from 'shared/resources/DataManager.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { PostHogAnalyticsEventRepository } from '../../repositories/PostHogAnalyticsEventRepository.ts'
import { NotificationControlCenterBloc } from './NotificationControlCenterBloc.ts'

/** What the backend holds, whoever changed it. */
let held: NotificationSettingModel
const backend = {
  getNotificationSettings: vi.fn(async () => ({ status: true, data: held as NotificationSettingModel | undefined })),
  updateNotificationSettings: vi.fn(async (settings: NotificationSettingModel) => {
    // Nothing is merged here: a save that was built on an old record really undoes what others
    // have changed, and the tests can see it.
    held = settings
    return { status: true, data: settings }
  }),
}
Bloc.mainDataManager = backend as unknown as DataManager
vi.spyOn(Bloc, 'reportException').mockImplementation(() => undefined)
const tellUser = vi.spyOn(Bloc, 'tellUser').mockImplementation(() => undefined)
const logEvent = vi.spyOn(PostHogAnalyticsEventRepository, 'logEvent').mockImplementation(() => undefined)

beforeEach(async () => {
  vi.clearAllMocks()
  // The minutes of the last goal outlive a bloc on the device, and one test must not show them to
  // the next.
  await clearStore('AppSettingBox')
  held = NotificationSettingModel.fromJson({
    event_base: true,
    reminder: true,
    channel_subscribe: true,
    series_subscribe: true,
    movie_subscribe: true,
    daily_goal: 'casual',
    reminder_time: '20:00',
  })
})

it('saves a goal with all other settings, and tells so once', async () => {
  const bloc = new NotificationControlCenterBloc()
  // Nothing is loaded yet, so the save first reads the record. Without that it would have no
  // reminder time or switches to send along.
  expect(await bloc.saveSettings({ daily_goal: 'serious' }, { waits: true })).toBe(true)
  expect(held).toMatchObject({ daily_goal: 'serious', reminder_time: '20:00', movie_subscribe: true })
  expect(logEvent).toHaveBeenCalledExactlyOnceWith('UserSetDailyGoal', { daily_goal: 'serious' })
  expect(bloc.dailyGoalMinutes).toBe(15)
})

it('keeps the goal of the account when another one is refused', async () => {
  const bloc = new NotificationControlCenterBloc()
  backend.updateNotificationSettings.mockResolvedValueOnce({ status: false, data: held })
  expect(await bloc.saveSettings({ daily_goal: 'intense' })).toBe(false)
  expect(bloc.dailyGoalMinutes).toBe(5)
  expect(tellUser).toHaveBeenCalledOnce()
  // The event belongs to a goal that was saved, so a refusal must leave no trace of it.
  expect(logEvent).not.toHaveBeenCalled()
})

it('sends with a switch none of those that were tapped after it: they may be refused', async () => {
  const bloc = new NotificationControlCenterBloc()
  await bloc.loadSettings()
  backend.updateNotificationSettings.mockResolvedValueOnce({ status: true, data: held })
  backend.updateNotificationSettings.mockResolvedValueOnce({ status: false, data: held })
  // Both are tapped before either is answered. They show at once, but the second must wait its
  // turn.
  const saved = [bloc.saveSettings({ reminder: false }), bloc.saveSettings({ event_base: false })]
  expect(bloc.settings).toMatchObject({ reminder: false, event_base: false })
  expect(await Promise.all(saved)).toEqual([true, false])
  expect(bloc.settings).toMatchObject({ reminder: false, event_base: true })
  // The first request is built on what the account has confirmed, so `event_base` is still true in
  // it. Otherwise the refused switch would have slipped in with the accepted one.
  expect(backend.updateNotificationSettings.mock.calls[0]?.[0]).toMatchObject({ reminder: false, event_base: true })
})

it('takes nothing back that another tab has changed', async () => {
  const [here, there] = [new NotificationControlCenterBloc(), new NotificationControlCenterBloc()]
  // Both have to be loaded: a tab without settings ignores what another one tells.
  await Promise.all([here.loadSettings(), there.loadSettings()])
  await there.saveSettings({ daily_goal: 'intense' })
  await vi.waitFor(() => expect(here.dailyGoalMinutes).toBe(20))
  // This sends the whole record. Had this tab not heard of the new goal, it would put 'casual'
  // back.
  await here.saveSettings({ movie_subscribe: false })
  expect(held).toMatchObject({ daily_goal: 'intense', movie_subscribe: false })

  // Both change something at the same time.
  backend.updateNotificationSettings.mockImplementationOnce(async settings => {
    // The late save overwrites `held` with a record that lacks the other tab's change. Its tab
    // hears of that change while still saving, and therefore sends it once more.
    await new Promise(resolve => setTimeout(resolve, 100))
    held = settings
    return { status: true, data: settings }
  })
  await Promise.all([there.saveSettings({ reminder: false }), here.saveSettings({ series_subscribe: false })])
  // The repeated save is not part of the two promises above, so its effect has to be waited for.
  await vi.waitFor(() => expect(held).toMatchObject({ reminder: false, series_subscribe: false }))
})

it('knows a goal that was saved although the answer was lost', async () => {
  const bloc = new NotificationControlCenterBloc()
  await bloc.loadSettings()
  backend.updateNotificationSettings.mockImplementationOnce(async settings => {
    // The change arrives, and only then the connection breaks. Reading again finds the goal in
    // place, which counts as saved.
    held = settings
    throw new Error('no connection')
  })
  expect(await bloc.saveSettings({ daily_goal: 'fast', repeated_on: ['monday'] }, { waits: true })).toBe(true)
  expect(bloc.dailyGoalMinutes).toBe(3)
})

it('saves the first goal of an account that has no settings yet, and takes no silence for a change', async () => {
  // A success without data: the backend has answered, but says nothing about the settings.
  const silent = { status: true, data: undefined }
  backend.getNotificationSettings.mockResolvedValueOnce(silent)
  const bloc = new NotificationControlCenterBloc()
  expect(await bloc.saveSettings({ daily_goal: 'serious' }, { waits: true })).toBe(true)
  // The switches come from the defaults for an untouched account, in which all five are on.
  expect(held).toMatchObject({ daily_goal: 'serious', event_base: true, movie_subscribe: true, repeated_on: [] })

  // Once settings are known, an empty answer must not replace them with the defaults, which would
  // lose the 15 minutes.
  backend.getNotificationSettings.mockResolvedValueOnce(silent)
  await bloc.loadSettings()
  expect(bloc.dailyGoalMinutes).toBe(15)

  // The answer to a change is lost, and nothing tells whether it has arrived.
  backend.updateNotificationSettings.mockRejectedValueOnce(new Error('no connection'))
  // Silence after a lost answer means that all is as last told. That is 'serious', not 'fast', and
  // so the save counts as failed.
  backend.getNotificationSettings.mockResolvedValueOnce(silent)
  expect(await bloc.saveSettings({ daily_goal: 'fast' })).toBe(false)
  expect(bloc.dailyGoalMinutes).toBe(15)
})

it('shows the last known goal at once, then the one that another device has set, and nothing of it to the next user', async () => {
  // Leaves the 5 minutes of 'casual' on the device for the next bloc to begin with.
  await new NotificationControlCenterBloc().loadSettings()
  held = { ...held, daily_goal: 'regular' }
  const bloc = new NotificationControlCenterBloc()
  const shown: unknown[] = []
  bloc.subscribe(() => shown.push(bloc.dailyGoalMinutes))
  await bloc.loadSettings()
  // Each notice to the listeners adds a value, so repeats are dropped, and so is the time before
  // anything was known.
  expect([...new Set(shown)].filter(Boolean)).toEqual([5, 10])

  bloc.clear()
  const next = new NotificationControlCenterBloc()
  // With the backend out of reach, a number could only come from the device, where `clear` must
  // have deleted it.
  backend.getNotificationSettings.mockRejectedValueOnce(new Error('no connection'))
  await next.loadSettings()
  expect([bloc.dailyGoalMinutes, next.dailyGoalMinutes]).toEqual([undefined, undefined])
})

it('begins a goal that another device has set with its full time, and only that', async () => {
  const bloc = new NotificationControlCenterBloc()
  await bloc.loadSettings()
  await ExamTimeCache.store(200)
  // The goal is the same as the remembered one, 5 minutes, so the 200 that are left stay.
  await bloc.loadSettings()
  expect(await ExamTimeCache.effectiveExamTime(300)).toBe(200)
  held = { ...held, daily_goal: 'regular' }
  // Now 10 minutes meet a remembered 5. The rest of the old goal is dropped, and the full 600 come
  // back.
  await bloc.loadSettings()
  expect(await ExamTimeCache.effectiveExamTime(600)).toBe(600)
})

it('leaves what another device has changed since, and sends no switch that stands so already', async () => {
  const bloc = new NotificationControlCenterBloc()
  await bloc.loadSettings()
  held = { ...held, movie_subscribe: false, reminder: false }
  // Only the date jumps ahead, while timers go on as usual. What was loaded is now old enough to
  // be read again before a change.
  vi.useFakeTimers({ now: Date.now() + 5 * 60_000, toFake: ['Date'] })
  expect(await bloc.saveSettings({ reminder: false })).toBe(true)
  expect(backend.updateNotificationSettings).not.toHaveBeenCalled()
  // Built on the record just read, this save keeps both switches that the other device turned off.
  await bloc.saveSettings({ event_base: false })
  vi.useRealTimers()
  expect(held).toMatchObject({ movie_subscribe: false, reminder: false, event_base: false })
})

it('reads the settings anew as patiently as it saves them, but asks nobody twice', async () => {
  const bloc = new NotificationControlCenterBloc()
  await bloc.loadSettings()
  vi.useFakeTimers({ now: Date.now() + 10 * 60_000, toFake: ['Date'] })
  backend.updateNotificationSettings.mockRejectedValueOnce(new Error('no connection'))
  await bloc.saveSettings({ daily_goal: 'fast' }, { waits: true })
  vi.useRealTimers()
  // The first question came from `loadSettings` and is left out. Of the other two, the one before
  // the change waits with the user; the one after the failure does not, since they have been asked
  // by then.
  const questions = backend.getNotificationSettings.mock.results.slice(1).map(({ value }) => value.isAwaited())
  expect(questions).toEqual([true, false])
})
