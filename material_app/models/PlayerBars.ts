import type { PlayerLayout } from './PlayerLayout.ts'

/** Which bars of the player show. */
export interface PlayerBars {
  readonly top: boolean
  readonly panel: boolean
}

export const shownBars: PlayerBars = { top: true, panel: true }

interface Pinned {
  readonly layout: PlayerLayout
  /** The panel stays, and over an upright picture the bar at the top with it. */
  readonly isPinned: boolean
  readonly isPictureUpright: boolean
}

export const hiddenBars = ({ layout, isPinned, isPictureUpright }: Pinned): PlayerBars => ({
  top: isPinned && (layout === 'upright' || (layout === 'desktop' && isPictureUpright)),
  panel: isPinned,
})

/** A tap on the picture. A film that stands keeps its bars where they lie on the picture. */
export function barsAfterTap(
  bars: PlayerBars,
  { mayHide, ...pinned }: Pinned & { readonly mayHide: boolean },
): PlayerBars {
  if (!bars.top || !bars.panel) return shownBars
  return mayHide ? hiddenBars(pinned) : bars
}
