/*
 * Lets the user choose a daily goal and save it to the account. The goal shown is the one just
 * tapped or else the one the account holds. Saving sends it, and only after success are its
 * minutes set as the page's result, so an opener never receives a goal that was refused.
 */
import { usePage } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { minutesForGoal, ReminderGoal } from 'shared/models/NotificationSetting.ts'
import { ElevatedButtonTavikComponent } from '../../components/Buttons/ElevatedButtonTavikComponent.tsx'
import { LoadingWidget } from '../../components/Loading/LoadingWidget.tsx'
import { ColumnPage } from '../../components/Pages/ColumnPage.tsx'
import { useSave } from '../../components/Pages/useSave.ts'
import { RadioTileGroup } from '../../components/Selection/RadioTileGroup.tsx'
import { DailyGoalItem } from './DailyGoalItem.tsx'
import styles from './NotificationDailyGoalPage.module.css'

/** How long the user wants to learn each day. Leaves the minutes to its opener once they are saved. */
export default function NotificationDailyGoalPage() {
  const text = useText()
  const { setResult } = usePage()
  const { controlCenter } = locator()
  // The loading sign appears only while nothing is held yet. With a goal already there, a reload
  // leaves the form in place; if loading ends without one, the form shows no chosen row and the
  // button is disabled.
  const [held, isLoading] = useBloc(controlCenter, ({ settings, loading }) => [settings?.daily_goal, loading] as const)
  // Kept apart from the held goal, so a tap changes nothing in the account before saving.
  const [chosen, setChosen] = useState<ReminderGoal>()
  const goal = chosen ?? held
  const { isSaving, save } = useSave(async () => {
    // Without a goal nothing is sent and the answer is false. As goal is a constant, the check
    // made here also covers the lookup of its minutes below.
    const isSaved = goal !== undefined && (await controlCenter.saveSettings({ daily_goal: goal }, { waits: true }))
    // The opener gets a number of minutes, not the name of the goal. It has to be set before this
    // callback ends, since useSave takes over from there.
    if (isSaved) setResult(minutesForGoal[goal])
    return isSaved
  })
  return (
    <ColumnPage title="notification_daily_goal">
      {!held && isLoading ? (
        <div className={styles.loading}>
          <LoadingWidget />
        </div>
      ) : (
        <div className={styles.page}>
          <p className={styles.description}>{text('notification_daily_goal_desc')}</p>
          <RadioTileGroup<ReminderGoal>
            label={text('notification_daily_goal')}
            groupValue={goal}
            onChanged={setChosen}
            className={styles.goals}
          >
            {ReminderGoal.members.map(member => (
              <DailyGoalItem key={member} goal={member} />
            ))}
          </RadioTileGroup>
          <ElevatedButtonTavikComponent
            label={text('save')}
            enabled={goal !== undefined}
            isLoading={isSaving}
            onPressed={save}
          />
          <p className={styles.hint}>{text('change_profile_desc')}</p>
        </div>
      )}
    </ColumnPage>
  )
}
