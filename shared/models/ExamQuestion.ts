/*
 * Describes the body of each type of question, and the forms in which ids, texts and lists are
 * accepted on the way in. The small fields at the top absorb the differences: ids as text, texts
 * one level deeper, answers inside a wrapper. The models below combine them through `question`,
 * which makes reading strict, so a body with an unreadable part fails instead of turning up
 * incomplete. `answerOf` and `texts` are also used for the answers in ExamItem.ts.
 */
import {
  asList,
  enumeration,
  Field,
  int,
  isAbsent,
  isJson,
  json,
  list,
  type MemberOf,
  ReadError,
  text,
} from './fields.ts'
import { anyText, numberFrom, parseNumber } from './looseFields.ts'
import { Photo } from './Photo.ts'
import { type RecordOf, record } from './record.ts'

/**
 * The keys are the names used in the program, the values the texts that are received. ExamItem.ts
 * looks up body and answer by these keys, so a new type needs an entry in its `parts` as well.
 */
export const ExamType = enumeration('ExamType', {
  fillInBlankTypeWord: 'fill_in_the_blank_word',
  fillInBlankTypeImage: 'fill_in_the_blank_image',
  fillInBlankTypeAudio: 'fill_in_the_blank_audio',
  fillInBlankTypeSentence: 'fill_in_the_blank_sentence',
  matchingWords: 'matching_words',
  matchingVisual: 'matching_visual',
  imaginationCard: 'imagination_card',
  quickRecallSentence: 'quick_recall_sentence',
  quickRecallImage: 'quick_recall_image',
  quickRecallAudio: 'quick_recall_audio',
  multipleChoiceAudio: 'multiple_choice_audio',
  multipleChoiceImage: 'multiple_choice_image',
  multipleChoiceSentence: 'multiple_choice_sentence',
  writeTheWord: 'write_the_word',
  writeTheTranslation: 'write_the_translation',
  writeWhatYouHear: 'write_what_you_hear',
})
export type ExamType = MemberOf<typeof ExamType>

/** Left out for a learner who cannot listen now. */
export const listeningTypes: ReadonlySet<ExamType> = new Set([
  'fillInBlankTypeAudio',
  'fillInBlankTypeSentence',
  'quickRecallAudio',
  'multipleChoiceAudio',
])

/** An answer travels inside an object of its own. */
export const answerOf = <T>({ codec, wiring }: Field<T, unknown, boolean>): Field<T> =>
  new Field<T>({
    ...codec,
    // Unwraps { answer: 'rain' } to 'rain' before the inner field reads it. A missing answer gives
    // undefined only for an optional field; for a required one the inner codec still gets the
    // absent value, so that `texts` can throw.
    read: found => {
      const answer = json.codec.read(found)?.answer
      return isAbsent(answer) && !wiring.required ? undefined : codec.read(answer)
    },
    // Mirrors the reading, so that a written answer can be read back.
    write: value => ({ answer: codec.write(value) }),
  })

/** Some questions have their id as a text. */
const looseId = numberFrom(found => {
  // '12' gives 12. For 3.5, or for something that isn't a number, the result is undefined, and the
  // default 0 takes its place.
  const id = parseNumber(found)
  return Number.isInteger(id) ? id : undefined
}).or(0)

/** Some questions have their text one level deeper. */
const nestedText = text.readBy(found =>
  isJson(found) ? anyText.codec.read(found.question) : typeof found === 'string' ? found : undefined,
)

/** All of them or none: a sentence that lacks a word can't be put together. */
export const texts = list(text).readBy(found => {
  // An empty list passes, since `every` holds for it. What isn't a list leaves `items` undefined
  // and falls through to the error, just as ['it', 7] does.
  const items = asList(found)
  if (items?.every(each => typeof each === 'string')) return items
  throw new ReadError('a list of texts', found)
})

/** One that lacks a part can't be answered. */
const question: typeof record = (name, shape, options) => record(name, shape, { ...options, strict: true })

/**
 * The id doesn't take part in comparing: two bodies with the same question and choices are equal
 * even if their ids differ. Missing choices become an empty list.
 */
