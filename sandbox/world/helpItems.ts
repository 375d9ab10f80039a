import { type Video, videos } from './catalogue.ts'
import { called } from './find.ts'
import type { Texts } from './texts.ts'

export interface HelpItem {
  readonly title: Texts
  readonly description: Texts
  /** What to try it with. */
  readonly video: Video
}

const lesson = (english: string): Video => called(english, videos)

export const appHelp: readonly HelpItem[] = [
  {
    title: { en: 'Tap a word', fa: 'روی واژه بزنید' },
    description: {
      en: 'Open this video and tap any word of the subtitles to read what it means.',
      fa: 'این ویدیو را باز کنید و روی هر واژهٔ زیرنویس بزنید تا معنایش را بخوانید.',
    },
    video: lesson('Weather words'),
  },
  {
    title: { en: 'Two subtitles at once', fa: 'دو زیرنویس با هم' },
    description: {
      en: 'Switch on English and Persian, and hide the one that you no longer need.',
      fa: 'انگلیسی و فارسی را با هم روشن کنید و هر کدام را که لازم ندارید پنهان کنید.',
    },
    video: lesson('Talking about a journey'),
  },
  {
    title: { en: 'Slow it down', fa: 'آهسته‌ترش کنید' },
    description: {
      en: 'Too fast? Choose a lower speed in the options of the player.',
      fa: 'تند است؟ در گزینه‌های پخش‌کننده سرعت کمتری انتخاب کنید.',
    },
    video: lesson('Explaining why'),
  },
]

export const boxHelp: readonly HelpItem[] = [
  {
    title: { en: 'From the film into your box', fa: 'از فیلم به جعبه' },
    description: {
      en: 'Tap a word of this video and put it into your box.',
      fa: 'روی یک واژهٔ این ویدیو بزنید و آن را در جعبه‌تان بگذارید.',
    },
    video: lesson('In the kitchen'),
  },
  {
    title: { en: 'Meet it again', fa: 'دوباره ببینیدش' },
    description: {
      en: 'Words come back after one, three, seven, ten and fourteen days. Hear some old friends here.',
      fa: 'واژه‌ها بعد از یک، سه، هفت، ده و چهارده روز برمی‌گردند. اینجا چند آشنای قدیمی را بشنوید.',
    },
    video: lesson('Asking for help'),
  },
]
