/*
 * Offers the download qualities of what plays now and closes once one is chosen. The list is keyed
 * by the media key, so another title gets a new list without the state of the former one.
 */
import { useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { DownloadQualities } from '../Downloads/DownloadQualities.tsx'
import { SheetToolbar } from '../Sheets/SheetToolbar.tsx'
import { usePlayer } from './PlayerContext.ts'

export function MediaDownloadQualitiesSheet() {
  const text = useText()
  const { actions, media } = usePlayer()
  // While nothing is loaded, only the toolbar shows.
  const current = useBloc(media, ({ currentMedia }) => currentMedia)
  const close = () => actions.closeMediaSheet()
  return (
    <>
      <SheetToolbar title={text('select_download_quality')} onClose={close} />
      {current && <DownloadQualities key={mediaInfo(current).mediaKey} media={current} onChosen={close} />}
    </>
  )
}
