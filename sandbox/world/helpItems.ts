/*
 * Holds the help texts in both languages, one list for the app and one for the word box, each item
 * with a video to play. The videos are looked up by title while the module loads, so a title that
 * no video has stops the import with an error instead of leaving an item without one.
 */
import { type Video, videos } from './catalogue.ts'
import { called } from './find.ts'
import type { Texts } from './texts.ts'

export interface HelpItem {
  readonly title: Texts
  readonly description: Texts
  /** Plays without subtitles: there are no words to tap. */
  readonly video: Video
}

/**
 * The title must match the English one exactly, capitals included. Renaming a video means changing
 * it here too.
 */
const lesson = (english: string): Video => called(english, videos)

export const appHelp: readonly HelpItem[] = [
  {
    title: { en: 'Tap a word', fa: 'روی واژه بزنید' },
    description: {
      en: 'In films and series, a tap on any word of the subtitles shows what it means.',
      fa: 'در فیلم‌ها و سریال‌ها روی هر واژهٔ زیرنویس بزنید تا معنایش را ببینید.',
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

/**
 * The days named in these texts are plain words that nothing here computes. If the intervals of
 * the box change, both languages have to be rewritten by hand.
 */
export const boxHelp: readonly HelpItem[] = [
  {
    title: { en: 'From the film into your box', fa: 'از فیلم به جعبه' },
    description: {
      en: 'A word that you have looked up in a film is one tap away from your box.',
      fa: 'واژه‌ای که در فیلم معنایش را دیده‌اید، با یک ضربهٔ دیگر به جعبه‌تان می‌رود.',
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
