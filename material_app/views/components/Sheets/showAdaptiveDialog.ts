import type { ReactNode } from 'react'
import { currentScreen, type Screen } from '../../../utils/responsive.ts'
import { type Close, type OverlayKind, overlays } from './overlays.ts'
import { stopSmallPlayers } from './smallPlayers.ts'

export interface PresentationOptions {
  /** Whether a press outside, a drag down or Escape closes it. */
  readonly barrierDismissible?: boolean
  /** Whether it may grow with its content and scroll. */
  readonly scrollable?: boolean
  /** What it is for, where no heading inside says so. */
  readonly label?: string
}

type Content<T> = (close: Close<T>) => ReactNode

/** Upright phones and tablets get a sheet, everything else a dialog. */
export const overlayKindOf = ({ kind, isPortrait }: Screen): OverlayKind =>
  kind !== 'desktop' && isPortrait ? 'sheet' : 'dialog'

/**
 * The one way to put something in front of the page. Resolves once it has been left, by whatever way: with the result,
 * or with nothing when the user turned away.
 */
export async function showAdaptiveDialog<T = void>(
  content: Content<T>,
  options?: PresentationOptions,
): Promise<T | undefined> {
  await stopSmallPlayers()
  return present(overlayKindOf(currentScreen()), content, options)
}

/** A sheet on every screen. */
export const showAppBottomSheet = <T = void>(content: Content<T>, options?: PresentationOptions) =>
  present('sheet', content, options)

/** A dialog on every screen, also on phones. */
export const showAppDialog = <T = void>(content: Content<T>, options?: PresentationOptions) =>
  present('dialog', content, options)

/** A sheet as high as the screen, for long content. A finger can also leave it at these parts of its height. */
export const showScrollableSheet = <T = void>(
  content: Content<T>,
  snapSizes: readonly number[],
  { isDismissible, label }: { readonly isDismissible?: boolean; readonly label?: string } = {},
) => present('sheet', content, { barrierDismissible: isDismissible, label }, snapSizes)

function present<T>(
  kind: OverlayKind,
  content: Content<T>,
  { barrierDismissible = true, scrollable = true, label }: PresentationOptions = {},
  snapSizes?: readonly number[],
): Promise<T | undefined> {
  return overlays.show<T>(close => {
    const shown = content(close)
    return { kind, content: () => shown, barrierDismissible, scrollable, snapSizes, label }
  })
}
