/*
 * Puts together the start page of the word boxes for one account. It collects the words of the
 * active boxes once and derives the exam button, the progress figures and the knowledge map from
 * them. Boxes are written by LearningJson and the guide's videos by MediaJson, both in the same
 * language. Section titles stay in both languages until the last step translates them, whereas
 * texts inside the items are translated where they are built.
 */
import type { LeitnerRootType } from 'shared/models/LeitnerRootSection.ts'
import type { Language } from 'shared/utils/texts.ts'
import type { Account } from '../accounts.ts'
import type { Box } from '../state/Box.ts'
import { headwordsOf, wordsOfTitle } from '../state/findWords.ts'
import { channels, films, series } from '../world/catalogue.ts'
import { appHelp, boxHelp } from '../world/helpItems.ts'
import { photosJson, photosNamed, pictureUrl } from '../world/pictures.ts'
import type { Texts } from '../world/texts.ts'
import { helpJson } from './helpJson.ts'
import { LearningJson } from './LearningJson.ts'
import { MediaJson } from './MediaJson.ts'

/**
 * Only the type is required, since some sections are mere markers for a place on the page.
 */
interface Section {
  readonly type: LeitnerRootType
  readonly title?: Texts
  readonly description?: Texts
  readonly images?: readonly string[]
  /**
   * The shape depends on the type: a list for most sections, an object for the progress and for
   * the user's own boxes.
   */
  readonly items?: unknown
}

/**
 * The exam button picks its text by key, so 'review' and 'learn' have to stay in here.
 */
const texts = {
  exam: { en: 'Ready for a few words?', fa: 'برای چند واژه آماده‌اید؟' },
  learn: { en: 'Start learning', fa: 'شروع یادگیری' },
  review: { en: 'Review now', fa: 'مرور کنید' },
  lastActivity: { en: 'Pick up where you left off', fa: 'از همان‌جا ادامه دهید' },
  stats: { en: 'Your progress', fa: 'پیشرفت شما' },
  myBoxes: { en: 'My boxes', fa: 'جعبه‌های من' },
  myBoxesText: {
    en: 'Every word that you collected, sorted your way.',
    fa: 'هر واژه‌ای که جمع کرده‌اید، همان‌طور که خودتان چیده‌اید.',
  },
  bank: { en: 'Ready-made boxes', fa: 'جعبه‌های آماده' },
  guide: { en: 'How to start', fa: 'از کجا شروع کنم؟' },
  concept: { en: 'What is a Leitner box?', fa: 'جعبهٔ لایتنر چیست؟' },
  conceptText: {
    en: 'Five compartments, a few minutes a day, and words that stay.',
    fa: 'پنج خانه، روزی چند دقیقه، و واژه‌هایی که می‌مانند.',
  },
  titles: { en: 'Learn with what you watch', fa: 'با آنچه می‌بینید یاد بگیرید' },
  allWords: { en: 'All your words', fa: 'همهٔ واژه‌هایتان' },
  map: { en: 'Your knowledge map', fa: 'نقشهٔ دانش شما' },
  popular: { en: 'Popular boxes', fa: 'جعبه‌های پرطرفدار' },
  /** The app knows by these very titles where new boxes are made. */
  own: { en: 'My Leitners', fa: 'جعبه لغتهای من' },
} satisfies Record<string, Texts>

/**
 * Read by position: the name of the picture, then the title, then the text.
 */
const concepts: readonly (readonly [picture: string, title: Texts, text: Texts])[] = [
  [
    'box-school',
    { en: 'Every word starts at the front', fa: 'هر واژه از خانهٔ اول شروع می‌کند' },
    { en: 'New words are asked first.', fa: 'اول از واژه‌های تازه می‌پرسیم.' },
  ],
  [
    'box-time',
    { en: 'Right answers buy time', fa: 'پاسخ درست وقت می‌خرد' },
    {
      en: 'A word that you know rests for 1, 3, 7, 10 and then 14 days.',
      fa: 'واژه‌ای که بلدید ۱، ۳، ۷، ۱۰ و بعد ۱۴ روز استراحت می‌کند.',
    },
  ],
  [
    'box-feelings',
    { en: 'Mistakes are welcome', fa: 'اشتباه اشکالی ندارد' },
    {
      en: 'A forgotten word comes back at once, and then after 3 days.',
      fa: 'واژه‌ای که فراموش شده فوری برمی‌گردد، و بار بعد پس از ۳ روز.',
    },
  ],
]

/**
 * Built once at load. The first picture goes with the exam, and all three appear in the sections
 * for review time and for the bank's button.
 */
const cards = ['travel', 'food', 'nature'].map(name => pictureUrl(`box-${name}`))

