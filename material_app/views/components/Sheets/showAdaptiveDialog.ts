import { currentScreen, type Screen } from 'material_app/utils/responsive.ts'
import type { ReactNode } from 'react'
import { type Close, type Overlay, type OverlayKind, overlays } from './overlays.ts'
import type { SheetController } from './SheetController.ts'
import { stopSmallPlayers } from './smallPlayers.ts'

export interface PresentationOptions {
  /** Whether a press outside, a drag down or Escape closes it. */
  readonly barrierDismissible?: boolean
  /** Whether it may grow with its content and scroll. */
  readonly scrollable?: boolean
  /** What it is for, where no heading inside says so. */
  readonly label?: string
  /**
   * The page that it belongs to, for what opens late. It waits until that page is seen, and never shows once the page
   * is left.
   */
  readonly pageId?: string
}

type Content<T> = (close: Close<T>) => ReactNode

/** Upright phones and tablets get a sheet, everything else a dialog. */
export const overlayKindOf = ({ kind, isPortrait }: Screen): OverlayKind =>
  kind !== 'desktop' && isPortrait ? 'sheet' : 'dialog'

/**
 * The one way to put something in front of the page. Resolves once it has been left, by whatever way: with the result,
 * or with nothing when the user turned away.
 *
 * The content is made once and keeps the values it was opened with. What can change while it is open is read from a
 * bloc inside it, with `useBloc`.
 */
export const showAdaptiveDialog = <T = void>(content: Content<T>, options?: PresentationOptions) =>
  present(overlayKindOf(currentScreen()), content, options)

/** A sheet on every screen. */
export const showAppBottomSheet = <T = void>(content: Content<T>, options?: PresentationOptions) =>
  present('sheet', content, options)

/** A dialog on every screen, also on phones. */
export const showAppDialog = <T = void>(content: Content<T>, options?: PresentationOptions) =>
  present('dialog', content, options)

interface ScrollableOptions {
  readonly isDismissible?: boolean
  readonly label?: string
  /** To follow the sheet and to move it. It opens at the controller's size. */
  readonly controller?: SheetController
  /** Stands over the upper edge of the sheet and moves with it. */
  readonly above?: ReactNode
}

/**
 * A sheet for long content, as high as the window unless its controller says otherwise. A finger can leave it at these
 * shares of the window; pulled down from the lowest one it closes.
 */
export const showScrollableSheet = <T = void>(
  content: Content<T>,
  snapSizes: readonly number[],
  { isDismissible, label, ...sheet }: ScrollableOptions = {},
) => present('sheet', content, { barrierDismissible: isDismissible, label }, { ...sheet, snapSizes })

async function present<T>(
  kind: OverlayKind,
  content: Content<T>,
  { barrierDismissible = true, scrollable = true, label, pageId }: PresentationOptions = {},
  sheet?: Pick<Overlay, 'snapSizes' | 'controller' | 'above'>,
): Promise<T | undefined> {
  await stopSmallPlayers()
  return overlays.show<T>(close => {
    const shown = content(close)
    return { ...sheet, kind, content: () => shown, barrierDismissible, scrollable, label }
  }, pageId)
}
