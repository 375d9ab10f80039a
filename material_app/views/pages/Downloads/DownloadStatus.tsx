/*
 * Shows the state of one download and, unless it is finished, offers a press to change it. Each
 * unfinished state looks up its label, icon and action in a table, and the progress fills both the
 * ring and the text. The same onPress is called in every such state, so the caller has to tell
 * from the task whether to stop or resume.
 */
import type { IconName } from 'material_app/assets/icons.ts'
import { type TextKey, useLanguage, useText } from 'material_app/utils/texts.ts'
import type { DownloaderTaskInfo, DownloaderTaskStatus } from 'shared/models/DownloaderTaskInfo.ts'
import { Pressable } from '../../components/Buttons/Pressable.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { ProgressRing } from '../../components/Progress/ProgressRing.tsx'
import styles from './DownloadStatus.module.css'

interface Look {
  readonly label: TextKey
  readonly icon: IconName
  /**
   * Names what a press will do, for screen readers; the label says what is going on now.
   */
  readonly action: TextKey
}

/**
 * A finished download returns before the lookup, and "undefined" is mapped to another entry. Any
 * further status added to the type has to get a look here.
 */
const looks: { readonly [status in Exclude<DownloaderTaskStatus, 'downloaded' | 'undefined'>]: Look } = {
  downloading: { label: 'downloading', icon: 'ic_pause', action: 'cancel_downloading' },
  paused: { label: 'paused', icon: 'ic_play_rounded', action: 'resume_download' },
  failed: { label: 'failed', icon: 'ic_retry', action: 'resume_download' },
  inQueue: { label: 'in_queue', icon: 'ic_play_rounded', action: 'resume_download' },
}

/** Lies over the picture of a download: a press stops it or lets it go on. A finished one is played by its whole row. */
export function DownloadStatus({ task, onPress }: { task: DownloaderTaskInfo; onPress: () => void }) {
  const text = useText()
  const language = useLanguage()
  // The defaults cover missing fields only: a task without a status is treated as failed, which
  // offers to resume it.
  const { status = 'failed', progress = 0 } = task
  if (status === 'downloaded') {
    return (
      <span className={styles.ready}>
        <CustomAssetPicture asset="ic_play_rounded" size={18} />
      </span>
    )
  }
  // Here "undefined" is a text and a status of its own, which the default above does not catch. It
  // takes label, icon and action from failed.
  const { label, icon, action } = looks[status === 'undefined' ? 'failed' : status]
  // Progress runs from 0 to 100, while the percent style multiplies by 100 itself: 45 becomes 0.45
  // and is written as 45%, in the digits of the language.
  const percent = (progress / 100).toLocaleString(language, { style: 'percent' })
  return (
    <Pressable onPress={onPress} semanticLabel={`${text(action)} (${text(label)})`} className={styles.status}>
      <ProgressRing value={progress / 100} size={32} color={status === 'failed' ? '#ff7a6e' : 'var(--secondary)'}>
        <CustomAssetPicture asset={icon} size={14} />
      </ProgressRing>
      <span>{status === 'inQueue' ? text(label) : `${text(label)} ${percent}`}</span>
    </Pressable>
  )
}
