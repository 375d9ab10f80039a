import book from 'material_app/assets/Images/learn_new_words.svg'
import one from 'material_app/assets/Images/review_after_1day.svg'
import three from 'material_app/assets/Images/review_after_3day.svg'
import seven from 'material_app/assets/Images/review_after_7day.svg'
import ten from 'material_app/assets/Images/review_after_10day.svg'
import fourteen from 'material_app/assets/Images/review_after_14day.svg'
import type { translate } from 'material_app/utils/texts.ts'

/** The levels of the schedule: new words, and then those that rest for so many days. */
export const reviewSteps: readonly { readonly days: number; readonly picture: string }[] = [
  { days: 0, picture: book },
  { days: 1, picture: one },
  { days: 3, picture: three },
  { days: 7, picture: seven },
  { days: 10, picture: ten },
  { days: 14, picture: fourteen },
]

export function titleOfStep(step: number, text: typeof translate): string {
  const days = reviewSteps[step]?.days
  return days ? text('review_after_days', { days, count: days }) : text('learn_new_words')
}
