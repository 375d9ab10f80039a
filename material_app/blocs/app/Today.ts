import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { localDay } from 'shared/utils/localDay.ts'

/** The day that shows, for what is named by it. `followNewDay` keeps it right while the app is open. */
export class Today extends Bloc {
  day = localDay()
  /** Rises when its user comes back after a while: another device may have changed what shows. */
  returns = 0

  look(): void {
    if (this.day === localDay()) return
    this.day = localDay()
    this.notifyChanged()
  }

  addReturn(): void {
    this.returns++
    this.notifyChanged()
  }
}

export const today = new Today()
