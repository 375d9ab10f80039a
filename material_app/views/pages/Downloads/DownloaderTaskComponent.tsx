/*
 * Draws one row of the downloads: picture with state, name, facts, size and menu. The task comes
 * in as a prop and decides nearly all of it, while the watch progress is selected from the bloc.
 * What the row can do comes from useDownloadActions: the mark on the picture toggles, the name
 * plays once the file is complete, and the menu runs the entry chosen. As memo compares props by
 * identity, a step of the download must arrive as a new task object; one changed in place would
 * not render the row.
 */
import { downloads } from 'material_app/blocs/downloads/DownloadsBloc.ts'
import { formatBytes } from 'material_app/blocs/downloads/formatBytes.ts'
import { useScreen } from 'material_app/utils/responsive.ts'
import { cutText, languageOfText } from 'material_app/utils/textDirection.ts'
import { useLanguage, useText } from 'material_app/utils/texts.ts'
import { memo } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { DownloaderTaskInfo } from 'shared/models/DownloaderTaskInfo.ts'
import { playlistItemTypeTexts } from 'shared/models/MediaType.ts'
import { photoUrlForRatio } from 'shared/models/Photo.ts'
import { episodeCodeLabel } from 'shared/models/seriesTexts.ts'
import { formatDurationText } from 'shared/models/timeTexts.ts'
import { Pressable } from '../../components/Buttons/Pressable.tsx'
import { CustomNetworkImage } from '../../components/Pictures/CustomNetworkImage.tsx'
import { DownloaderItemActions } from './DownloaderItemActions.tsx'
import styles from './DownloaderTaskComponent.module.css'
import { DownloadStatus } from './DownloadStatus.tsx'
import { useDownloadActions } from './useDownloadActions.ts'

/** A download. Only its own steps render it. */
export const DownloaderTaskComponent = memo(function DownloaderTaskComponent({ task }: { task: DownloaderTaskInfo }) {
  const text = useText()
  const language = useLanguage()
  const { kind: screen } = useScreen()
  const actions = useDownloadActions(task)
  // Selected for this task alone, and handed to the picture when the download is done; before that
  // the picture gets 0.
  const watched = useBloc(downloads, bloc => bloc.watchProgressOf(task))
  const { type, status, seasonNumber: season, episodeNumber: episode, selectedQuality } = task
  const typeName = text(playlistItemTypeTexts[type].localizedName)
  // An empty name falls back to the type as well, which ?? would not do.
  const name = task.name || typeName
  const isDone = status === 'downloaded'
  // Compared with undefined, so that an episode numbered 0 still gets its code. An episode without
  // a number shows the name of its type.
  const isPart = type === 'episode' && episode !== undefined
  // A finished download shows one size, any other what has arrived and the total: 50 of 200 bytes
  // become two texts, joined by a slash below.
  const size = [task.downloadedVolume, ...(isDone ? [] : [task.totalVolume])].map(bytes => formatBytes(bytes, language))
  const facts = [
    isPart ? episodeCodeLabel({ season, episode }, text, language) : typeName,
    formatDurationText(task.duration, text, language),
  ]
  // Made once for both cases below: within a button when it can be played, plain otherwise. The
  // language follows the name itself, not that of the app.
  const title = (
    <span {...cutText(name)} lang={languageOfText(name)} className={styles.name}>
      {name}
    </span>
  )
  return (
    <article className={styles.row}>
      <div className={styles.picture}>
        <CustomNetworkImage
          url={photoUrlForRatio(task.photos, 'horizontal', screen)}
          ratioType="horizontal"
          borderRadius={8}
          mediaLevel={isDone ? task.level : undefined}
          progress={isDone ? watched : 0}
        />
        <DownloadStatus task={task} onPress={actions.toggle} />
      </div>
      <div className={styles.texts}>
        <h3>
          {isDone ? (
            <Pressable onPress={actions.play} className={styles.play}>
              {title}
            </Pressable>
          ) : (
            title
          )}
        </h3>
        <p className={styles.facts}>{facts.filter(Boolean).join(' · ')}</p>
        <p className={styles.facts}>
          <bdi>{selectedQuality}</bdi> · <bdi dir="ltr">{size.join(' / ')}</bdi>
        </p>
        {status === 'downloading' && <p className={styles.note}>{text('download_goes_on')}</p>}
      </div>
      <div className={styles.menu}>
        <DownloaderItemActions entryBuilder={actions.entries} onEntrySelected={run => run()} />
      </div>
    </article>
  )
})
