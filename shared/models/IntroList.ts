import type { TextOf } from '../utils/texts.ts'
import { list, text } from './fields.ts'
import { type RecordOf, record } from './record.ts'

/** One slide of the intro, with a picture for each kind of screen. */
export const IntroEntity = record('IntroEntity', {
  title: text,
  description: text,
  image_mobile: text,
  image_tablet: text,
  image_desktop: text,
})
export type IntroEntity = RecordOf<typeof IntroEntity>

export const IntroList = record('IntroList', { items: list(IntroEntity).or([]) })
export type IntroList = RecordOf<typeof IntroList>

const slides = ['first', 'second', 'third'] as const

/** The slides that a new user sees. `host` serves the pictures. */
export const introItems = (
  translate: TextOf<`${(typeof slides)[number]}_intro_${'title' | 'description'}`>,
  host = '',
): readonly IntroEntity[] =>
  slides.map((nth, index) => {
    const picture = (screen: string) => `${host}/assets/intro/slides-2025/slide_${index + 1}_${screen}.png`
    return {
      title: translate(`${nth}_intro_title`),
      description: translate(`${nth}_intro_description`),
      image_mobile: picture('mobile'),
      image_tablet: picture('tablet'),
      image_desktop: picture('desktop'),
    }
  })
