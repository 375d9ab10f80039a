/*
 * Reads a question whose body and answer depend on its type, and turns answers into the text that
 * is compared or sent. `partsOf` runs while a question is read: it looks the type up in `parts`
 * and reads body and answer with the models found there. The types are derived from the same
 * table, so a check of `type` also narrows `question` and `answer`. `answerText` gives each kind
 * of answer one text form, on which the submitted entry builds for answers that aren't texts
 * already.
 */
import { readsTheSame } from '../utils/texts.ts'
import {
  answerOf,
  ExamType,
  FillInBlankSentenceQuestion,
  MatchingVisualModel,
  MatchingWordsModel,
  MultipleChoiceAudio,
  MultipleChoiceImage,
  MultipleChoiceText,
  QuickRecallAudioModel,
  QuickRecallImageModel,
  QuickRecallSentenceModel,
  texts,
  WriteTheWord,
} from './ExamQuestion.ts'
import {
  enumeration,
  Field,
  flag,
  int,
  isAbsent,
  isJson,
  type Json,
  list,
  type MemberOf,
  ReadError,
  text,
} from './fields.ts'
import { ready } from './looseFields.ts'
import { type RecordOf, record, type UnionType } from './record.ts'
import { Word } from './Word.ts'

export const AnswerLanguage = enumeration('AnswerLanguage', ['en', 'fa'])
export type AnswerLanguage = MemberOf<typeof AnswerLanguage>

/** Each word of a question with its partner. */
export type WordPairs = { readonly [word: string]: string }

/**
 * Something other than an object gives no pairs, and the question survives without an answer. An
 * object with a partner that isn't a text, such as { sky: 7 }, throws instead, because
 * half-readable pairs could never be matched.
 */
const pairs = new Field<WordPairs>({
  read: found => {
    if (!isJson(found)) return undefined
    if (!Object.values(found).every(partner => typeof partner === 'string'))
      throw new ReadError('pairs of words', found)
    return found as WordPairs
  },
  write: own => own,
})

/** What a question of each type consists of. An imagination card only shows its word. */
const parts = {
  fillInBlankTypeWord: { question: MultipleChoiceText, answer: text },
  fillInBlankTypeImage: { question: MultipleChoiceImage, answer: text },
  fillInBlankTypeAudio: { question: MultipleChoiceAudio, answer: text },
  fillInBlankTypeSentence: { question: FillInBlankSentenceQuestion, answer: texts.required() },
  matchingWords: { question: MatchingWordsModel, answer: pairs },
  matchingVisual: { question: MatchingVisualModel, answer: flag },
  quickRecallSentence: { question: QuickRecallSentenceModel, answer: text },
  quickRecallImage: { question: QuickRecallImageModel, answer: text },
  quickRecallAudio: { question: QuickRecallAudioModel, answer: text },
  multipleChoiceAudio: { question: MultipleChoiceAudio, answer: text },
  multipleChoiceImage: { question: MultipleChoiceImage, answer: text },
  multipleChoiceSentence: { question: MultipleChoiceText, answer: text },
  writeTheWord: { question: WriteTheWord, answer: text },
  writeTheTranslation: { question: WriteTheWord, answer: text },
  writeWhatYouHear: { question: WriteTheWord, answer: text },
}
type Parts = typeof parts

/**
 * One member for each entry of `parts`, plus two without a body: the imagination card, and a
 * question of no known type, which may still have a text as its answer.
 */
type TypedParts =
  | {
      [Type in keyof Parts]: {
        readonly type: Type
        readonly question: RecordOf<Parts[Type]['question']> | undefined
        readonly answer: ReturnType<Parts[Type]['answer']['codec']['read']>
      }
    }[keyof Parts]
  | { readonly type: 'imaginationCard'; readonly question: undefined; readonly answer: undefined }
  | { readonly type: undefined; readonly question: undefined; readonly answer: string | undefined }

