import {
  type ExamFlowType,
  type ExamSectionType,
  type ExamStartPointType,
  flowFromStartPoint,
} from 'shared/models/Exam.ts'
import { examAnswerToSubmitEntry, Question } from 'shared/models/ExamItem.ts'
import type { ExamType } from 'shared/models/ExamQuestion.ts'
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

export interface GivenAnswer {
  readonly questionId: number
  readonly answer: string
}

const sectionsOf: Readonly<Record<ExamFlowType, readonly ExamSectionType[]>> = {
  learningNewOnly: ['learning'],
  reviewOnly: ['review'],
  learningAndReview: ['learning', 'review'],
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
    const flow = flowFromStartPoint(scope.source, scope.level) ?? 'learningNewOnly'
    const words = sectionsOf[flow].flatMap(section => this.askable(scope, section))
    return { words_count: words.length, all_words_count: this.wordsOf(scope).length }
  }

  /** With a type of question, nothing else is asked where there is such a question. */
  start(scope: ExamScope, section: ExamSectionType, count: number, type?: ExamType) {
    return this.askable(scope, section)
      .slice(0, count)
      .map(placed => {
        const questions = questionsAbout(placed[1], this.learning.knowledge.of(placed[1]).level, type)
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
    const { knowledge, checkIns } = this.learning
    checkIns.count(knowledge.isDue(word) ? knowledge.of(word).dueOn : undefined)
    if (isCorrect) knowledge.promote(word)
    else knowledge.demote(word)
    this.learning.use(box)
    return isCorrect ? 'correct' : 'incorrect'
  }

  private placesOf({ boxId, boxType, title }: ExamScope): readonly Placed[] {
    const { learning } = this
    if (title) return wordsOfTitle(learning, title.kind, title.id, boxId)
    if (boxId || !boxType) return wordsOfBoxes(learning, boxId)
    const boxes = learning.boxesOf(boxType).filter(({ isGone }) => !isGone)
    return boxes.flatMap(box => wordsOfBoxes(learning, box.id))
  }

  private wordsOf(scope: ExamScope): readonly Placed[] {
    const { source, categoryId, level } = scope
    const { knowledge } = this.learning
    return this.placesOf(scope).filter(
      ([, word]) =>
        (!categoryId || word.categoryIds.includes(categoryId)) &&
        (level === undefined || knowledge.isAtLevel(word, level)) &&
        (source !== 'skippedWords' || knowledge.isSkipped(word)) &&
        (source !== 'difficultWords' || knowledge.isDifficult(word)) &&
        (source !== 'knewWords' || knowledge.isKnown(word)),
    )
  }

  /** Whoever chose the skipped, known or difficult words is asked about them before they are due. */
  private askable(scope: ExamScope, section: ExamSectionType): readonly Placed[] {
    const { knowledge } = this.learning
    const isNew = (word: BoxWord) => scope.source === 'skippedWords' || knowledge.isNew(word)
    const isForReview = (word: BoxWord) =>
      scope.source === 'knewWords' ||
      (scope.source === 'difficultWords' ? !knowledge.isNew(word) : knowledge.isDue(word))
    const isAskable = section === 'learning' ? isNew : isForReview
    return this.wordsOf(scope).filter(([, word]) => isAskable(word))
  }
}
