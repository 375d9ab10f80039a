/** Which bars of the player show. */
export interface PlayerBars {
  readonly top: boolean
  readonly panel: boolean
}

export const shownBars: PlayerBars = { top: true, panel: true }

interface Pinned {
  /** The panel stays. */
  readonly isPinned: boolean
}

export const hiddenBars = ({ isPinned }: Pinned): PlayerBars => ({ top: false, panel: isPinned })

/** A tap on the picture. A film that stands keeps its bars where they lie on the picture. */
export function barsAfterTap(
  bars: PlayerBars,
  { isPinned, mayHide }: Pinned & { readonly mayHide: boolean },
): PlayerBars {
  if (!bars.top || !bars.panel) return shownBars
  return mayHide ? hiddenBars({ isPinned }) : bars
}
