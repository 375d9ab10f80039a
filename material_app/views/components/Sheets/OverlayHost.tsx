import { isPlayerRouteActive, pageStack } from 'material_app/router/navigation.ts'
import { useFocusOnArrival } from 'material_app/router/useArrival.ts'
import { type CSSProperties, Fragment, type RefObject, useEffect, useMemo, useRef, useState } from 'react'
import { mergeRefs } from 'react-aria/mergeRefs'
import { useInteractOutside } from 'react-aria/useInteractOutside'
import { Dialog, Modal, ModalOverlay } from 'react-aria-components'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { useDismissNames } from '../Menus/useDismissNames.ts'
import styles from './OverlayHost.module.css'
import { type Overlay, overlays } from './overlays.ts'
import { SheetController } from './SheetController.ts'
import { useReturn } from './useReturn.ts'
import { type SheetDrag, useSheetDrag } from './useSheetDrag.ts'

/** The sheets and dialogs of one page: they hide and come back with it. */
export function OverlayHost({ pageId }: { pageId: string }) {
  const open = useBloc(overlays, ({ list }) => list.filter(overlay => overlay.pageId === pageId))
  return open.map((overlay, index) =>
    overlay.kind === 'menu' ? (
      <Fragment key={overlay.id}>{overlay.content(!overlay.isClosing)}</Fragment>
    ) : (
      <OverlayFrame key={overlay.id} overlay={overlay} isAbove={index > 0} isCovered={index < open.length - 1} />
    ),
  )
}

interface FrameProps {
  overlay: Overlay
  isAbove?: boolean
  /** Something else lies over it. */
  isCovered: boolean
}

export function OverlayFrame({ overlay, isAbove, isCovered }: FrameProps) {
  const { id, kind, barrierDismissible = true, scrollable, snapSizes, isClosing } = overlay
  const frame = useRef<HTMLDivElement>(null)
  useReturn(frame)
  useFocusOnArrival(frame, isCovered)
  const dismissNames = useDismissNames()
  const frameRef = useMemo(() => mergeRefs<HTMLDivElement>(frame, dismissNames), [dismissNames])
  const close = () => void pageStack().closeOverlay(id)
  const isStray = useStrayPress(frame)
  const [isDark] = useState(isPlayerRouteActive)
  const [controller] = useState(() => overlay.controller ?? new SheetController())
  // The size at the beginning. Later `useSheetDrag` sets it on the element, past React.
  const [size] = useState(controller.size)
  return (
    <ModalOverlay
      className={`${styles.barrier} ${styles[`${kind}Barrier`]}`}
      isOpen={!isClosing}
      inert={isClosing}
      onOpenChange={isOpen => isOpen || close()}
      isDismissable={barrierDismissible}
      isKeyboardDismissDisabled={!barrierDismissible}
      shouldCloseOnInteractOutside={() => !isStray.current}
      data-theme={isDark ? 'dark' : undefined}
      data-above={isAbove || undefined}
    >
      <Modal
        ref={frameRef}
        className={styles[kind]}
        data-scrollable={scrollable || undefined}
        data-sized={snapSizes && true}
        style={{ '--size': size } as CSSProperties}
      >
        {kind === 'sheet' && (
          <DragArea
            frame={frame}
            isEnabled={barrierDismissible || Boolean(snapSizes)}
            controller={controller}
            snapSizes={snapSizes}
            close={close}
          />
        )}
        {overlay.above}
        <Dialog className={styles.content} aria-label={overlay.label}>
          {overlay.content(!isClosing)}
        </Dialog>
      </Modal>
    </ModalOverlay>
  )
}

/** A sheet has risen by then, in milliseconds. */
const entrance = 300

/**
 * People press beside a sheet to put the keyboard away: what they have typed would go with the sheet. On slow phones
 * the second tap on what has opened it comes before they see it.
 */
function useStrayPress(frame: RefObject<HTMLElement | null>): RefObject<boolean> {
  const isStray = useRef(false)
  const shownAt = useRef(0)
  useEffect(() => {
    shownAt.current = performance.now()
  }, [])
  useInteractOutside({
    ref: frame,
    onInteractOutsideStart: ({ timeStamp }) => {
      const endsTyping = frame.current?.querySelector(':read-write:focus')
      isStray.current = timeStamp < shownAt.current + entrance || Boolean(endsTyping)
    },
    // A field that only loses the focus gets it back: it has to stay inside.
    onInteractOutside: () => isStray.current && frame.current?.querySelector<HTMLElement>('[role=dialog]')?.focus(),
  })
  return isStray
}

/** Inside the sheet, so that it comes to life when the sheet is on the screen. */
function DragArea({ frame, ...drag }: SheetDrag & { frame: RefObject<HTMLElement | null> }) {
  useSheetDrag(frame, drag)
  return null
}