export const MultipleChoiceText = question(
  'MultipleChoiceText',
  { id: int, question: text, choices: texts.or([]) },
  { notCompared: ['id'], prints: 'MultipleChioceText(question, choices)' },
)
export type MultipleChoiceText = RecordOf<typeof MultipleChoiceText>

export const MultipleChoiceAudio = question(
  'MultipleChoiceAudio',
  { id: int, question: text, choices: texts.or([]) },
  { notCompared: ['id'], prints: 'MultipleChoiceAudio(question, choices)' },
)
export type MultipleChoiceAudio = RecordOf<typeof MultipleChoiceAudio>

/**
 * Unlike in the text and audio variants, choices are required here, so a body without them throws.
 * Pictures may be missing and are then an empty list.
 */
export const MultipleChoiceImage = question(
  'MultipleChoiceImage',
  { id: int, question: text, choices: texts.required(), image: list(Photo).or([]) },
  { notCompared: ['id'], prints: 'MultipleChoiceImage(question, choices, image)' },
)
export type MultipleChoiceImage = RecordOf<typeof MultipleChoiceImage>

/**
 * Shared by three types of question: writing the word, writing its translation and writing what is
 * heard.
 */
export const WriteTheWord = question('WriteTheWord', { id: int, question: text }, { prints: 'WriteTheWord(question)' })
export type WriteTheWord = RecordOf<typeof WriteTheWord>

/** A sentence to be put together from its words. */
export const FillInBlankSentenceQuestion = question('FillInBlankSentenceQuestion', {
  question: text,
  choices: texts.or([]),
  answer: answerOf(texts.required()),
})
export type FillInBlankSentenceQuestion = RecordOf<typeof FillInBlankSentenceQuestion>

/** Words on one side, their partners on the other. */
export const MatchingWordsModel = question(
  'MatchingWordsModel',
  { id: looseId, question: texts, choices: texts },
  {
    // Two forms arrive: both lists side by side, or both inside an object under `question`. In {
    // question: { question: ['sky'], choices: ['blue'] }, choices: ['outer'] } the inner pair is
    // taken and 'outer' is ignored.
    read: ({ question, choices }) => {
      const { read } = texts.codec
      const words = asList(question)
      // Both inner lists go through the strict reader, so an object that lacks one of them throws.
      // Mixing an inner list with an outer one would put words next to partners from elsewhere.
      if (!words && isJson(question)) return { question: read(question.question), choices: read(question.choices) }
      return { question: words, choices: asList(choices) }
    },
    prints: 'MatchingWordsModel(questionId:id, question, choices)',
  },
)
export type MatchingWordsModel = RecordOf<typeof MatchingWordsModel>

/** Do picture and word belong together? */
export const MatchingVisualModel = question(
  'MatchingVisualModel',
  { id: looseId, question: nestedText, choices: list(anyText), image: list(Photo), translation: text },
  { prints: 'MatchingVisualModel(questionId:id, question, choices, image, translation)' },
)
export type MatchingVisualModel = RecordOf<typeof MatchingVisualModel>

/**
 * The id falls back to 0, so it can't tell two questions apart if neither came with a usable one.
 * The text may stand directly in `question` or one level deeper.
 */
export const QuickRecallSentenceModel = question(
  'QuickRecallSentenceModel',
  { id: looseId, question: nestedText, choices: texts },
  { prints: 'QuickRecallSentenceModel(questionId:id, question, choices)' },
)
export type QuickRecallSentenceModel = RecordOf<typeof QuickRecallSentenceModel>

/**
 * Pictures are left out of the comparison, so the same question with other pictures is still
 * equal. Missing pictures give an empty list.
 */
export const QuickRecallImageModel = question(
  'QuickRecallImageModel',
  { id: looseId, question: nestedText, image: list(Photo).or([]) },
  { notCompared: ['image'] },
)
export type QuickRecallImageModel = RecordOf<typeof QuickRecallImageModel>

/**
 * Carries no sound of its own: the body has just an id and a text.
 */
export const QuickRecallAudioModel = question(
  'QuickRecallAudioModel',
  { id: looseId, question: nestedText },
  { prints: 'QuickRecallAudioModel(questionId:id, question)' },
)
export type QuickRecallAudioModel = RecordOf<typeof QuickRecallAudioModel>
