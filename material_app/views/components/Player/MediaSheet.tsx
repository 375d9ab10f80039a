import type { MediaSheetType, OpenSheet } from 'material_app/blocs/player/ActionsRepository.ts'
import { hasDrawer } from 'material_app/models/PlayerLayout.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { features, type PlayerSheetSlot } from 'material_app/start/features.ts'
import { type TextKey, useText } from 'material_app/utils/texts.ts'
import { type ComponentType, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { Dialog } from 'react-aria-components'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { OverlayFrame } from '../Sheets/OverlayHost.tsx'
import { type Overlay, overlays } from '../Sheets/overlays.ts'
import { CompactToolbars } from '../Sheets/SheetToolbar.tsx'
import { CaptionFontSizeSheet } from './CaptionFontSizeSheet.tsx'
import { CaptionLanguagesSheet } from './CaptionLanguagesSheet.tsx'
import { CaptionSettingSheet } from './CaptionSettingSheet.tsx'
import { LeitnerBadgeSheet } from './LeitnerBadgeSheet.tsx'
import { CreateLeitnerSheet, LeitnerSheet } from './LeitnerSheet.tsx'
import { MediaDownloadQualitiesSheet } from './MediaDownloadQualitiesSheet.tsx'
import { MediaPlaylistSheet } from './MediaPlaylistSheet.tsx'
import { MediaQueueSheet } from './MediaQueueSheet.tsx'
import styles from './MediaSheet.module.css'
import { PlaybackQualitySheet } from './PlaybackQualitySheet.tsx'
import { PlaybackSpeedSheet } from './PlaybackSpeedSheet.tsx'
import { usePlayer } from './PlayerContext.ts'
import { SecondaryCaptionErrorSheet } from './SecondaryCaptionErrorSheet.tsx'
import { type Places, SheetContent } from './SheetContent.tsx'
import { LineAboveSheet, TranslateSheet } from './TranslateSheet.tsx'
import { TranslateSheetController } from './TranslateSheetController.ts'
import { VideoOptionsSheet } from './VideoOptionsSheet.tsx'

type SheetView = ComponentType<{ height: TranslateSheetController }>

const sheets: Readonly<Record<Exclude<MediaSheetType, PlayerSheetSlot>, SheetView>> = {
  options: VideoOptionsSheet,
  queue: MediaQueueSheet,
  playlist: MediaPlaylistSheet,
  captionSetting: CaptionSettingSheet,
  captionLanguages: CaptionLanguagesSheet,
  captionFontSize: CaptionFontSizeSheet,
  playbackSpeed: PlaybackSpeedSheet,
  playbackQuality: PlaybackQualitySheet,
  downloadQualities: MediaDownloadQualitiesSheet,
  captionError: SecondaryCaptionErrorSheet,
  translate: TranslateSheet,
  leitnerBadge: LeitnerBadgeSheet,
  leitner: LeitnerSheet,
  createLeitner: CreateLeitnerSheet,
}

const viewOf = (type: MediaSheetType): SheetView =>
  type in sheets ? sheets[type as keyof typeof sheets] : features.playerSheets[type as PlayerSheetSlot]

/** Their own headings come with their code, too late to name the sheet. */
const lateTitles: Readonly<Record<PlayerSheetSlot, TextKey>> = {
  comments: 'comments',
  report: 'report',
  share: 'share_msg',
}

/** A closed sheet stays until it has left the screen. */
const exitTime = 300

function useOpenSheet(): { readonly sheet: OpenSheet | undefined; readonly isClosing: boolean } {
  const { actions } = usePlayer()
  const { mediaSheetType: type, mediaSheetId: id } = useBloc(actions, ({ mediaSheetType, mediaSheetId }) => ({
    mediaSheetType,
    mediaSheetId,
  }))
  const [last, setLast] = useState<OpenSheet>()
  useEffect(() => {
    if (type && id) {
      setLast({ type, id })
      return
    }
    const timer = setTimeout(() => setLast(undefined), exitTime)
    return () => clearTimeout(timer)
  }, [type, id])
  return type && id ? { sheet: { type, id }, isClosing: false } : { sheet: last, isClosing: true }
}

/** The open sheet of the player: over the page on upright phones, beside the picture elsewhere. */
export function MediaSheet() {
  const text = useText()
  const { actions, controller } = usePlayer()
  const { id: pageId } = usePage()
  const { sheet, isClosing } = useOpenSheet()
  const layout = useBloc(actions, ({ layout }) => layout)
  // What lies over it was opened after it, and has to stay above: until then drawer and sheet don't change places.
  const isCovered = useBloc(overlays, ({ list }) => list.some(overlay => overlay.pageId === pageId))
  const [isDrawer, setDrawer] = useState(hasDrawer(layout))
  if (isDrawer !== hasDrawer(layout) && !isCovered) setDrawer(!isDrawer)
  const { height, places } = useOpened(sheet, isDrawer)
  const snapSizes = useBloc(height, ({ snapSizes }) => snapSizes)
  const place = useFocusReturn(!isClosing)
  useRoomBesideFilm(isDrawer && !isClosing && hasDrawer(layout))
  // Beside the drawer the film may play on, behind the sheet nobody would see it.
  const coversFilm = !isDrawer && !isClosing && sheet?.type === 'translate'
  useEffect(() => {
    if (coversFilm) controller.pause()
  }, [coversFilm, controller])
  const Sheet = sheet && viewOf(sheet.type)
  const title = sheet && lateTitles[sheet.type as PlayerSheetSlot]
  const label = title && text(title)
  const content = Sheet && (
    <SheetContent places={places}>
      <Sheet height={height} />
    </SheetContent>
  )
  if (isDrawer) {
    return (
      <aside
        ref={place}
        className={styles.drawer}
        data-open={!isClosing || undefined}
        data-held={!hasDrawer(layout) || undefined}
        inert={isClosing}
      >
        {content && (
          // A new element for each sheet, so that it takes the focus: the button that had it is gone.
          <Dialog key={sheet?.id} aria-label={label} className={styles.dialog}>
            <CompactToolbars value={layout === 'filled'}>{content}</CompactToolbars>
          </Dialog>
        )}
      </aside>
    )
  }
  const frame: Overlay | undefined = sheet && {
    id: sheet.id,
    pageId,
    kind: 'sheet',
    scrollable: true,
    isClosing,
    label,
    content: () => content,
  }
  const translateFrame = { snapSizes, controller: height, above: <LineAboveSheet height={height} /> }
  return (
    <span ref={place} hidden>
      {frame && (
        <OverlayFrame
          key={frame.id}
          overlay={sheet?.type === 'translate' ? { ...frame, ...translateFrame } : frame}
          isCovered={isCovered}
        />
      )}
    </span>
  )
}

/** Each sheet begins anew. As a drawer, which a turned phone makes of it, it has room for everything from the start. */
function useOpened(sheet: OpenSheet | undefined, isDrawer: boolean) {
  const id = sheet?.id
  const [opened, setOpened] = useState(() => {
    const places: Places = { current: [] }
    return { id, isDrawer, height: new TranslateSheetController(), places }
  })
  if (opened.id === id && opened.isDrawer === isDrawer) return opened
  const height = new TranslateSheetController(isDrawer)
  const next = { id, isDrawer, height, places: opened.id === id ? opened.places : { current: [] } }
  setOpened(next)
  return next
}

/** What lies over all pages leaves the drawer free. */
function useRoomBesideFilm(isOpen: boolean) {
  useLayoutEffect(() => {
    const { dataset } = document.documentElement
    if (isOpen) dataset.drawer = ''
    return () => void delete dataset.drawer
  }, [isOpen])
}

/** What opened the first of the sheets gets the focus back after the last one. */
function useFocusReturn(isOpen: boolean) {
  const place = useRef<HTMLElement>(null)
  const opener = useRef<Element>(null)
  // Before the sheet itself takes the focus.
  useLayoutEffect(() => {
    if (isOpen) opener.current = document.activeElement
  }, [isOpen])
  useEffect(() => {
    if (!isOpen) return
    const main = place.current?.closest('main')
    return () => {
      const { activeElement } = document
      if (activeElement !== document.body && !activeElement?.closest('[inert]')) return
      const { current: from } = opener
      const isThere = from instanceof HTMLElement && from !== document.body && from.isConnected
      const next = isThere ? from : main
      next?.focus()
    }
  }, [isOpen])
  return place
}
