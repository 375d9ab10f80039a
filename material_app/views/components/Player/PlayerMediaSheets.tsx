/*
 * Wraps the share sheet and the report sheet so that each works on the title that was current when
 * it opened. Each sheet reads its id from the player's actions once, on mount, and keeps its bloc
 * with the page under a key built from that id. Closing goes through the same actions, which also
 * tell when a sheet has ended.
 */
import { ReportBloc } from 'material_app/blocs/social/ReportBloc.ts'
import { SharableItemBloc } from 'material_app/blocs/social/SharableItemBloc.ts'
import { sharableMedia } from 'material_app/models/SharableItem.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { useState } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Media } from 'shared/models/Media.ts'
import { reportedItemFromMedia } from 'shared/models/Report.ts'
import { ReportSheet } from '../Reports/ReportSheet.tsx'
import { ShareSheet } from '../Share/ShareSheet.tsx'
import { usePlayer } from './PlayerContext.ts'

/** A sheet about the title that plays when it opens. */
const aboutMedia = (Sheet: (props: { media: Media }) => React.ReactNode) =>
  function OfPlayer() {
    // useState keeps the value of the first render, so the sheet stays with its title even when
    // the queue moves on beneath it. With no title at that moment nothing is rendered.
    const [media] = useState(usePlayer().media.currentMedia)
    return media && <Sheet media={media} />
  }

export const PlayerShareSheet = aboutMedia(({ media }) => {
  const { actions } = usePlayer()
  const [sheetId] = useState(actions.mediaSheetId)
  const bloc = usePageBloc(() => {
    const made = new SharableItemBloc(sharableMedia(media))
    // Not with its view: that also goes when another page covers the sheet.
    void actions.endOfSheet(sheetId).then(() => made.dispose())
    return made
  }, `share ${sheetId}`)
  return <ShareSheet bloc={bloc} onClose={() => actions.closeMediaSheet()} />
})

export const PlayerReportSheet = aboutMedia(({ media }) => {
  const { actions, media: about } = usePlayer()
  const [sheetId] = useState(actions.mediaSheetId)
  const bloc = usePageBloc(() => {
    const source = actions.isSheetNested ? 'playerOptionsReport' : 'playerReportControl'
    return new ReportBloc(reportedItemFromMedia(media), source)
  }, `report ${sheetId}`)
  // The title is marked as reported in any case; whether to close is decided by comparing ids, as
  // sending takes time.
  const leave = () => {
    about.markReported(media)
    // Another one may be open by now.
    if (actions.mediaSheetId === sheetId) actions.closeMediaSheet()
  }
  const isCompact = useBloc(actions, ({ layout }) => layout === 'filled')
  return <ReportSheet bloc={bloc} onSent={leave} onClose={() => actions.closeMediaSheet()} isCompact={isCompact} />
})
