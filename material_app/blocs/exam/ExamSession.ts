import type { ExamFlowType, ExamModel, ExamSectionType } from 'shared/models/Exam.ts'
import type { ExamAnswer, ExamItem, Question } from 'shared/models/ExamItem.ts'
import type { ExamType } from 'shared/models/ExamQuestion.ts'
import type { Word } from 'shared/models/Word.ts'

/** A word of the session, with what has become of its questions. */
export interface AskedWord extends ExamItem {
  /** The place of the next question. */
  readonly next: number
  /** The questions that were answered right: two of them, and the word is done. */
  readonly right: readonly Question[]
}

/** What was answered, and whether that was right. */
export interface Judged {
  readonly answer: ExamAnswer
  readonly isRight: boolean
  /** With this answer the word is learned for now. */
  readonly isDone: boolean
}

export interface WordSupply {
  /** Words that no batch has taken yet. */
  readonly words: readonly AskedWord[]
  /** Whether the backend may have more, is being asked for more, or has no more. */
  readonly supply: 'more' | 'asked' | 'over'
  /** How many questions for more have brought nothing, one after the other. */
  readonly misses: number
  /** How many words have come that are not done. The backend begins with them again each time it is asked for more. */
  readonly unfinished: number
}

/** A running exam outlives a reload, also one that brings the next release: see `heldStates`. */
export interface ExamSession {
  /** `empty`: there was not even a first question. */
  readonly stage: 'starting' | 'asking' | 'waiting' | 'finished' | 'empty'
  /** The question on the screen. */
  readonly exam: ExamModel | undefined
  /** Which one of the session it is, counted from 1. */
  readonly number: number
  readonly judged: Judged | undefined
  readonly correctCount: number
  readonly incorrectCount: number
  readonly isTimeUp: boolean
  readonly section: ExamSectionType
  /** The words that are asked in turn. */
  readonly batch: readonly AskedWord[]
  readonly place: number
  readonly sections: Readonly<Record<ExamSectionType, WordSupply>>
  /** The words that have come already. None comes again, also after the user took it out. */
  readonly known: ReadonlySet<number | undefined>
  readonly passedOver: ReadonlySet<ExamType>
}

export type ExamEvent =
  /**
   * Words for a section have come, or none when the backend could not be asked. Not up to date: it may not have known
   * all answers yet.
   */
  | {
      readonly type: 'loaded'
      readonly section: ExamSectionType
      readonly items: readonly ExamItem[] | undefined
      readonly isUpToDate: boolean
    }
  | { readonly type: 'answered'; readonly answer: ExamAnswer }
  | { readonly type: 'continued' }
  | { readonly type: 'skipped' }
  /** These types make no sense here and now. */
  | { readonly type: 'passOver'; readonly types: ReadonlySet<ExamType> }
  | { readonly type: 'timeUp' }
  /** There is time again. */
  | { readonly type: 'timeWon' }
  | { readonly type: 'left' }

export type ExamEffect =
  /** Asks for more words than those that are not done. Afterwards: once the backend knows all answers. */
  | {
      readonly type: 'load'
      readonly section: ExamSectionType
      readonly unfinished: number
      readonly afterAnswers: boolean
    }
  | { readonly type: 'wordDone'; readonly word: Word; readonly questions: readonly Question[] }
  | { readonly type: 'sectionLeft'; readonly section: ExamSectionType }
  | { readonly type: 'finished' }

export interface Step {
  readonly session: ExamSession
  readonly effects: readonly ExamEffect[]
}

/** As many as every backend gives at once. */
export const wordsAtOnce = 10

/** How many words to ask for, where the first ones may be those that the exam has already. */
export const wordsToAskFor = (held: number): number => (held < wordsAtOnce ? wordsAtOnce : held + wordsAtOnce)

const sectionsOf: Readonly<Record<ExamFlowType, readonly ExamSectionType[]>> = {
  learningAndReview: ['learning', 'review'],
  learningNewOnly: ['learning'],
  reviewOnly: ['review'],
}

/** A session before its first question, and what is to be asked for. */
export function begin(flow: ExamFlowType, passedOver: ReadonlySet<ExamType>): Step {
  const asked = sectionsOf[flow]
  const section = (name: ExamSectionType): WordSupply => ({
    words: [],
    supply: asked.includes(name) ? 'asked' : 'over',
    misses: 0,
    unfinished: 0,
  })
  return {
    session: {
      stage: 'starting',
      exam: undefined,
      number: 0,
      judged: undefined,
      correctCount: 0,
      incorrectCount: 0,
      isTimeUp: false,
      section: 'learning',
      batch: [],
      place: 0,
      sections: { learning: section('learning'), review: section('review') },
      known: new Set(),
      passedOver,
    },
    effects: asked.map(section => ({ type: 'load', section, unfinished: 0, afterAnswers: false })),
  }
}
