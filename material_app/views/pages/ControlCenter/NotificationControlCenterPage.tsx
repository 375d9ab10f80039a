/*
 * Offers a main switch over all kinds of notification, one for events, and one for three
 * subscriptions that also have a switch each. The page keeps no values of its own: it reads them
 * from the control centre's settings and sends each change back as a partial model. A switch that
 * covers several kinds is on as soon as one of them is.
 */
import { locator } from 'material_app/start/locator.ts'
import { useEffect } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { type NotificationSettingModel, usualReminderTime } from 'shared/models/NotificationSetting.ts'
import { pushService } from 'shared/platform/pushService.ts'
import { ColumnPage } from '../../components/Pages/ColumnPage.tsx'
import { SwitchItemTile } from '../../components/Selection/SwitchItemTile.tsx'
import { askForNotifications } from '../../components/Sheets/askForNotifications.tsx'
import { RowFrame } from '../../components/Tiles/RowFrame.tsx'
import { BlockedNotifications } from './BlockedNotifications.tsx'
import styles from './ControlCenter.module.css'
import { SettingsToCome } from './SettingsToCome.tsx'

type Switch = 'event_base' | 'reminder' | 'channel_subscribe' | 'series_subscribe' | 'movie_subscribe'

const subscriptions = ['channel_subscribe', 'series_subscribe', 'movie_subscribe'] as const
/**
 * The reminder has no tile here but counts for the main switch, which therefore stays on when
 * reminders are the only thing left on.
 */
const all = ['event_base', 'reminder', ...subscriptions] as const

/**
 * Puts the same value under each name: the series and movie names with false give {
 * series_subscribe: false, movie_subscribe: false }.
 */
const switched = (names: readonly Switch[], isOn: boolean): Partial<NotificationSettingModel> =>
  Object.fromEntries(names.map(name => [name, isOn]))

/** What the user wants to be told of. Each switch counts at once. */
export default function NotificationControlCenterPage() {
  const { controlCenter } = locator()
  const settings = useBloc(controlCenter, ({ settings }) => settings)
  // Settings that are not there yet read as off.
  const isOn = (names: readonly Switch[]) => names.some(name => settings?.[name])
  const wantsAny = isOn(all)
  // Depends on the boolean, not on the settings: it runs on mount and when the page goes between
  // nothing on and something on, but not when a second switch joins the first. Without
  // userActivation in the browser, nothing is asked.
  useEffect(() => {
    // Not right after a reload: browsers want a tap first.
    if (wantsAny && pushService.isUndecided() && navigator.userActivation?.hasBeenActive) void askForNotifications()
  }, [wantsAny])

  // Asking is not awaited, so saving starts whatever the user will answer. The extra fields are
  // spread last and would win over a switch of the same name.
  const change = (names: readonly Switch[], isOn: boolean, more?: Partial<NotificationSettingModel>) => {
    if (isOn) void askForNotifications()
    void controlCenter.saveSettings({ ...switched(names, isOn), ...more })
  }

  /** Reminders begin anew. The daily goal stays: exams take their time from it. */
  const changeAll = (isOn: boolean) =>
    change(all, isOn, {
      reminder_notification: isOn,
      repeated_on: [],
      reminder_time: usualReminderTime,
      intensity: 'minimal',
    })
  // With one of three subscriptions on, the group's value is true, so a tap on it sends false for
  // all three. Once nothing is on, these tiles are disabled and the main switch is the way back.
  const tile = (...names: readonly Switch[]) => ({
    value: isOn(names),
    // The parameter hides the function of the same name inside this arrow only.
    onChanged: (isOn: boolean) => change(names, isOn),
    enabled: isOn(all),
  })
  return (
    <ColumnPage title="notification">
      <BlockedNotifications />
      <SettingsToCome>
        <RowFrame>
          <div className={styles.switches}>
            <SwitchItemTile title="notification" value={isOn(all)} onChanged={changeAll} className={styles.main} />
            <SwitchItemTile
              {...tile('event_base')}
              title="event_based_notification"
              subtitle="event_based_notification_desc"
              scale={0.9}
            />
            <SwitchItemTile
              {...tile(...subscriptions)}
              title="subscription_notifications"
              subtitle="subscription_notifications_desc"
              scale={0.9}
            />
            <div className={styles.parts}>
              <SwitchItemTile {...tile('channel_subscribe')} title="channel_subscription" scale={0.8} />
              <SwitchItemTile {...tile('series_subscribe')} title="series_updates" scale={0.8} />
              <SwitchItemTile {...tile('movie_subscribe')} title="movie_publications" scale={0.8} />
            </div>
          </div>
        </RowFrame>
      </SettingsToCome>
    </ColumnPage>
  )
}
