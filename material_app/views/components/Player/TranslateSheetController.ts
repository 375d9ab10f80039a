import { SheetController } from '../Sheets/SheetController.ts'

const withLine = 0.7
const whole = 1
/** From here on nothing is left for the line. */
const almostWhole = 0.95

/** How high the sheet of a tapped word stands, in shares of the window. */
export class TranslateSheetController extends SheetController {
  /** Where it rests: with the line above it, or with all that is known of the word. */
  snapSizes: readonly [withLine: number, whole: number] = [withLine, whole]

  /** A drawer has room for everything from the start. */
  constructor(isDrawer = false) {
    super(isDrawer ? whole : withLine)
  }

  get isWhole(): boolean {
    return this.size >= almostWhole
  }

  expand(isWanted: boolean): void {
    this.moveTo(isWanted ? whole : this.snapSizes[0])
  }

  /**
   * A long line leaves too little room for the meaning. The sheet rises by the first of these that leaves the line its
   * place, and rests there from now on.
   */
  rise(missing: readonly number[]): void {
    const needed = missing.map(share => this.size + share).find(size => size < almostWhole)
    if (needed) this.snapSizes = [needed, whole]
    this.expand(!needed)
  }
}
