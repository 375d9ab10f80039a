import { playerAddress } from 'material_app/router/openPages.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { digits, useLanguage, useText } from 'material_app/utils/texts.ts'
import { difficultyLabel, parseMediaLevel } from 'shared/models/MediaLevel.ts'
import type { Episode } from 'shared/models/Series.ts'
import type { StreamVideo } from 'shared/models/StreamVideo.ts'
import { useDownload } from '../../components/Downloads/useDownload.ts'
import { MediaListRow } from '../../components/Media/MediaListRow.tsx'
import { mediaLines } from '../../components/Media/mediaLines.ts'
import { RatingLogo } from '../../components/Media/RatingLogo.tsx'
import { ExpandableDescription } from '../../components/Texts/ExpandableDescription.tsx'
import styles from './PartRow.module.css'
import { WatchActions } from './WatchActions.tsx'

interface Props {
  part: Episode | StreamVideo
  /** In place of its own title. */
  title?: string
  onWatch: () => void
  /** Its picture moves: it plays a minute of the video without a sound. */
  isPreviewed?: boolean
}

const looks = { horizontal: 'wide', vertical: 'tall', square: 'square' } as const
const shapes = ['horizontal', 'vertical', 'square'] as const

/** A video that was made for a phone held upright plays as one. Where nobody says so, its photos do. */
function lookOf({ ratio, photos }: Episode | StreamVideo) {
  if (ratio) return Math.abs(ratio - 1) < 0.01 ? 'square' : ratio < 1 ? 'tall' : 'wide'
  return looks[shapes.find(shape => photos?.some(photo => photo.ratio === shape && photo.url)) ?? 'horizontal']
}

/** An episode or a video on the page of its series or channel. A press anywhere plays it. */
export function PartRow({ part, title, onWatch, isPreviewed }: Props) {
  const text = useText()
  const language = useLanguage()
  const download = useDownload(part)
  const player = playerAddress(usePage().address, part)
  const isEpisode = part.kind === 'episode'
  const level = isEpisode && parseMediaLevel(part.level)
  const imdbRate = isEpisode ? Math.round(part.imdb_rate) : 0
  const lines = [
    ...mediaLines(part, 'part', text, language),
    level ? { label: `${text('video_level')}:`, value: text(difficultyLabel(level)) } : undefined,
  ]
  return (
    <MediaListRow
      media={part}
      title={title}
      lines={lines}
      hasActions
      isAmongParts
      href={null}
      onPress={onWatch}
      newTabHref={player}
      look={isPreviewed ? lookOf(part) : undefined}
      preview={isPreviewed ? part.transcode_url : undefined}
    >
      {part.description && (
        <div className={styles.description}>
          <ExpandableDescription key={part.description} text={part.description} />
        </div>
      )}
      <div className={styles.foot}>
        <WatchActions onWatch={onWatch} address={player} download={download?.state} onDownload={download?.press} />
        {imdbRate > 0 && (
          <span className={styles.rate}>
            <RatingLogo of="imdb" size={24} />
            {digits(imdbRate, language)}
          </span>
        )}
      </div>
    </MediaListRow>
  )
}

/** Where rows will be. */
export const PartRowsToCome = () => (
  <div className={styles.list}>
    {[0, 1, 2, 3, 4].map(row => (
      <MediaListRow key={row} media={undefined} />
    ))}
  </div>
)
