/*
 * Lets the user tick the weekdays for reminders, starting from those the account holds. Changes
 * stay in the page until the save button is pressed. With at least one day ticked they are saved;
 * with none, the user is asked whether reminders shall end altogether.
 */
import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { longNameKey, WeekDay } from 'shared/models/NotificationSetting.ts'
import { ElevatedButtonTavikComponent } from '../../components/Buttons/ElevatedButtonTavikComponent.tsx'
import { useSave } from '../../components/Pages/useSave.ts'
import { CategoryCheckbox } from '../../components/Selection/CategoryCheckbox.tsx'
import { askForNotifications } from '../../components/Sheets/askForNotifications.tsx'
import styles from './ControlCenter.module.css'
import { ReminderSettingsPage } from './ReminderSettingsPage.tsx'
import { useEndOfReminders } from './useEndOfReminders.tsx'

/** The days on which the user is reminded. */
export default function NotificationRepeatOnPage() {
  const text = useText()
  const { controlCenter } = locator()
  const held = useBloc(controlCenter, ({ settings }) => settings?.repeated_on) ?? []
  // Undefined means untouched, so the held days show through. An empty list is a real choice and
  // must not be confused with it.
  const [chosen, setChosen] = useState<readonly WeekDay[]>()
  const days = chosen ?? held
  const endReminders = useEndOfReminders()
  // Saving days also switches reminders on, so an account that had them off is reminded again.
  const { isSaving, save } = useSave(() =>
    controlCenter.saveSettings({ reminder: true, repeated_on: days }, { waits: true }),
  )

  // The promise of save or of the question is handed to the button. An empty list is never saved
  // as such.
  const confirm = async () => {
    if (days.length) {
      void askForNotifications()
      return save()
    }
    // If the user stays, the ticks go back to the held days instead of remaining empty.
    await endReminders()
    setChosen(undefined)
  }
  // Comparing lengths is enough as long as no day is listed twice; a day is added only when its
  // box was off. Pressing the last box while all are ticked clears them.
  const isEveryDay = days.length === WeekDay.members.length
  return (
    <ReminderSettingsPage title="notification_repeat_on" heading="repeat_on" description="repeat_on_desc">
      <div className={styles.days}>
        {WeekDay.members.map(day => (
          <CategoryCheckbox
            key={day}
            isChecked={days.includes(day)}
            onChanged={isOn => setChosen(isOn ? [...days, day] : days.filter(each => each !== day))}
            fillColor="var(--accent)"
            className={styles.day}
          >
            {text(longNameKey(day))}
          </CategoryCheckbox>
        ))}
        <CategoryCheckbox
          isChecked={isEveryDay}
          onChanged={() => setChosen(isEveryDay ? [] : WeekDay.members)}
          fillColor="var(--accent)"
          className={styles.day}
        >
          {text('everyday_long')}
        </CategoryCheckbox>
      </div>
      <div className={styles.save}>
        <ElevatedButtonTavikComponent label={text('save')} isLoading={isSaving} onPressed={confirm} />
        <p className={styles.hint}>{text('change_profile_desc')}</p>
      </div>
    </ReminderSettingsPage>
  )
}
