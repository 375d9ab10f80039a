import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { locator } from '../../start/locator.ts'

/** Tells that the backend has taken a change of a word, a category or a box: what was counted before is outdated. */
export class LearningChanges extends Bloc {
  taken = 0
  /** Only those after which lists of words must be read again: new words, exams, boxes that were reset. */
  takenOfMany = 0

  readonly add = (): void => {
    this.takenOfMany++
    this.addOfWord()
  }

  /** The home page names boxes too, and how much of them is known. */
  readonly addOfWord = (): void => {
    this.taken++
    locator().staleSections.add('leitner_last_activity')
    locator().staleSections.add('last_activity')
    this.notifyChanged()
  }

  clear(): void {
    this.add()
  }
}
