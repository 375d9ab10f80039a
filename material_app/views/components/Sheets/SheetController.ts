import { Bloc } from 'shared/blocs/bloc/Bloc.ts'

/** Follows and moves a sheet of several heights, for its opener and its content. Read `size` with `useBloc`. */
export class SheetController extends Bloc {
  /** The share of the window that the sheet takes now, also while a finger moves it. */
  size: number

  /** The sheet opens at this size. */
  constructor(size = 1) {
    super()
    this.size = size
  }

  moveTo(size: number): void {
    if (size === this.size) return
    this.size = size
    this.notifyChanged()
  }
}
