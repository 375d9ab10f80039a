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

const isPhoneOnItsSide = ({ isPortrait, height, isTouch }: Situation) => isTouch && !isPortrait && height < 600

export function playerLayoutOf(situation: Situation): PlayerLayout {
  const isWide = situation.width > 1032
  if (situation.isUpright && !isWide) return 'upright'
  if (situation.isFullScreen || isPhoneOnItsSide(situation)) return 'filled'
  return isWide ? 'desktop' : 'page'
}

/** Sheets open beside the picture, not over it. */
export const hasDrawer = (layout: PlayerLayout): boolean => layout === 'filled' || layout === 'desktop'
