import { Question } from './ExamItem.ts'
import { enumeration, flag, int, list, type MemberOf, text } from './fields.ts'
import { type RecordOf, record } from './record.ts'
import { Word } from './Word.ts'

/** Where an exam was started, with its text in addresses. */
export const ExamStartPointType = enumeration('ExamStartPointType', {
  all: 'all',
  leitner: 'leitner',
  category: 'category',
  skippedWords: 'skipped_words',
  difficultWords: 'difficult_words',
  knewWords: 'knew_words',
  knowledgeBox: 'knowledge_box',
  newLearningWords: 'new_learning_words',
  review: 'review',
  startLearning: 'start_learning',
  learning: 'learning',
  exam: 'exam',
})
export type ExamStartPointType = MemberOf<typeof ExamStartPointType>

/** The lists from which an exam takes its words. */
export type ExamFlowType = 'learningAndReview' | 'learningNewOnly' | 'reviewOnly'
export type ExamSectionType = 'learning' | 'review'

export function flowFromStartPoint(start: ExamStartPointType | undefined, level?: number): ExamFlowType | undefined {
  if (!start) return undefined
  if (start === 'newLearningWords' || start === 'learning') return 'learningNewOnly'
  if (start === 'review') return level === 0 ? 'learningNewOnly' : 'reviewOnly'
  return start === 'knewWords' ? 'reviewOnly' : 'learningAndReview'
}

/** One step of an exam. */
export const ExamModel = record('ExamModel', { word: Word, question: Question, is_learning: flag.or(false) })
export type ExamModel = RecordOf<typeof ExamModel>

export const LeitnerExamModel = record('LeitnerExamModel', { exam: list(ExamModel).or([]) })
export type LeitnerExamModel = RecordOf<typeof LeitnerExamModel>

export const SubmitExamResult = record('SubmitExamResult', { answer: text.required() })
export type SubmitExamResult = RecordOf<typeof SubmitExamResult>

/** How many words can be asked now, and how many there are. */
export const ExamWordCountValidator = record('ExamWordCountValidator', { words_count: int, all_words_count: int })
export type ExamWordCountValidator = RecordOf<typeof ExamWordCountValidator>

/** A word rests so many days before the review of its level. Level 0 is still to be learned. */
export const restingDays = [0, 1, 3, 7, 10, 14] as const

/** The words at one level of the schedule. */
export const LevelStats = record('LevelStats', {
  leitners_count: int,
  words_count: int,
  interval_days: int,
})
export type LevelStats = RecordOf<typeof LevelStats>

const level = LevelStats.or(LevelStats.create())

/** Level 0 holds the words still to be learned. */
export const ReviewStats = record('ReviewStats', {
  level_0: level,
  level_1: level,
  level_2: level,
  level_3: level,
  level_4: level,
  level_5: level,
})
export type ReviewStats = RecordOf<typeof ReviewStats>

export const ReviewStateStats = record('ReviewStateStats', { review_stats: ReviewStats.or(ReviewStats.create()) })
export type ReviewStateStats = RecordOf<typeof ReviewStateStats>
