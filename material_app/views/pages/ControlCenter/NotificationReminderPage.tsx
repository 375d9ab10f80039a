/*
 * Lists the six moments of a day and lets the user attach one reminder time to one of them. The
 * time held by the account is parsed and shown in a single row; a tap on any row opens the wheel
 * of times, whose answer goes through save. The chosen row is marked before the account has
 * answered and falls back to the last confirmed one if saving fails. The account stores a time but
 * no moment, so the choice of a row lives only as long as this page, and without one the nearest
 * moment is worked out.
 */
import around_breakfast from 'material_app/assets/Images/img_around_breakfast.svg'
import around_lunch from 'material_app/assets/Images/img_around_lunchtime.svg'
import in_bed from 'material_app/assets/Images/img_in_bed.svg'
import just_woke_up from 'material_app/assets/Images/img_just_woke_up.svg'
import way_back_home from 'material_app/assets/Images/img_way_back_home.svg'
import way_to_work_or_school from 'material_app/assets/Images/img_way_to_work_or_school.svg'
import { locator } from 'material_app/start/locator.ts'
import { useLanguage, useText } from 'material_app/utils/texts.ts'
import { useRef, useState } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { usualReminderTime } from 'shared/models/NotificationSetting.ts'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { askForNotifications } from '../../components/Sheets/askForNotifications.tsx'
import { showAdaptiveDialog } from '../../components/Sheets/showAdaptiveDialog.ts'
import styles from './ControlCenter.module.css'
import { ReminderSettingsPage } from './ReminderSettingsPage.tsx'
import { ReminderTimePicker } from './ReminderTimePicker.tsx'
import {
  type DayTime,
  formatReminderTime,
  momentOf,
  parseReminderTime,
  type ReminderMoment,
  reminderConfigs,
  reminderMoments,
  timeLabel,
} from './reminderTimes.ts'

/**
 * The imports carry the names of the moments, so the shorthand works, and a moment without a
 * picture does not compile.
 */
const pictures: Readonly<Record<ReminderMoment, string>> = {
  just_woke_up,
  around_breakfast,
  way_to_work_or_school,
  around_lunch,
  way_back_home,
  in_bed,
}

/** When the user is reminded each day. */
export default function NotificationReminderPage() {
  const text = useText()
  const language = useLanguage()
  const { controlCenter } = locator()
  // The account keeps the time of reminders that are switched off.
  const held = useBloc(controlCenter, ({ settings }) => (settings?.reminder ? settings.reminder_time : undefined))
  // With reminders off, or settings not read yet, held is undefined; it is parsed like an empty
  // text, gives no time, and no row shows one.
  const time = parseReminderTime(held)
  // The account does not know for which moment a time was meant.
  const [chosen, setChosen] = useState<ReminderMoment>()
  // A ref, so that a save begun in an earlier render still finds the newest confirmed moment when
  // it fails.
  const confirmed = useRef<ReminderMoment>(undefined)

  const save = async (moment: ReminderMoment, time: DayTime | undefined) => {
    if (time !== undefined) void askForNotifications()
    // A removed time belongs to no moment, so the next time is again placed by its distance.
    const next = time === undefined ? undefined : moment
    setChosen(next)
    // Removing does not switch reminders off: the usual time is sent, and spreading false below
    // adds no reminder key. A chosen time does switch them on.
    const reminder_time = time === undefined ? usualReminderTime : formatReminderTime(time)
    const isWanted = time !== undefined && { reminder: true }
    if (await controlCenter.saveSettings({ reminder_time, ...isWanted })) confirmed.current = next
    else setChosen(confirmed.current)
  }
  // Rows other than the marked one pass no current time, so their wheel starts at the suggested
  // time and offers nothing to remove.
  const pick = (moment: ReminderMoment, current: DayTime | undefined) =>
    showAdaptiveDialog(() => (
      <ReminderTimePicker
        title={text(moment)}
        // The usual time can't be removed: accounts without another one have it.
        currentTime={current === parseReminderTime(usualReminderTime) ? undefined : current}
        defaultTime={current ?? reminderConfigs[moment]}
        onChosen={time => void save(moment, time)}
      />
    ))
  return (
    <ReminderSettingsPage
      title="notification_reminder"
      heading="notification_reminder_title"
      description="notification_reminder_desc"
    >
      <div className={styles.moments}>
        {reminderMoments.map(moment => {
          // The user's choice goes before the guess. With 12:00 held and nothing chosen,
          // around_lunch is 60 minutes away and way_to_work_or_school 180, so the lunch row shows
          // it; had the user just set 12:00 for in_bed, that row would.
          const own = time !== undefined && moment === (chosen ?? momentOf(time)) ? time : undefined
          return (
            <TapTavikComponent
              key={moment}
              onTap={() => void pick(moment, own)}
              borderRadius={12}
              className={styles.moment}
            >
              <img src={pictures[moment]} alt="" />
              <span className={styles.momentTexts}>
                <span className={styles.momentTitle}>{text(moment)}</span>
                {own !== undefined && <time className={styles.momentTime}>{timeLabel(own, language)}</time>}
              </span>
            </TapTavikComponent>
          )
        })}
      </div>
    </ReminderSettingsPage>
  )
}
