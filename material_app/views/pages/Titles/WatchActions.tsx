import { useText } from 'material_app/utils/texts.ts'
import { FilledButtonTavikComponent } from '../../components/Buttons/FilledButtonTavikComponent.tsx'
import { downloadLabels } from '../../components/Downloads/downloadLabels.ts'
import type { DownloadState } from '../../components/Downloads/useDownload.ts'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import styles from './WatchActions.module.css'

interface Props {
  onWatch: () => void
  /** That of the player. */
  address?: string
  /** How far the download is. */
  download?: DownloadState
  /** Starts the download, or stops the one that runs. Without it there is no such button. */
  onDownload?: () => void
}

/** What can be done with an episode of a series or a video of a channel. */
export function WatchActions({ onWatch, address, download = 'none', onDownload }: Props) {
  const text = useText()
  const { hint, icon } = downloadLabels[download]
  return (
    <div className={styles.row}>
      <FilledButtonTavikComponent
        label={text('watch')}
        leading={<CustomAssetPicture asset="ic_play_rounded" size={16} />}
        onPressed={onWatch}
        newTabHref={address}
        backgroundColor="var(--accent)"
        foregroundColor="var(--on-accent)"
        size="small"
      />
      {onDownload && (
        <FilledButtonTavikComponent
          label={text(hint)}
          leading={<CustomAssetPicture asset={icon} size={16} />}
          onPressed={onDownload}
          backgroundColor="color-mix(in srgb, var(--accent) 30%, transparent)"
          foregroundColor="var(--text)"
          size="small"
        />
      )}
    </div>
  )
}