/** One question about a word. Its type says what stands in it and what an answer is. */
export type Question = {
  readonly id: number | undefined
  readonly word_id: number | undefined
  /** "en" or "fa". */
  readonly answer_language: string | undefined
  readonly learning_level: number | undefined
} & TypedParts

/**
 * Body and answer are declared as unknown because their form is settled only by the type next to
 * them; `partsOf` delivers them already read.
 */
const questionRecord = record(
  'Question',
  {
    id: int,
    type: ExamType,
    word_id: int,
    question: ready<unknown>(),
    answer: ready<unknown>(),
    answer_language: text,
    learning_level: int,
  },
  { read: partsOf },
)

/**
 * The cast goes through unknown since the compiler can't derive the union from the record. Nothing
 * checks that `partsOf` agrees with `TypedParts`, so the two must be changed together.
 */
export const Question = questionRecord as unknown as UnionType<Question>

/**
 * Gets the raw object and returns only the two parts that depend on the type. A type that isn't a
 * text throws; a text that names no known type leaves `known` undefined, so the body is dropped
 * and the answer is read as a text.
 */
function partsOf({ type, question, answer }: Json): Json {
  const known = isAbsent(type) ? undefined : ExamType.fromText(text.codec.read(type))
  if (known === 'imaginationCard') return { question: undefined, answer: undefined }
  const own = known && parts[known]
  const answerField: Field<unknown, unknown, boolean> = own?.answer ?? text
  // A body that isn't an object is read as an empty one, so the model's own defaults and required
  // fields decide. 'Write it' for `write_the_word` gives a question without text, while the same
  // for `multiple_choice_image` throws over its missing choices.
  return {
    question: isAbsent(question) ? undefined : own?.question.codec.read(isJson(question) ? question : {}),
    answer: isAbsent(answer) ? undefined : answerOf(answerField).codec.read(answer),
  }
}

/** A word with the questions about it. */
export const ExamItem = record(
  'ExamItem',
  { word: Word.required(), questions: list(Question).required() },
  { prints: 'ExamResponse(words:word, questions)' },
)
export type ExamItem = RecordOf<typeof ExamItem>

/** A text, a yes or no, the words of a sentence, or pairs of words. */
export type ExamAnswer = Question['answer']

/** The answer as one text, by which answers are compared. */
export function answerText(answer: ExamAnswer): string | undefined {
  if (answer === undefined) return undefined
  // Covers texts and booleans: false becomes 'false', which differs from having no answer.
  if (typeof answer !== 'object') return String(answer).trim()
  if (isWords(answer)) return answer.join(' ').trim()
  // Pairs keep the order of the object, so { apple: 'red', sky: 'blue' } becomes '{apple: red,
  // sky: blue}'. The same pairs in another order give another text.
  const pairs = Object.entries(answer).map(([word, partner]) => `${word}: ${partner}`)
  return `{${pairs.join(', ')}}`
}

/**
 * A predicate of its own is needed because `Array.isArray` doesn't narrow a readonly array out of
 * a union.
 */
const isWords = (answer: ExamAnswer): answer is readonly string[] => Array.isArray(answer)

/**
 * Looks at own keys only, so that a word like 'constructor' doesn't find what objects inherit.
 * Identical values match at once, also when both are undefined; otherwise both must exist and read
 * the same.
 */
export function pairEquals(pairs: WordPairs = {}, word = '', partner?: string): boolean {
  const own = Object.hasOwn(pairs, word) ? pairs[word] : undefined
  return own === partner || (own !== undefined && partner !== undefined && readsTheSame(own, partner))
}

/** What is sent of a question that was answered correctly; `position` is its place in the sent list. */
export const examAnswerToSubmitEntry = (position: number, { id = position, answer }: Question) => ({
  question_id: id,
  answer: typeof answer === 'string' ? answer : (answerText(answer) ?? 'true'),
})
