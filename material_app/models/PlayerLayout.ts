/**
 * Where the parts of the player stand: below each other on a page, over an upright picture, over a wide picture that
 * fills the window, or the same inside a desktop page.
 */
export type PlayerLayout = 'page' | 'upright' | 'filled' | 'desktop'

interface Situation {
  readonly width: number
  readonly height: number
  /** Of the phone: a keyboard on the screen shortens the window. */
  readonly isPortrait: boolean
  readonly isTouch: boolean
  /** The picture is higher than wide. */
  readonly isUpright: boolean
  readonly isFullScreen: boolean
}

/** In pixels: wider windows have room beside the picture. */
const widest = 1032

/** Controls below the picture would leave it less than half the width of such a window. Wide ones are low on phones only. */
const isLow = ({ isPortrait, width, height, isTouch }: Situation) =>
  !isPortrait && (width > widest ? isTouch && height < 600 : height < 700)

export function playerLayoutOf(situation: Situation): PlayerLayout {
  const isWide = situation.width > widest
  if (situation.isUpright && !isWide) return 'upright'
  if (situation.isFullScreen || isLow(situation)) return 'filled'
  return isWide ? 'desktop' : 'page'
}

/** Sheets open beside the picture, not over it. */
export const hasDrawer = (layout: PlayerLayout): boolean => layout === 'filled' || layout === 'desktop'
