/*
 * Gives the icon and words of a download button for each state. The type is mapped over
 * `DownloadState`, so a state added there won't compile until it has a row here.
 */
import type { IconName } from 'material_app/assets/icons.ts'
import type { TextKey } from 'material_app/utils/texts.ts'
import type { DownloadState } from './useDownload.ts'

interface Label {
  readonly icon: IconName
  readonly label: TextKey
  /** The same in full. */
  readonly hint: TextKey
}

export const downloadLabels: { readonly [state in DownloadState]: Label } = {
  none: { icon: 'ic_download', label: 'download', hint: 'do_download' },
  running: { icon: 'ic_clear', label: 'cancel', hint: 'cancel_download' },
  done: { icon: 'ic_download', label: 'downloaded', hint: 'downloaded' },
}