/** The sections of the start page of the boxes, in their order. */
export function rootSections(account: Account, language: Language) {
  const { learning } = account
  const { knowledge } = learning
  const write = new LearningJson(learning, language)
  // Words are strung together box by box without removing doubles, so one that is in two active
  // boxes would count twice in the figures below.
  const words = learning.active.flatMap(box => box.words)
  // A single due word is enough to turn the exam on and its button from learning to reviewing.
  const hasDue = words.some(knowledge.isDue)

  // The slider also shows the size of a box, which is added here to the usual fields.
  const sliderBox = (box: Box) => ({ ...write.box(box), words_count: box.words.length })
  // Counts the boxes with at least one word that passes, and the words that pass. With 3 known
  // words in one active box and none in another, that makes 1 box and 3 words.
  const status = (test: typeof knowledge.isKnown) => ({
    leitners_count: learning.active.filter(box => box.words.some(test)).length,
    words_count: words.filter(test).length,
  })
  // At most three films, two series and one channel, in the order of the catalogue. A shorter
  // catalogue simply gives fewer.
  const startLearning = [...films.slice(0, 3), ...series.slice(0, 2), ...channels.slice(0, 1)].map(title => {
    // Each find is a pair that begins with its box, which is what the counting per box relies on.
    const found = wordsOfTitle(learning, title.kind, title.id)
    // A marking box without any finds is still listed, with a count of 0. The color is sent as
    // text.
    return {
      type: title.kind,
      id: title.id,
      title: title.title[language],
      photos: photosJson(photosNamed(title.picture)),
      total_vocabs: headwordsOf(title.kind, title.id).size,
      total_vocabs_per_leitner: learning.markingBoxes.map(([{ id }, color]) => ({
        id,
        color: String(color),
        count: found.filter(([box]) => box.id === id).length,
      })),
    }
  })

  // Active boxes and the user's boxes are separate selections: progress and the map go by the
  // active ones, the totals in my_leitner by all of type 'user'. The types my_leitner and
  // my_leitners are different sections; the first carries the boxes, the second just a title and a
  // description.
  const sections: readonly Section[] = [
    {
      type: 'exam',
      title: texts.exam,
      items: [
        {
          has_exam: hasDue,
          exam_type: 'leitner',
          button_text: texts[hasDue ? 'review' : 'learn'][language],
          image_url: cards[0],
        },
      ],
    },
    {
      type: 'learning_stats',
      title: texts.stats,
      items: { learned_words: status(knowledge.isKnown), difficult_words: status(knowledge.isDifficult) },
    },
    { type: 'leitner_last_activity', title: texts.lastActivity, items: learning.recent.map(write.box) },
    { type: 'review_time', images: cards, items: [] },
    { type: 'daily_check_in', items: [] },
    {
      type: 'my_leitner',
      title: texts.myBoxes,
      items: {
        total_leitners_count: learning.boxesOf('user').length,
        total_words_count: learning.boxesOf('user').flatMap(box => box.words).length,
        leitners: learning.boxesOf('user').map(sliderBox),
      },
    },
    { type: 'leitner_bank', title: texts.bank, items: learning.boxesOf('admin').map(sliderBox) },
    { type: 'leitner_bank_button', images: cards },
    {
      type: 'how_to_start',
      title: texts.guide,
      items: helpJson([...appHelp.slice(0, 2), ...boxHelp], new MediaJson(account, language)),
    },
    { type: 'start_learning', title: texts.titles, items: startLearning },
    {
      type: 'leitner_concept',
      title: texts.concept,
      description: texts.conceptText,
      items: concepts.map(([picture, title, text]) => ({
        title: title[language],
        description: text[language],
        photos: photosJson(photosNamed(picture)),
      })),
    },
    { type: 'my_leitners', title: texts.myBoxes, description: texts.myBoxesText },
    {
      type: 'all_words',
      title: texts.allWords,
      items: [
        { type: 'knowledge_map', title: texts.map[language], items: knowledge.counts(words) },
        {
          type: 'leitners',
          title: texts.popular[language],
          items: learning.boxesOf('admin').slice(0, 4).map(write.box),
        },
        { type: 'leitners', title: texts.own[language], items: learning.boxesOf('user').map(write.box) },
      ],
    },
    { type: 'review_stats' },
    { type: 'achievements' },
    { type: 'none' },
  ]
  // Takes the two bilingual texts out and puts back the one language that was asked for. Where a
  // section has none, the value is undefined and disappears from the JSON.
  return sections.map(({ title, description, ...section }) => ({
    ...section,
    title: title?.[language],
    description: description?.[language],
  }))
}
