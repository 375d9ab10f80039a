import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { locator } from '../../start/locator.ts'

/** Tells that the backend has taken a change of a word, a category or a box: what was counted before is outdated. */
export class LearningChanges extends Bloc {
  taken = 0
  /** Only those after which lists of words must be read again: new words, exams, boxes that were reset. */
  takenOfMany = 0
  /** Words that were sorted into other categories of their box. */
  moved = 0
  /** How many of them have come into each category. */
  private readonly arrivals = new Map<number, number>()

  /** Counts the changes after which categories show something outdated. */
  get ofCategories(): number {
    return this.taken + this.moved
  }

  readonly add = (): void => {
    this.takenOfMany++
    this.addOfWord()
  }

  /** A single word has changed. The home page is outdated too: it tells how much of each box is known. */
  readonly addOfWord = (): void => {
    this.taken++
    locator().staleSections.add('leitner_last_activity')
    locator().staleSections.add('last_activity')
    this.notifyChanged()
  }

  /** A word was put into these categories, in which it was not before. */
  addMove(into: readonly number[]): void {
    this.moved++
    for (const id of into) this.arrivals.set(id, this.arrivedIn(id) + 1)
    this.notifyChanged()
  }

  arrivedIn(categoryId: number): number {
    return this.arrivals.get(categoryId) ?? 0
  }

  clear(): void {
    this.add()
  }
}
