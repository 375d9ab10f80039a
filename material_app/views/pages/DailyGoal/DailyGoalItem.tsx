/*
 * Draws one daily goal as a radio row with its picture, its name and its minutes per day. The row
 * holds no state: it gives its goal to RadioRow as the value, and the group around it says which
 * goal is chosen and hears about a change.
 */
import casual from 'material_app/assets/Images/img_casual_goal.svg'
import fast from 'material_app/assets/Images/img_fast_goal.svg'
import intense from 'material_app/assets/Images/img_intense_goal.svg'
import regular from 'material_app/assets/Images/img_regular_goal.svg'
import serious from 'material_app/assets/Images/img_serious_goal.svg'
import { useText } from 'material_app/utils/texts.ts'
import { minutesForGoal, type ReminderGoal } from 'shared/models/NotificationSetting.ts'
import { RadioRow } from '../../components/Selection/RadioRow.tsx'
import styles from './DailyGoalItem.module.css'

/**
 * Keyed by ReminderGoal, so a goal added to the model does not compile until it has a picture
 * here.
 */
const pictures: Readonly<Record<ReminderGoal, string>> = { fast, casual, regular, serious, intense }

/** One goal to choose from. */
export function DailyGoalItem({ goal }: { goal: ReminderGoal }) {
  const text = useText()
  return (
    <RadioRow value={goal} className={styles.row}>
      <img src={pictures[goal]} alt="" className={styles.picture} />
      <span className={styles.name}>{text(goal)}</span>
      <span className={styles.minutes}>{text('minutes_per_day', { count: minutesForGoal[goal] })}</span>
    </RadioRow>
  )
}
