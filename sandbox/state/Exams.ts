import { type ExamStartPointType, flowFromStartPoint } from 'shared/models/Exam.ts'
import { examAnswerToSubmitEntry, Question } from 'shared/models/ExamItem.ts'
import type { LeitnerType } from 'shared/models/Leitner.ts'
import type { BoxWord } from './Box.ts'
import { type Placed, wordsOfBoxes, wordsOfTitle } from './findWords.ts'
import type { Learning } from './Learning.ts'
import { questionsAbout } from './questions.ts'

/** Where an exam takes its words from. */
export interface ExamScope {
  readonly source?: ExamStartPointType
  readonly boxId?: number
  readonly boxType?: LeitnerType
  readonly categoryId?: number
  readonly level?: number
  /** A film, a series or a channel. */
  readonly title?: { readonly kind: string; readonly id: number }
}

export type ExamSection = 'learning' | 'review'

export interface GivenAnswer {
  readonly questionId: number
  readonly answer: string
}

/** The exams of one user: which words are asked, and what the answers change. */
export class Exams {
  private readonly learning: Learning
  /** The questions that were asked, with their answers. */
  private readonly asked = new Map<number, { readonly placed: Placed; readonly answer: string }>()

  constructor(learning: Learning) {
    this.learning = learning
  }

  /** How many words an exam could ask now, and how many there are at all. */
  count(scope: ExamScope) {
    const sections = {
      learningNewOnly: ['learning'],
      reviewOnly: ['review'],
      learningAndReview: ['learning', 'review'],
    }
    const flow = flowFromStartPoint(scope.source, scope.level) ?? 'learningNewOnly'
    const askable = (sections[flow] as ExamSection[]).flatMap(section => this.words(scope, section))
    return { words_count: askable.length, all_words_count: this.scope(scope).length }
  }

  start(scope: ExamScope, section: ExamSection, count: number) {
    return this.words(scope, section)
      .slice(0, count)
      .map(placed => {
        const questions = questionsAbout(placed[1], this.learning.knowledge.of(placed[1]).level)
        for (const question of questions) {
          const { answer } = examAnswerToSubmitEntry(0, Question.fromJson(question))
          this.asked.set(question.id, { placed, answer })
        }
        return { placed, questions }
      })
  }

  /** The answers about one word. Undefined: a question was never asked. */
  submit(answers: readonly GivenAnswer[]): 'correct' | 'incorrect' | undefined {
    const asked = answers.map(({ questionId }) => this.asked.get(questionId))
    const [first] = asked
    if (!first || asked.includes(undefined)) return undefined
    const [box, word] = first.placed
    const isCorrect = answers.every(({ answer }, i) => answer.trim() === asked[i]?.answer.trim())
    if (isCorrect) this.learning.knowledge.promote(word)
    else this.learning.knowledge.demote(word)
    this.learning.checkIns.count()
    this.learning.use(box)
    return isCorrect ? 'correct' : 'incorrect'
  }

  private scope({ source, boxId, boxType, categoryId, level, title }: ExamScope): readonly Placed[] {
    const { learning } = this
    const { knowledge } = learning
    const placed = title
      ? wordsOfTitle(learning, title.kind, title.id, boxId)
      : boxType && !boxId
        ? learning.boxesOf(boxType).flatMap(box => wordsOfBoxes(learning, box.id))
        : wordsOfBoxes(learning, boxId)
    return placed.filter(
      ([, word]) =>
        (!categoryId || word.categoryIds.includes(categoryId)) &&
        (level === undefined || knowledge.isAtLevel(word, level)) &&
        (source !== 'skippedWords' || knowledge.isSkipped(word)) &&
        (source !== 'difficultWords' || knowledge.isDifficult(word)) &&
        (source !== 'knewWords' || knowledge.isKnown(word)),
    )
  }

  private words(scope: ExamScope, section: ExamSection): readonly Placed[] {
    const { knowledge } = this.learning
    const isNew = (word: BoxWord) => (scope.source === 'skippedWords' ? true : knowledge.isNew(word))
    const isForReview = (word: BoxWord) => {
      if (scope.source === 'knewWords') return true
      return scope.source === 'difficultWords' ? !knowledge.isNew(word) : knowledge.isDue(word)
    }
    const test = section === 'learning' ? isNew : isForReview
    return this.scope(scope).filter(([, word]) => test(word))
  }
}
