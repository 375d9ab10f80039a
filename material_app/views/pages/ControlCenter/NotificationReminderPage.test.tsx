/*
 * Runs the reminder page against a mocked data manager and works it through the buttons and
 * dialogs that a user sees. One helper prepares the backend and returns its mocks together with a
 * function that shows the page, so a test can line up a failed answer before the first read. Both
 * tests go through a failure and then check that the page still works.
 */
import { locator } from 'material_app/start/locator.ts'
import { asCall } from 'material_app/testing/asCall.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { LanguageContext, loadTexts } from 'material_app/utils/texts.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { NotificationSettingModel } from 'shared/models/NotificationSetting.ts'
import { expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import NotificationReminderPage from './NotificationReminderPage.tsx'

// Stubbed, so that no request for notifications gets mixed up with the dialogs under test.
vi.mock('../../components/Sheets/askForNotifications.tsx', () => ({ askForNotifications: async () => undefined }))

/**
 * Finds a button by a time in its name. For 12:00 the match begins at the second digit.
 */
const times = () => page.getByRole('button', { name: /\d:\d\d/ })
const choose = async (moment: string, action: string) => {
  await page.getByRole('button', { name: moment }).click()
  await page.getByRole('dialog').getByRole('button', { name: action }).click()
  // Waits for the dialog to be gone, or the next step could meet one that is still closing.
  await expect.poll(() => page.getByRole('dialog').elements().length).toBe(0)
}

const switches = { event_base: true, channel_subscribe: true, series_subscribe: true, movie_subscribe: true }
const heldWith = (reminder: boolean) =>
  NotificationSettingModel.fromJson({ ...switches, reminder, reminder_time: '20:00' })

/** Opens the page with a backend that holds these settings. */
function open(held: NotificationSettingModel) {
  // A failed answer carries no data. A good one carries the settings given at the start, since an
  // update is not written into them.
  const answer = (status: boolean) => asCall(Promise.resolve({ status, data: status ? held : undefined }))
  const getNotificationSettings = vi.fn(() => answer(true))
  const updateNotificationSettings = vi.fn((_: NotificationSettingModel) => answer(true))
  // Set before show installs the blocs and asks for the settings. The cast is needed because just
  // two methods are given.
  Bloc.mainDataManager = { getNotificationSettings, updateNotificationSettings } as never
  const show = async () => {
    installTestBlocs()
    locator().controlCenter.showSettings()
    await loadTexts('en')
    await renderPages({
      '/reminder': () => (
        <LanguageContext value="en">
          <NotificationReminderPage />
        </LanguageContext>
      ),
    })
  }
  return { answer, getNotificationSettings, updateNotificationSettings, show }
}

it('goes back to the moment before when a time is refused, and shows the usual time after a removal', async () => {
  const { answer, updateNotificationSettings, show } = open(heldWith(true))
  const tellUser = vi.spyOn(Bloc, 'tellUser').mockImplementation(() => undefined)
  await show()
  await choose('On the way home', 'Save')
  await expect.element(times()).toHaveTextContent(/^On the way home5:30/)

  // Refuses the next update only; the removal further down succeeds again.
  updateNotificationSettings.mockReturnValueOnce(answer(false))
  await choose('Before bed', 'Save')
  expect(tellUser).toHaveBeenCalledOnce()
  // The same time as before the refused choice, so nothing of that choice may remain.
  await expect.element(times()).toHaveTextContent(/^On the way home5:30/)

  await choose('On the way home', 'Remove')
  await expect.element(times()).toHaveTextContent(/12:00/)
})

it('says that the settings could not be read, and lets the time of reminders that are off be chosen again', async () => {
  const { answer, getNotificationSettings, updateNotificationSettings, show } = open(heldWith(false))
  // Has to come before show, which sets off the first read. The retry then gets the usual good
  // answer.
  getNotificationSettings.mockReturnValueOnce(answer(false))
  await show()
  await page.getByRole('alert').getByRole('button', { name: 'Try again' }).click()
  await expect.element(page.getByRole('button', { name: 'Before bed' })).toBeVisible()
  // The settings hold 20:00, but with reminders off no button may show a time.
  expect(times().elements()).toEqual([])
  await choose('Before bed', 'Save')
  await expect.element(times()).toHaveTextContent(/^Before bed10:00/)
  // Saving a time turns reminders on as well. The update carries 22:00 in 24-hour form, while the
  // button reads 10:00.
  expect(updateNotificationSettings.mock.calls[0]?.[0]).toMatchObject({ reminder: true, reminder_time: '22:00' })
})
