/*
 * Two small buttons stand in a row for one video of a channel: one for watching it, one for its
 * download. The caller owns the stage of the download and passes it in; a press on the second
 * button hands the video back through `onDownload`. Without a video neither button gets a press
 * handler, and while loading both are covered by skeletons of a fixed size.
 */
import type { StreamVideo } from 'shared/models/StreamVideo.ts'
import type { IconName } from '../../../assets/icons.ts'
import { playMedia } from '../../../router/openPages.ts'
import { usePage } from '../../../router/PageHost.tsx'
import { type TextKey, useText } from '../../../utils/texts.ts'
import { FilledButtonTavikComponent } from '../../components/Buttons/FilledButtonTavikComponent.tsx'
import { SkeletonContent } from '../../components/Loading/SkeletonContent.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import styles from './StreamVideoActions.module.css'

interface Props {
  /** Absent until one is chosen. */
  video?: StreamVideo
  isLoading?: boolean
  /** How far the download of this video is. */
  download?: keyof typeof downloads
  /** Starts the download, or stops the one that runs. */
  onDownload: (video: StreamVideo) => void
  /** Gets what the player leaves behind: the place where the user stopped, for example. */
  onWatched?: (result: unknown) => void
}

/**
 * Label and icon of the second button by stage of the download. The keys also form the type of the
 * `download` prop, so a stage added here is accepted there at once; `satisfies` checks the text
 * keys and icon names while `as const` keeps the literal types.
 */
const downloads = {
  none: { label: 'download', icon: 'ic_download' },
  running: { label: 'cancel_download', icon: 'ic_clear' },
  done: { label: 'downloaded', icon: 'ic_download' },
} as const satisfies Record<string, { label: TextKey; icon: IconName }>

/** What can be done with a video of a channel. */
export function StreamVideoActions({ video, isLoading = false, download = 'none', onDownload, onWatched }: Props) {
  const text = useText()
  const { address } = usePage()
  // With `running` the button reads `cancel_download`, yet its press still ends in `onDownload`,
  // so the caller has to tell a start from a stop by its own state.
  const { label, icon } = downloads[download]
  const watch = async (media: StreamVideo) => onWatched?.(await playMedia(address, media))
  return (
    <div className={styles.row}>
      <SkeletonContent isLoading={isLoading} width={110} height={32}>
        <FilledButtonTavikComponent
          label={text('watch')}
          leading={<CustomAssetPicture asset="ic_play_rounded" size={16} />}
          onPressed={video && (() => watch(video))}
          backgroundColor="var(--accent)"
          foregroundColor="light-dark(#fff, #000)"
          size="small"
        />
      </SkeletonContent>
      <SkeletonContent isLoading={isLoading} width={100} height={32}>
        <FilledButtonTavikComponent
          label={text(label)}
          leading={<CustomAssetPicture asset={icon} size={16} />}
          onPressed={video && (() => onDownload(video))}
          backgroundColor="color-mix(in srgb, var(--accent) 30%, transparent)"
          foregroundColor="var(--text)"
          size="small"
        />
      </SkeletonContent>
    </div>
  )
}
