/** Where a finger has left a sheet. Distances in pixels, downwards; speed in pixels per millisecond. */
export interface Release {
  readonly offset: number
  readonly speed: number
  readonly height: number
}

/** A flick decides by its direction, a slow drag by whether half of the sheet is gone. */
export const closesSheet = ({ offset, speed, height }: Release): boolean =>
  Math.abs(speed) > 0.5 ? speed > 0 && offset > 0 : offset > height / 2

/** A sheet follows the finger down, and gives way a little when it is pulled up. */
export const sheetOffset = (dragged: number): number => (dragged >= 0 ? dragged : -Math.sqrt(-dragged))
