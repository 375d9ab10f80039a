/*
 * Draws one row of the play queue: picture with progress, name, facts and number of words. The
 * item supplies most of it, while the player tells whether the row is the current one and the
 * marks tell how far its title was watched. A tap is handed to the parent through onTap.
 */
import { isOfSeries } from 'material_app/blocs/player/PlayQueue.ts'
import { locator } from 'material_app/start/locator.ts'
import { useScreen } from 'material_app/utils/responsive.ts'
import { cutText } from 'material_app/utils/textDirection.ts'
import { digits, useLanguage, useText } from 'material_app/utils/texts.ts'
import { formatPlaybackTime } from 'playdeck/ui/formatPlaybackTime.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { photoUrlForRatio } from 'shared/models/Photo.ts'
import { mediaOfQueueItem, type PlayQueueItem } from 'shared/models/PlayQueueItem.ts'
import { episodeCodeLabel, parseSeasonEpisodeCode } from 'shared/models/seriesTexts.ts'
import { Pressable } from '../Buttons/Pressable.tsx'
import { CustomNetworkImage } from '../Pictures/CustomNetworkImage.tsx'
import { usePlayer } from './PlayerContext.ts'
import styles from './QueueItem.module.css'

interface Props {
  item: PlayQueueItem
  /** Its place in the queue, from 0. */
  index: number
  onTap: () => void
}

export function QueueItem({ item, index, onTap }: Props) {
  const text = useText()
  const language = useLanguage()
  const { kind } = useScreen()
  const player = usePlayer()
  const { argument } = player
  // A missing duration counts as 0, which leaves out the time and keeps the progress at 0 without
  // dividing. Otherwise a place of 300 in a duration of 1200 gives 0.25, and a place past the end
  // is held at 1.
  const { type, title, photos, duration = 0, vocabs, episode_code } = item
  const media = argument.media && mediaOfQueueItem(item, argument.media)
  const isCurrent = useBloc(player.media, () => player.argument.id === item.id)
  // Where the argument has no media there is nothing to look a mark up by, and the place is 0.
  const place = useBloc(locator().marks, marks => (media && mediaInfo(marks.of(media)).lastTime) ?? 0)
  // The parsed episode code comes first; the defaults fill what it lacks. A season number of 0
  // counts as none. Without a code or an episode number, the row at index 4 becomes episode 5.
  const { season = item.season_number || undefined, episode = item.episode_number ?? index + 1 } =
    parseSeasonEpisodeCode(episode_code) ?? {}
  const isEpisode = isOfSeries(argument) || type === 'series' || type === 'episode'
  const name = isEpisode ? episodeCodeLabel({ season, episode }, text, language) : title
  // Facts that don't apply are false here and are filtered out before joining, so no stray dot is
  // left between them.
  const facts = [
    type === 'stream' && text('channel_episode', { episode: index + 1 }),
    duration > 0 && digits(formatPlaybackTime(duration), language),
  ]
  return (
    <Pressable onPress={onTap} isSelected={isCurrent} className={styles.item}>
      <span className={styles.picture}>
        <CustomNetworkImage
          url={photoUrlForRatio(photos, 'horizontal', kind)}
          ratioType="horizontal"
          progress={duration > 0 ? Math.min(place / duration, 1) : 0}
        />
      </span>
      <span className={styles.texts}>
        <span {...cutText(name)} className={styles.title}>
          {name}
        </span>
        <span className={styles.facts}>{facts.filter(Boolean).join(' · ')}</span>
        {!!vocabs?.vocab_count && (
          <span className={styles.facts}>{text('vocab_count_txt', { count: vocabs.vocab_count })}</span>
        )}
      </span>
    </Pressable>
  )
}
