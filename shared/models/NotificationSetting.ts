import { enumeration, flag, list, type MemberOf, text } from './fields.ts'
import { type RecordOf, record } from './record.ts'

export const ReminderGoal = enumeration('ReminderGoal', ['fast', 'casual', 'regular', 'serious', 'intense'])
export type ReminderGoal = MemberOf<typeof ReminderGoal>

export const WeekDay = enumeration('WeekDay', [
  'sunday',
  'monday',
  'tuesday',
  'wednesday',
  'thursday',
  'friday',
  'saturday',
])
export type WeekDay = MemberOf<typeof WeekDay>

/** The key of the day's full name. */
export const longNameKey = (day: WeekDay) => `${day}_long` as const

/** A member is the key of its own text. */
export const IntensityType = enumeration('IntensityType', ['minimal', 'normal', 'maximum'])
export type IntensityType = MemberOf<typeof IntensityType>

const weekDay = WeekDay.readBy(found => WeekDay.fromText(text.codec.read(found)) ?? 'sunday')

/** An account always has a time: this one, if no other was chosen. */
export const usualReminderTime = '12:00'

/** The settings of notifications and reminders. Written, it is the body that changes them. */
export const NotificationSettingModel = record(
  'NotificationSettingModel',
  {
    event_base: flag.required(),
    reminder: flag.required(),
    channel_subscribe: flag.required(),
    series_subscribe: flag.required(),
    movie_subscribe: flag.required(),
    reminder_notification: flag.or(false),
    daily_goal: ReminderGoal.or('fast'),
    repeated_on: list(weekDay).or([]),
    reminder_time: text.or(''),
    intensity: IntensityType.or('minimal'),
  },
  {
    write: ({ reminder_time }, json) => ({ ...json, reminder_time: reminder_time || usualReminderTime }),
    prints:
      'NotificationSettingModel(eventBase:event_base, reminder, channelSubscribe:channel_subscribe, seriesSubscribe:series_subscribe, movieSubscribe:movie_subscribe, reminderNotification:reminder_notification, dailyGoal:daily_goal, repeatedOn:repeated_on, reminderTime:reminder_time, intensity)',
  },
)
export type NotificationSettingModel = RecordOf<typeof NotificationSettingModel>

/** How long the user wants to learn each day. */
export const minutesForGoal: Readonly<Record<ReminderGoal, number>> = {
  fast: 3,
  casual: 5,
  regular: 10,
  serious: 15,
  intense: 20,
}

export const dailyGoalMinutes = ({ daily_goal }: NotificationSettingModel): number => minutesForGoal[daily_goal]
