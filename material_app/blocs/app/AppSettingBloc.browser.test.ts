/*
 * Runs AppSettingBloc against the browser's own stores, with a backend that knows only
 * updateProfile. Each test begins with emptied stores and a new UserBloc; what it then puts there
 * is read back by a further bloc from `started`. Earlier blocs stay alive until the test ends, so
 * a second one serves as a reload or as another tab. A chosen language passes from changeLocale
 * through the stored pending_language to updateProfile, while applyBootLanguage brings the
 * account's language the other way.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { User } from 'shared/models/User.ts'
import { clearStore } from 'shared/platform/deviceStores.ts'
import { AppSettingCache } from 'shared/resources/cacheProvider/AppSettingCache.ts'
import { clearBoxStoreAndReinitialize } from 'shared/resources/cacheProvider/clearBoxStoreAndReinitialize.ts'
import { DownloaderCache } from 'shared/resources/cacheProvider/DownloaderCache.ts'
import type { DataManager } from 'shared/resources/DataManager.ts'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { restoreSettings } from '../../start/restoreSettings.ts'
import { translate } from '../../utils/texts.ts'
import { UserBloc } from '../account/UserBloc.ts'
import { AppSettingBloc } from './AppSettingBloc.ts'

/**
 * Echoes the user it was sent, so by default a sending succeeds and sendPendingLanguage clears the
 * pending choice.
 */
const backend = {
  updateProfile: vi.fn(async (user: User) => ({ status: true, data: user })),
}
Bloc.mainDataManager = backend as unknown as DataManager
vi.spyOn(Bloc, 'reportException').mockImplementation(() => undefined)
const tellUser = vi.spyOn(Bloc, 'tellUser').mockImplementation(() => undefined)

let user: UserBloc
beforeEach(async () => {
  // Forgets the recorded calls but keeps the implementations, so updateProfile goes on echoing.
  vi.clearAllMocks()
  localStorage.clear()
  for (const name of ['AppSettingBox', 'Preferences', 'AuthBox', 'UserBox']) await clearStore(name)
  user = new UserBloc()
})
let tabs: AppSettingBloc[] = []
afterEach(() => {
  user.dispose()
  // A bloc left undisposed would stay joined to the settings channel and follow what later tests
  // choose.
  for (const tab of tabs) tab.dispose()
  tabs = []
})

/** The settings as the next start finds them. */
async function started(): Promise<AppSettingBloc> {
  const settings = new AppSettingBloc(user)
  tabs.push(settings)
  await restoreSettings(settings)
  return settings
}

it('starts in English with the brightness of the device, and keeps what is chosen', async () => {
  const first = await started()
  expect(first).toMatchObject({ locale: 'en', theme: 'system', brightness: 'light', hasUpdate: false })

  await first.changeLocale('fa')
  await first.setTheme('dark')
  await first.markIntroVisited()
  expect(document.documentElement).toMatchObject({ lang: 'fa', dir: 'rtl', dataset: { theme: 'dark' } })
  expect({ ...localStorage }).toEqual({ locale: 'fa', theme: 'dark' })

  const kept = { isFarsiLocale: true, brightness: 'dark', hasVisitedIntro: true, hasVisitedInstallPage: false }
  expect(await started()).toMatchObject(kept)
  // Without the copy in localStorage, the values have to come from AppSettingCache.
  localStorage.clear()
  expect(await started()).toMatchObject(kept)
  // The browser was ended before it had written what was chosen last.
  Object.assign(localStorage, { locale: 'en', theme: 'light' })
  // The two places disagree now, and AppSettingCache wins. readLanguage has begun with the English
  // texts and must load the Farsi ones as well, which the translated word proves.
  expect(await started()).toMatchObject(kept)
  expect(translate('home')).toBe('خانه')
  expect({ ...localStorage }).toEqual({ locale: 'fa', theme: 'dark' })
})

it('speaks the language of the device until somebody has chosen one', async () => {
  // Nothing is stored yet, so languageOf falls back to the device. The device still says fa-IR at
  // the second start, where the stored choice outweighs it.
  const device = vi.spyOn(navigator, 'language', 'get').mockReturnValue('fa-IR')
  const settings = await started()
  expect(document.documentElement).toMatchObject({ lang: 'fa', dir: 'rtl' })
  await settings.changeLocale('en')
  expect(await started()).toMatchObject({ locale: 'en' })
  device.mockRestore()
})

it('looks and speaks alike in all tabs', async () => {
  const [here, there] = [await started(), await started()]
  await here.setTheme('dark')
  await here.changeLocale('fa')
  // Messages between tabs arrive later, hence the waiting. Theme and language come in separate
  // messages, and neither may reset what the other has set.
  await vi.waitFor(() => expect(there).toMatchObject({ theme: 'dark', locale: 'fa' }))
})

