import book from 'material_app/assets/Images/learn_new_words.svg'
import one from 'material_app/assets/Images/review_after_1day.svg'
import three from 'material_app/assets/Images/review_after_3day.svg'
import seven from 'material_app/assets/Images/review_after_7day.svg'
import ten from 'material_app/assets/Images/review_after_10day.svg'
import fourteen from 'material_app/assets/Images/review_after_14day.svg'
import type { translate } from 'material_app/utils/texts.ts'
import { restingDays } from 'shared/models/Exam.ts'

/** One for each level of the schedule: new words, and then those that rest for some days. */
export const stepPictures: readonly string[] = [book, one, three, seven, ten, fourteen]

export function titleOfStep(step: number, text: typeof translate): string {
  const days = restingDays[step]
  return days ? text('review_after_days', { days, count: days }) : text('learn_new_words')
}
