/*
 * Builds one box of words for trying out exam questions, in two categories. The first has a word
 * for each question type and leaves the question itself open by naming just the type; the second
 * has words with a complete, unusual question of their own. Both lists are joined into rows, and
 * each row becomes a word whose id follows from its place, starting at 1401. Moving a row
 * therefore changes ids.
 */
import { ExamType } from 'shared/models/ExamQuestion.ts'
import type { Box, BoxWord, QuestionParts } from '../state/Box.ts'
import { photosNamed } from './pictures.ts'
import { wordFrom } from './wordFrom.ts'

/** A word for every type of question, with which an exam begins to ask about it. */
const words: Readonly<Record<ExamType, string>> = {
  fillInBlankTypeWord: 'apple',
  fillInBlankTypeImage: 'umbrella',
  fillInBlankTypeAudio: 'boat',
  fillInBlankTypeSentence: 'book',
  matchingWords: 'bread',
  matchingVisual: 'bus',
  imaginationCard: 'cake',
  quickRecallSentence: 'car',
  quickRecallImage: 'carrot',
  quickRecallAudio: 'cat',
  multipleChoiceAudio: 'chair',
  multipleChoiceImage: 'cheese',
  multipleChoiceSentence: 'dog',
  writeTheWord: 'train',
  writeTheTranslation: 'hat',
  writeWhatYouHear: 'key',
}

/**
 * Wraps a question in the wire form, with the type as its wire text and the answer one level
 * deeper. The extra parts are spread last, so they win: the rainbow entry turns the answer
 * language from en to fa that way. A type outside ExamType can't pass through here, which is why
 * the last odd entry is written out in full.
 */
const ask = (type: ExamType, question: unknown, answer: unknown, more: Partial<QuestionParts> = {}): QuestionParts => ({
  type: ExamType.wireText(type),
  question,
  answer: { answer },
  answer_language: 'en',
  ...more,
})

/**
 * Split at its spaces it gives sixteen choices, among them "the" twice, and "My" and "my", which
 * differ only in their capital.
 */
const longSentence = 'My mother and my father take the early train to the sea on every warm Monday'

/** What an app has to cope with. */
const odd: readonly (readonly [word: string, asks: QuestionParts])[] = [
  // Two words have the same partner.
  [
    'seat',
    ask(
      'matchingWords',
      { question: ['seat', 'chair', 'stop', 'station'], choices: ['صندلی', 'صندلی', 'ایستگاه', 'ایستگاه'] },
      { seat: 'صندلی', chair: 'صندلی', stop: 'ایستگاه', station: 'ایستگاه' },
    ),
  ],
  ['fall asleep', ask('writeTheWord', { question: 'به خواب رفتن' }, 'fall asleep')],
  // Signs that nobody sees: a direction mark before the word, and a half-space in it.
  ['rainbow', ask('writeTheTranslation', { question: 'rainbow' }, '\u200fرنگین\u200cکمان', { answer_language: 'fa' })],
  [
    'early',
    ask(
      'fillInBlankTypeSentence',
      { question: longSentence, choices: longSentence.split(' '), answer: { answer: longSentence.split(' ') } },
      longSentence.split(' '),
    ),
  ],
  ['sun', ask('quickRecallImage', { question: 'خورشید', image: [] }, 'sun')],
  ['petrichor', ask('quickRecallSentence', null, 'petrichor')],
  [
    'voice',
    { type: 'sing_the_word', question: { question: 'voice' }, answer: { answer: 'voice' }, answer_language: 'en' },
  ],
]

/**
 * Also the base of the word ids: 14 * 100 + place + 1. A hundredth word would get 1500 and leave
 * the range of this box.
 */
const id = 14
const createdAt = '2025-02-08T08:00:00.000Z'
const photos = photosNamed('box-school')
/**
 * The rows below repeat these two ids as plain numbers, so both places have to change together.
 */
const categories = [
  { id: 141, name: { en: 'One of each kind', fa: 'از هر نوع یکی' }, photos },
  { id: 142, name: { en: 'Curious ones', fa: 'عجیب‌ها' }, photos },
]

/**
 * The middle part is either a bare type or a whole question. Regular words come first and take the
 * lower ids.
 */
const all: readonly (readonly [string, BoxWord['asks'], categoryId: number])[] = [
  ...ExamType.members.map(type => [words[type], type, 141] as const),
  ...odd.map(([word, asks]) => [word, asks, 142] as const),
]

/** So every question can be seen by who answers well. */
export const questionBox: Box = {
  id,
  isDefault: false,
  level: 'intermediate',
  createdAt,
  name: { en: 'All kinds of questions', fa: 'همه‌جور پرسش' },
  photos,
  categories,
  words: all.map(([word, asks, categoryId], place) => ({
    ...wordFrom(word),
    id: id * 100 + place + 1,
    categoryIds: [categoryId],
    createdAt,
    asks,
  })),
  ratings: new Map([[0, 4]]),
}
