import type { PlayerLayout } from 'material_app/models/PlayerLayout.ts'

/** A pointer on the picture. Places are shares of the picture, from 0 to 1; times are milliseconds. */
export interface PicturePointer {
  readonly do: 'press' | 'move' | 'release' | 'cancel'
  readonly x: number
  readonly y: number
  /** How high it is on the screen, from 0 to 1: the volume follows it. */
  readonly height: number
  readonly at: number
  /** How far it has come since the press, in pixels. */
  readonly travel: number
  /** That way is more upright than level. */
  readonly isUpright: boolean
}

export type PictureEffect =
  | { readonly do: 'toggleBars' | 'togglePlay' | 'seekBack' | 'seekOn' }
  /** A tap that may be the first half of a double one: it counts when none follows within `doubleTapTime`. */
  | { readonly do: 'waitForSecondTap' }
  | { readonly do: 'changeVolume'; readonly by: number }

export interface PictureGesture {
  readonly press?: PicturePointer
  readonly last?: PicturePointer
  readonly isDrag?: boolean
  /** A tap at a side, with its time. */
  readonly firstTap?: { readonly side: 'left' | 'right'; readonly at: number }
}

export const doubleTapTime = 300
const tapTravel = 10

type Zone = 'left' | 'right' | 'centre' | 'elsewhere'

/** Outside the middle a double tap moves the film. Where the bars lie on the picture, its centre plays and pauses. */
function zoneOf({ x, y }: PicturePointer, layout: PlayerLayout): Zone {
  const lies = layout === 'filled' || layout === 'desktop'
  if (lies && Math.abs(x - 0.5) < 0.14 && Math.abs(y - 0.5) < 0.25) return 'centre'
  if (layout === 'desktop') return 'elsewhere'
  const side = lies ? 1 / 5 : 1 / 3
  if (x < side) return 'left'
  return x > 1 - side ? 'right' : 'elsewhere'
}

/** What fingers and mouse do to the picture. */
export function followPicture(
  gesture: PictureGesture,
  pointer: PicturePointer,
  layout: PlayerLayout,
): readonly [PictureGesture, PictureEffect?] {
  const { press, last, isDrag = false, firstTap } = gesture
  if (pointer.do === 'press') return [{ press: pointer, last: pointer, firstTap }]
  if (!press || !last || pointer.do === 'cancel') return [{ firstTap }]
  if (pointer.do === 'release') return isDrag || pointer.travel >= tapTravel ? [{}] : tap(pointer, layout, firstTap)
  if (layout === 'upright' || (!isDrag && pointer.travel < tapTravel)) return [gesture]
  // Should it turn upwards, only the way from there counts.
  if (!isDrag && !pointer.isUpright) return [{ ...gesture, last: pointer }]
  return [
    { press, last: pointer, isDrag: true },
    { do: 'changeVolume', by: pointer.height - last.height },
  ]
}

function tap(
  pointer: PicturePointer,
  layout: PlayerLayout,
  firstTap: PictureGesture['firstTap'],
): readonly [PictureGesture, PictureEffect] {
  const zone = zoneOf(pointer, layout)
  if (zone === 'centre') return [{}, { do: 'togglePlay' }]
  if (zone === 'elsewhere') return [{}, { do: 'toggleBars' }]
  const isSecond = firstTap?.side === zone && pointer.at - firstTap.at <= doubleTapTime
  if (isSecond) return [{}, { do: zone === 'left' ? 'seekBack' : 'seekOn' }]
  return [{ firstTap: { side: zone, at: pointer.at } }, { do: 'waitForSecondTap' }]
}
