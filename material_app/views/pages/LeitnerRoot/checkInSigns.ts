/*
 * A fixed table that gives each check-in status its icon, colour, wording and picture. The Record
 * type demands an entry for every status, so a new status does not compile until it has a sign
 * here. The order of the entries matters to the legend, and 'none' is the one status without a
 * place in it.
 */
import completed from 'material_app/assets/Images/img_daily_tooltip_completed.svg'
import missed from 'material_app/assets/Images/img_daily_tooltip_missed.svg'
import progress from 'material_app/assets/Images/img_daily_tooltip_progress.svg'
import semiCompleted from 'material_app/assets/Images/img_daily_tooltip_semi_completed.svg'
import upcoming from 'material_app/assets/Images/img_daily_tooltip_upcoming.svg'
import type { IconName } from 'material_app/assets/icons.ts'
import type { TextKey } from 'material_app/utils/texts.ts'
import type { DailyCheckInStatus } from 'shared/models/DailyCheckInItem.ts'

/**
 * Text and legend are separate because they can differ: an ignored day says 'no_words_to_review'
 * but is explained as 'review_ignored'.
 */
interface Sign {
  /**
   * Does not identify a status alone: 'ignored' and 'none' share an icon and differ in colour.
   */
  readonly icon: IconName
  /**
   * A reference to a CSS variable, so it works only where CSS is read. 'completed' and
   * 'semi_completed' share one, and the icon tells them apart.
   */
  readonly color: string
  /** What is said of the day. */
  readonly text: TextKey
  /**
   * Five pictures serve seven statuses: 'ignored' borrows that of 'missed', and 'none' that of
   * 'in_progress'.
   */
  readonly picture: string
  /** Under the calendar, where it is explained. */
  readonly legend?: TextKey
}

/** In the order of the legend. */
export const checkInSigns: Readonly<Record<DailyCheckInStatus, Sign>> = {
  completed: {
    icon: 'ic_reminder_reviewed',
    color: 'var(--day-done)',
    text: 'reviewed',
    picture: completed,
    legend: 'reviewed',
  },
  semi_completed: {
    icon: 'ic_reminder_semi_completed',
    color: 'var(--day-done)',
    text: 'review_semi_completed',
    picture: semiCompleted,
    legend: 'review_semi_completed',
  },
  in_progress: {
    icon: 'ic_reminder_in_progress',
    color: 'var(--day-begun)',
    text: 'review_in_progress',
    picture: progress,
    legend: 'review_in_progress',
  },
  upcoming: {
    icon: 'ic_reminder_upcoming',
    color: 'var(--hint)',
    text: 'review_upcoming',
    picture: upcoming,
    legend: 'review_upcoming',
  },
  missed: {
    icon: 'ic_reminder_missed',
    color: 'var(--day-missed)',
    text: 'missed',
    picture: missed,
    legend: 'missed',
  },
  ignored: {
    icon: 'ic_reminder_no_words',
    color: 'var(--hint)',
    text: 'no_words_to_review',
    picture: missed,
    legend: 'review_ignored',
  },
  none: {
    icon: 'ic_reminder_no_words',
    color: 'var(--day-empty)',
    text: 'not_complete_review',
    picture: progress,
  },
}
