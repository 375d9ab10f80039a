import { restingDays } from 'shared/models/Exam.ts'
import type { KnowledgeStatus } from 'shared/models/Word.ts'
import type { BoxWord } from './Box.ts'
import { type Calendar, daysBetween } from './Calendar.ts'

const lastLevel = restingDays.length - 1

export interface Known {
  readonly status: KnowledgeStatus
  readonly level: number
  readonly isDifficult: boolean
  readonly mistakes: number
  /** The day of the next review, if there is one. */
  readonly dueOn: string
  readonly changedAt?: string
}

const unknown: Known = { status: 'none', level: 0, isDifficult: false, mistakes: 0, dueOn: '' }

/** What one user knows of the words in all boxes. */
export class Knowledge {
  private readonly calendar: Calendar
  private readonly known = new Map<number, Known>()

  constructor(calendar: Calendar) {
    this.calendar = calendar
  }

  of = ({ id }: BoxWord): Known => this.known.get(id) ?? unknown

  change(word: BoxWord, change: Partial<Known>): void {
    this.known.set(word.id, { ...this.of(word), ...change, changedAt: new Date().toISOString() })
  }

  forget(words: readonly BoxWord[]): void {
    for (const { id } of words) this.known.delete(id)
  }

  /** An exam was passed with the word: one level up, and after the last one it is known. */
  promote(word: BoxWord): void {
    const { level: before } = this.of(word)
    const level = Math.min(before + 1, lastLevel)
    // Whoever knew it before does not have to learn it again.
    const status = before === lastLevel || this.isKnown(word) ? 'knew' : 'learning'
    this.change(word, { level, status, dueOn: this.calendar.in(restingDays[level] ?? 0) })
  }

  /** A wrong answer sends the word back to its first review. */
  demote(word: BoxWord): void {
    const { level, mistakes } = this.of(word)
    this.change(word, { level: Math.min(level, 1), mistakes: mistakes + 1, dueOn: this.calendar.today })
  }

  hasBegun = (word: BoxWord) => this.of(word).status !== 'none'
  isKnown = (word: BoxWord) => this.of(word).status === 'knew'
  isSkipped = (word: BoxWord) => this.of(word).status === 'skipped'
  isDifficult = (word: BoxWord) => this.of(word).isDifficult
  /** On the schedule at this level, due or not. */
  isAtLevel = (word: BoxWord, level: number) =>
    this.of(word).level === level && !this.isKnown(word) && !this.isSkipped(word)
  isNew = (word: BoxWord) => this.isAtLevel(word, 0)
  isDue = (word: BoxWord) =>
    !this.isNew(word) && !this.isKnown(word) && !this.isSkipped(word) && this.of(word).dueOn <= this.calendar.today
  /** In days. */
  restOf = (word: BoxWord) => {
    const { dueOn } = this.of(word)
    return dueOn ? Math.max(0, daysBetween(this.calendar.today, dueOn)) : 0
  }

  counts(words: readonly BoxWord[]) {
    const count = (test: (word: BoxWord) => boolean) => words.filter(test).length
    return {
      vocab_count: words.length,
      vocab_to_learn: count(word => this.of(word).status === 'learning'),
      vocab_knew: count(this.isKnown),
      vocab_skipped: count(this.isSkipped),
      in_review_count: count(this.isDue),
    }
  }
}
