import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { moment } from 'shared/blocs/bloc/moment.ts'
import type { Trouble } from 'shared/blocs/bloc/Outcome.ts'
import { SharedRecords } from 'shared/blocs/bloc/SharedRecords.ts'
import { dailyGoalMinutes, NotificationSettingModel } from 'shared/models/NotificationSetting.ts'
import { joinTabs } from 'shared/platform/tabs.ts'
import { AppSettingCache } from 'shared/resources/cacheProvider/AppSettingCache.ts'
import { ExamTimeCache } from 'shared/resources/cacheProvider/ExamTimeCache.ts'
import { PostHogAnalyticsEventRepository } from '../../repositories/PostHogAnalyticsEventRepository.ts'

/** There is one record, and the backend takes it only as a whole. */
const key = 'settings'
const unread = {} as NotificationSettingModel

/** Of an account that has never saved any, the backend may have nothing to say. */
const untouched = NotificationSettingModel.create({
  event_base: true,
  reminder: true,
  channel_subscribe: true,
  series_subscribe: true,
  movie_subscribe: true,
})

/** Of what the account wants to be reminded, and its daily goal. */
export class NotificationControlCenterBloc extends SharedRecords<NotificationSettingModel> {
  /** Why there are no settings. */
  trouble: Trouble | undefined
  private rememberedMinutes: number | undefined
  /** The next change here sends the whole record, and would take back what another tab has changed. */
  private readonly tabs = joinTabs('notificationSettings', message => {
    const changes = JSON.parse(message)
    // A change of ours on its way holds the old record, and undoes the other tab's: so that one is sent again.
    if (this.isChanging(key)) void this.saveSettings(changes)
    else if (this.settings) this.note(key, changes, moment(), false)
  })

  /** Nothing until the account has answered for the first time. */
  get settings(): NotificationSettingModel | undefined {
    const settings = this.latest(key, unread)
    return settings === unread ? undefined : settings
  }

  /** Known from the last time before the account has answered. */
  get dailyGoalMinutes(): number | undefined {
    return this.settings ? dailyGoalMinutes(this.settings) : this.rememberedMinutes
  }

  /**
   * Asks anew: other devices may have changed them. Gives what is known afterwards. Quiet: the user does not wait for it,
   * or has them before their eyes already.
   */
  async loadSettings({
    quiet = this.settings !== undefined,
    waits = !quiet,
  }: {
    quiet?: boolean
    waits?: boolean
  } = {}): Promise<NotificationSettingModel | undefined> {
    const question = Bloc.mainDataManager.getNotificationSettings()
    const answer = this.during('loading', this.read(key, question, { quiet, waits }))
    if (this.dailyGoalMinutes === undefined) await this.recall()
    const outcome = await answer
    if (outcome.kind === 'done') {
      if (outcome.data || !this.settings) this.note(key, outcome.data ?? untouched, outcome.askedAt)
      await this.remember()
    }
    if (outcome.kind !== 'cancelled') this.trouble = outcome.kind === 'done' ? undefined : outcome
    this.notifyChanged()
    return this.settings
  }

  /** For a page that shows them, or why they did not come. */
  showSettings(): void {
    void this.loadSettings({ quiet: true, waits: !this.settings })
  }

  /** False: the account has kept what it had, and the user knows why. With `waits`, it shows once it is confirmed. */
  async saveSettings(changes: Partial<NotificationSettingModel>, { waits = false } = {}): Promise<boolean> {
    if (!this.settings && !(await this.loadSettings())) return false
    const isTaken = await this.changeByCall(key, {
      to: changes,
      waits,
      restsOn: 'everything',
      call: confirmed =>
        Bloc.mainDataManager.updateNotificationSettings({ ...(confirmed as NotificationSettingModel), ...changes }),
      readAgain: async trouble => {
        const question = Bloc.mainDataManager.getNotificationSettings()
        // Before the change its user can try again. After it they have been asked already.
        const outcome = await this.read('again', question, { quiet: true, waits: waits && !trouble })
        if (outcome.kind === 'failed') throw outcome.failure
        // Without data, they are as they were told last.
        return outcome.kind === 'done' ? (outcome.data ?? {}) : undefined
      },
    })
    const { settings } = this
    // Compared by content: settings that were read again hold other list objects.
    const isSaved =
      isTaken || (settings !== undefined && NotificationSettingModel.equals(settings, { ...settings, ...changes }))
    if (isSaved) this.tabs.tell(JSON.stringify(changes))
    if (isSaved && changes.daily_goal) await this.beginGoal(changes.daily_goal)
    return isSaved
  }

  override clear(): void {
    this.stopReading(key)
    this.trouble = undefined
    this.rememberedMinutes = undefined
    void AppSettingCache.delete('daily_goal_minutes')
    super.clear()
  }

  override dispose(): void {
    super.dispose()
    this.tabs.leave()
  }

  /** A new goal begins with its full time: what was left of today belonged to the old one. */
  private async beginGoal(daily_goal: string): Promise<void> {
    PostHogAnalyticsEventRepository.logEvent('UserSetDailyGoal', { daily_goal })
    await Promise.all([this.remember(), ExamTimeCache.clear()])
  }

  private async recall(): Promise<void> {
    const minutes = Number(await AppSettingCache.readText('daily_goal_minutes'))
    if (!Number.isInteger(minutes) || minutes <= 0) return
    this.rememberedMinutes = minutes
    this.notifyChanged()
  }

  private async remember(): Promise<void> {
    if (!this.settings) return
    const daily_goal_minutes = String(dailyGoalMinutes(this.settings))
    const before = await AppSettingCache.readText('daily_goal_minutes')
    // Another device has set a new goal.
    if (before && before !== daily_goal_minutes) await ExamTimeCache.clear()
    await AppSettingCache.putValues({ daily_goal_minutes })
  }
}
