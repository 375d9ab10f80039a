/*
 * Opens a titled sheet with the qualities of a media. The sheet's own close function is handed
 * down as `onChosen`, so it goes once a quality has been picked.
 */
import { useText } from 'material_app/utils/texts.ts'
import type { Media } from 'shared/models/Media.ts'
import { showAdaptiveDialog } from '../Sheets/showAdaptiveDialog.ts'
import { TitledSheet } from '../Sheets/TitledSheet.tsx'
import { useCloseSheet } from '../Sheets/useCloseSheet.ts'
import { DownloadQualities } from './DownloadQualities.tsx'

export const showDownloadQualities = (media: Media): void =>
  void showAdaptiveDialog(() => <DownloadQualitiesSheet media={media} />)

/**
 * A component of its own, because the hooks it calls need to run while the sheet is rendered, not
 * in `showDownloadQualities`.
 */
function DownloadQualitiesSheet({ media }: { media: Media }) {
  const text = useText()
  const close = useCloseSheet()
  return (
    <TitledSheet title={text('select_download_quality')}>
      <DownloadQualities media={media} onChosen={close} />
    </TitledSheet>
  )
}
