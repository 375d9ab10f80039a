import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { User } from 'shared/models/User.ts'
import { deviceLanguage } from 'shared/platform/deviceLanguage.ts'
import { firstPaint } from 'shared/platform/firstPaint.ts'
import { type Brightness, followSystemBrightness, systemBrightness } from 'shared/platform/systemBrightness.ts'
import { joinTabs } from 'shared/platform/tabs.ts'
import { AppSettingCache, type Theme } from 'shared/resources/cacheProvider/AppSettingCache.ts'
import { parseBoolText } from 'shared/resources/cacheProvider/storedTexts.ts'
import { type Language, loadTexts } from '../../utils/texts.ts'
import type { UserBloc } from '../account/UserBloc.ts'

export type GridListViewType = 'list' | 'grid'

type PassingState = 'wordListViewType' | 'hasUpdate'

/** The account names the language with a word. */
const languageNames = { fa: 'farsi', en: 'english' } as const
type LanguageName = (typeof languageNames)[Language]

const localeOf = (name: string | undefined) =>
  (Object.keys(languageNames) as Language[]).find(locale => languageNames[locale] === name)

const languageOf = (chosen: string | undefined): Language =>
  chosen === undefined ? deviceLanguage() : chosen === 'fa' ? 'fa' : 'en'

/** The texts come while the settings are read: only after a crash are they those of another language. */
async function readLanguage(): Promise<Language> {
  const likely = languageOf(firstPaint.read('locale'))
  const texts = loadTexts(likely)
  const language = languageOf(await AppSettingCache.readLocale())
  await (language === likely ? texts : loadTexts(language))
  return language
}

/** The user's settings, and small pieces of state that many pages share. */
export class AppSettingBloc extends Bloc {
  locale: Language = 'en'
  theme: Theme = 'system'
  hasUpdate = false
  hasVisitedIntro = false
  hasVisitedInstallPage = false
  skippedAffiliateDialog = false
  wordListViewType: GridListViewType = 'list'

  private readonly user: UserBloc
  /** The user chose this language here, and the account has not taken it over yet. */
  private pendingLanguageName: LanguageName | undefined
  private isSendingLanguage = false
  /** The account of this token has taken the choice over, but a boot answer on its way may not know it. */
  private freshChoiceOf: string | undefined
  /** All tabs look and speak alike. */
  private readonly tabs = joinTabs('settings', chosen => void this.follow(JSON.parse(chosen)))
  private readonly unfollow = followSystemBrightness(() => this.notifyChanged())

  constructor(user: UserBloc) {
    super()
    this.user = user
  }

  get isFarsiLocale(): boolean {
    return this.locale === 'fa'
  }

  get isEnglishUi(): boolean {
    return this.locale === 'en'
  }

  get textDirection(): 'rtl' | 'ltr' {
    return this.isFarsiLocale ? 'rtl' : 'ltr'
  }

  get brightness(): Brightness {
    return this.theme === 'system' ? systemBrightness() : this.theme
  }

  async loadSettings(): Promise<void> {
    const [settings, locale] = await Promise.all([AppSettingCache.readAll(), readLanguage()])
    const theme = AppSettingCache.themeIn(settings)
    this.theme = theme === 'dark' || theme === 'light' ? theme : 'system'
    this.locale = locale
    this.hasUpdate = parseBoolText(settings.get('has_update_key'))
    this.hasVisitedIntro = parseBoolText(settings.get('visit_intro_page_key'))
    this.hasVisitedInstallPage = parseBoolText(settings.get('visit_install_page_key'))
    this.skippedAffiliateDialog = parseBoolText(settings.get('skippedAffiliateDialogKey'))
    const pending = localeOf(settings.get('pending_language'))
    this.pendingLanguageName = pending && languageNames[pending]
    this.notifyChanged()
  }

  /** The language that the user has chosen. */
  async changeLocale(locale: Language): Promise<void> {
    if (!(await this.showLocale(locale))) return
    this.pendingLanguageName = languageNames[locale]
    await AppSettingCache.putValues({ pending_language: languageNames[locale] })
    void this.sendPendingLanguage()
  }

  /** Once somebody is signed in, the account takes over the language that was chosen here. */
  async sendPendingLanguage(): Promise<void> {
    const language = this.pendingLanguageName
    if (!this.user.token || !language || this.isSendingLanguage) return
    const { token } = this.user
    this.isSendingLanguage = true
    const call = Bloc.mainDataManager.updateProfile(User.create({ language }))
    const outcome = await this.write(call, { quiet: true, waits: false })
    this.isSendingLanguage = false
    if (outcome.kind !== 'done') return
    // Another one was chosen while this one was on its way. Sent together, they could arrive the other way round.
    if (this.pendingLanguageName !== language) return this.sendPendingLanguage()
    this.pendingLanguageName = undefined
    this.freshChoiceOf = token
    await AppSettingCache.delete('pending_language')
    if (outcome.data) await this.user.setUser(outcome.data, { language })
  }

  /** The account's language, as the boot answer tells it: chosen on another device, it counts here too. */
  async applyBootLanguage(name: string | undefined): Promise<void> {
    if (!this.user.token || !name) return
    // Another tab may have sent it since, or still have one to send.
    const pending = localeOf(await AppSettingCache.readText('pending_language'))
    this.pendingLanguageName = pending && languageNames[pending]
    if (this.pendingLanguageName) return void this.sendPendingLanguage()
    const isOutdated = this.freshChoiceOf === this.user.token
    this.freshChoiceOf = undefined
    const locale = localeOf(name)
    if (locale && locale !== this.locale && !isOutdated) await this.showLocale(locale)
  }

  async setTheme(theme: Theme): Promise<void> {
    this.theme = theme
    this.notifyChanged()
    await AppSettingCache.writeTheme(theme)
    this.tabs.tell(JSON.stringify({ theme }))
  }

  async loadHasUpdate(): Promise<boolean> {
    this.hasUpdate = await AppSettingCache.readFlag('has_update_key')
    this.notifyChanged()
    return this.hasUpdate
  }

  async markIntroVisited(): Promise<void> {
    this.hasVisitedIntro = true
    this.notifyChanged()
    await AppSettingCache.writeFlag('visit_intro_page_key', true)
  }

  async markInstallPageVisited(): Promise<void> {
    this.hasVisitedInstallPage = true
    this.notifyChanged()
    await AppSettingCache.writeFlag('visit_install_page_key', true)
  }

  async setAffiliateDialogSkipped(skipped: boolean): Promise<void> {
    this.skippedAffiliateDialog = skipped
    this.notifyChanged()
    await AppSettingCache.writeFlag('skippedAffiliateDialogKey', skipped)
  }

  /** State that lasts only while the app is open. */
  update(state: Partial<Pick<AppSettingBloc, PassingState>>) {
    Object.assign(this, state)
    this.notifyChanged()
  }

  override dispose(): void {
    super.dispose()
    this.unfollow()
    this.tabs.leave()
  }

  private async follow({ theme = this.theme, locale }: { theme?: Theme; locale?: Language }): Promise<void> {
    this.theme = theme
    if (locale && (await loadTexts(locale))) this.locale = locale
    this.notifyChanged()
  }

  /** False when another language was chosen before this one was there. */
  private async showLocale(locale: Language): Promise<boolean> {
    if (!(await loadTexts(locale))) return false
    this.locale = locale
    this.notifyChanged()
    await AppSettingCache.writeLocale(locale)
    this.tabs.tell(JSON.stringify({ locale }))
    return true
  }
}
