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

/** What stands around the picture of a page, in pixels. */
const controlsHeight = 300

/** Below a picture as wide as the window there would be no room for the controls. Wide ones are low only on phones. */
const isLow = ({ isPortrait, width, height, isTouch }: Situation) =>
  !isPortrait && (width > widest ? isTouch && height < 600 : height < (width * 9) / 16 + controlsHeight)

export function playerLayoutOf(situation: Situation): PlayerLayout {
  const isWide = situation.width > widest
  if (situation.isUpright && !isWide) return 'upright'
  if (situation.isFullScreen || isLow(situation)) return 'filled'
  return isWide ? 'desktop' : 'page'
}

/** Sheets open beside the picture, not over it. */
export const hasDrawer = (layout: PlayerLayout): boolean => layout === 'filled' || layout === 'desktop'
