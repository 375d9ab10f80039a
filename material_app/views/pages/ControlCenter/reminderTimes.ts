import type { Language } from 'shared/utils/texts.ts'

/** A time of the day, in minutes since midnight. */
export type DayTime = number

const day = 24 * 60

export const timeAt = (hour: number, minute: number): DayTime => hour * 60 + minute

/** The moments of a day at which a reminder fits, with the time that is suggested for each. */
export const reminderConfigs = {
  just_woke_up: timeAt(7, 50),
  around_breakfast: timeAt(8, 30),
  way_to_work_or_school: timeAt(9, 0),
  around_lunch: timeAt(13, 0),
  way_back_home: timeAt(17, 30),
  in_bed: timeAt(22, 0),
} as const

export type ReminderMoment = keyof typeof reminderConfigs
export const reminderMoments = Object.keys(reminderConfigs) as readonly ReminderMoment[]

export function parseReminderTime(text = ''): DayTime | undefined {
  const [, hour, minute] = /^(\d{1,2}):(\d{1,2})/.exec(text) ?? []
  const time = timeAt(Number(hour), Number(minute))
  return time < day ? time : undefined
}

export const formatReminderTime = (time: DayTime): string =>
  [Math.floor(time / 60), time % 60].map(part => String(part).padStart(2, '0')).join(':')

/** The account keeps the time alone. After midnight one is in bed. */
export function momentOf(time: DayTime): ReminderMoment {
  const distance = (moment: ReminderMoment) => {
    const apart = Math.abs(reminderConfigs[moment] - time)
    return Math.min(apart, day - apart)
  }
  return reminderMoments.reduce((nearest, moment) => (distance(moment) < distance(nearest) ? moment : nearest))
}

/** As the language writes it; in 24 hours also where only the device does so. */
export function timeLabel(time: DayTime, language: Language): string {
  const { hour12 } = new Intl.DateTimeFormat(undefined, { hour: 'numeric' }).resolvedOptions()
  const date = new Date(2000, 0, 1, 0, time)
  return date.toLocaleTimeString(language, {
    hour: 'numeric',
    minute: '2-digit',
    ...(hour12 === false && { hourCycle: 'h23' }),
  })
}
