import { Bloc } from 'shared/blocs/bloc/Bloc.ts'

/** Tells that the backend has taken a change of a word, a category or a box: what was counted before is outdated. */
export class LearningChanges extends Bloc {
  taken = 0

  readonly add = (): void => {
    this.taken++
    this.notifyChanged()
  }

  clear(): void {
    this.add()
  }
}
