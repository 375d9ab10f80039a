import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { LanguageContext, loadTexts } from 'material_app/utils/texts.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { NotificationSettingModel } from 'shared/models/NotificationSetting.ts'
import { expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import NotificationReminderPage from './NotificationReminderPage.tsx'

installTestBlocs()

vi.mock('../../components/Sheets/askForNotifications.tsx', () => ({ askForNotifications: async () => undefined }))

it('goes back to the moment before when a time is refused, and shows the usual time after a removal', async () => {
  const switches = { event_base: true, reminder: true, channel_subscribe: true, series_subscribe: true }
  const held = NotificationSettingModel.fromJson({ ...switches, movie_subscribe: true, reminder_time: '20:00' })
  const answer = (status: boolean) =>
    Object.assign(Promise.resolve({ status, data: held }), { cancel: () => undefined })
  const updateNotificationSettings = vi.fn(() => answer(true))
  const getNotificationSettings = () => answer(true)
  Bloc.mainDataManager = { getNotificationSettings, updateNotificationSettings } as never
  const tellUser = vi.spyOn(Bloc, 'tellUser').mockImplementation(() => undefined)
  await loadTexts('en')
  await renderPages({
    '/reminder': () => (
      <LanguageContext value="en">
        <NotificationReminderPage />
      </LanguageContext>
    ),
  })

  const times = () => page.getByRole('button', { name: /\d:\d\d/ })
  const choose = async (moment: string, action: string) => {
    await page.getByRole('button', { name: moment }).click()
    await page.getByRole('dialog').getByRole('button', { name: action }).click()
    await expect.poll(() => page.getByRole('dialog').elements().length).toBe(0)
  }
  await choose('On the way home', 'Save')
  await expect.element(times()).toHaveTextContent(/^On the way home5:30/)

  updateNotificationSettings.mockReturnValueOnce(answer(false))
  await choose('Before bed', 'Save')
  expect(tellUser).toHaveBeenCalledOnce()
  await expect.element(times()).toHaveTextContent(/^On the way home5:30/)

  await choose('On the way home', 'Remove')
  await expect.element(times()).toHaveTextContent(/12:00/)
})