it('gives a damaged setting its default and spoils no other', async () => {
  localStorage.setItem('theme', 'purple')
  // Only a text for true counts, in capitals too: 'yes' gives false and 'TRUE' gives true. A date
  // that can't be read counts as none, so the VPN banner would be due.
  await AppSettingCache.putValues({
    has_update_key: 'yes',
    visit_intro_page_key: 'TRUE',
    vpnBannerDismissedDateKey: 'yesterday',
  })
  expect(await started()).toMatchObject({ theme: 'system', hasUpdate: false, hasVisitedIntro: true })
  expect(await AppSettingCache.readVpnBannerDismissedDate()).toBeUndefined()
})

it('shows the language that was tapped last, whichever texts come first', async () => {
  const settings = await started()
  // All three calls start before their texts are there. An overtaken call gets false from
  // showLocale and stores nothing, so screen and store end with the same language.
  await Promise.all([settings.changeLocale('fa'), settings.changeLocale('en'), settings.changeLocale('fa')])
  expect(settings.locale).toBe('fa')
  expect(await AppSettingCache.readLocale()).toBe('fa')
})

it('sends a language chosen before the sign-in afterwards, also after a reload', async () => {
  // Without a token nothing is sent, but the choice stays in the store, where the bloc started
  // after the sign-in finds it.
  await (await started()).changeLocale('fa')
  expect(backend.updateProfile).not.toHaveBeenCalled()

  await user.signIn('token', User.create({ id: '7' }))
  const settings = await started()
  await settings.sendPendingLanguage()
  // The first sending has cleared the pending choice, so this call returns without asking the
  // backend.
  await settings.sendPendingLanguage()
  expect(backend.updateProfile.mock.calls).toEqual([[User.create({ language: 'farsi' })]])
})

it('follows the language of the account, but never against a choice made here', async () => {
  await user.signIn('token', User.create({ id: '7' }))
  const settings = await started()
  const afterBoot = async (language: string | undefined) => {
    await settings.applyBootLanguage(language)
    return settings.locale
  }
  expect(await afterBoot('farsi')).toBe('fa')
  // localeOf knows no such name, so the language stays as it was.
  expect(await afterBoot('klingon')).toBe('fa')
  expect(backend.updateProfile).not.toHaveBeenCalled()

  // This answer was on its way when the user chose.
  await settings.changeLocale('en')
  // changeLocale doesn't wait for the account. Once the key is gone, freshChoiceOf is set, on
  // which the next step depends.
  await vi.waitFor(async () => expect((await AppSettingCache.readAll()).has('pending_language')).toBe(false))
  // The first 'farsi' is passed over as outdated and uses up freshChoiceOf; the same answer counts
  // the second time.
  expect(await afterBoot('farsi')).toBe('en')
  expect(await afterBoot('farsi')).toBe('fa')

  // After a failed sending the choice stays pending, so the boot answer leads to
  // sendPendingLanguage instead of a switch to Farsi, and the user hears nothing of it.
  backend.updateProfile.mockRejectedValueOnce(new Error('no connection'))
  await settings.changeLocale('en')
  expect(await afterBoot('farsi')).toBe('en')
  expect(backend.updateProfile).toHaveBeenLastCalledWith(User.create({ language: 'english' }))
  expect(tellUser).not.toHaveBeenCalled()
})

it('shows the next user the language of their account', async () => {
  await user.signIn('token', User.create({ id: '7' }))
  const settings = await started()
  await settings.changeLocale('en')
  await vi.waitFor(async () => expect((await AppSettingCache.readAll()).has('pending_language')).toBe(false))
  // freshChoiceOf holds the first token. Compared with this one it doesn't match, so the new
  // account's language is taken at once.
  await user.signIn('other token', User.create({ id: '8' }))
  await settings.applyBootLanguage('farsi')
  expect(settings.locale).toBe('fa')
})

it('lets nobody wait until the account has taken over the language', async () => {
  await user.signIn('token', User.create({ id: '7' }))
  const settings = await started()
  // This promise never settles, so isSendingLanguage stays true. applyBootLanguage must still
  // return, and must not send a second time.
  backend.updateProfile.mockReturnValueOnce(new Promise(() => undefined))
  await settings.changeLocale('fa')
  await settings.applyBootLanguage('english')
  expect(settings.locale).toBe('fa')
  expect(backend.updateProfile).toHaveBeenCalledOnce()
})

it('keeps the settings when the account is deleted, and offers the affiliate programme again', async () => {
  await user.signIn('token', User.create({ id: '7' }))
  await AppSettingCache.putValues({ visitedAffiliateEarnDialog: 'true', visitedMovieSubscriptionKey: 'true' })
  await DownloaderCache.writeWordColors('{"train":"#176d60"}')
  await clearBoxStoreAndReinitialize('accountDeleted', '7')
  // Compares the whole store: the affiliate flag is set to false rather than removed, and nothing
  // else was added.
  expect(Object.fromEntries(await AppSettingCache.readAll())).toEqual({
    visitedAffiliateEarnDialog: 'false',
    visitedMovieSubscriptionKey: 'true',
  })
  expect(await DownloaderCache.readWordColors()).toBeUndefined()
  // A new bloc has nothing in memory, so a token could only come from the device. It is disposed
  // here because afterEach knows only `user`.
  const next = new UserBloc()
  await next.loadCachedUser()
  expect(next.token).toBeUndefined()
  next.dispose()
})
