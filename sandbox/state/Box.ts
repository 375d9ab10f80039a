import type { AnswerLanguage } from 'shared/models/ExamItem.ts'
import type { ExamType } from 'shared/models/ExamQuestion.ts'
import type { EnglishLevel } from 'shared/models/Leitner.ts'
import type { Photo } from 'shared/models/Photo.ts'
import type { Texts } from '../world/texts.ts'

export interface BoxWord {
  readonly id: number
  readonly word: string
  readonly translation: string
  /** The English meaning. */
  readonly meaning?: string
  /** The part of speech. */
  readonly type?: string
  readonly photos: readonly Photo[]
  readonly categoryIds: readonly number[]
  readonly createdAt: string
  /** The type of question with which an exam begins to ask about it, or such a question itself. */
  readonly asks?: ExamType | QuestionParts
}

/** What a question consists of, as the backend sends it. */
export interface QuestionParts {
  readonly type: string
  readonly question: unknown
  readonly answer: unknown
  readonly answer_language: AnswerLanguage
}

export interface Category {
  readonly id: number
  /** Ready-made things have a name in each language, what a user made has one. */
  name: Texts | string
  photos: readonly Photo[]
}

/** A word box with what lies in it. What somebody knows of its words is their own affair: see `Knowledge`. */
export interface Box {
  readonly id: number
  /** Absent: a ready-made box. */
  readonly ownerId?: number
  readonly isDefault: boolean
  readonly level?: EnglishLevel
  /** The film, series or channel whose tapped words go here: "movie 12". */
  readonly title?: string
  readonly createdAt: string
  name: Texts | string
  photos: readonly Photo[]
  categories: readonly Category[]
  words: readonly BoxWord[]
  readonly ratings: Map<number, number>
  /** Its owner has deleted it. Those who took it over still have it in their lists, where it can't be opened. */
  isGone?: true
}

export const wordsIn = ({ words }: Box, { id }: Category) => words.filter(({ categoryIds }) => categoryIds.includes(id))
