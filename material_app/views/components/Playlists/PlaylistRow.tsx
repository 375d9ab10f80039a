/*
 * Shows one playlist as a media row with its title, owner, a line of counts and duration, and a
 * menu or a bookmark at the end. The list from the props is what the playlists bloc is asked
 * about; the bloc's answer, if there is one, is what gets drawn and what the menu's commands act
 * on.
 */
import { locator } from 'material_app/start/locator.ts'
import { useLanguage, useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { displayTitle, type StreamPlayList } from 'shared/models/StreamChannel.ts'
import { formatDurationText } from 'shared/models/timeTexts.ts'
import { MediaListRow } from '../Media/MediaListRow.tsx'
import { CommandMenu } from '../Menus/CommandMenu.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { playlistCommands } from './playlistCommands.ts'
import styles from './playlists.module.css'

interface Props {
  playlist: StreamPlayList
  /** Where a press leads, if it does nothing else. */
  href: string | null
  onPress?: () => void
}

/** A list of what the user keeps. Their own ones can be renamed and deleted. */
export function PlaylistRow({ playlist, href, onPress }: Props) {
  const text = useText()
  const language = useLanguage()
  const shown = useBloc(locator().playlists, playlists => playlists.of(playlist)) ?? playlist
  const { type, user, total_vocabs, videos_count, audios_count, total_duration } = shown
  // A count that is 0 or undefined leaves a falsy entry, which is filtered out before the join.
  // With 12 words, 0 videos and 3 audios the line has the words, the audios and any duration text,
  // with no stray dot for the videos.
  const summary = [
    total_vocabs && text('vocab_count_txt', { count: total_vocabs }),
    videos_count && text('x_videos', { count: videos_count }),
    audios_count && text('x_audios', { count: audios_count }),
    formatDurationText(total_duration, text, language),
  ]
  // An empty summary or a missing owner becomes undefined, so no empty string is passed on as a
  // line. A type other than playlist or bookmark gets nothing at the end of its row.
  return (
    <div className={styles.row} data-private>
      <MediaListRow
        media={{ ...shown, title: displayTitle(shown, text) }}
        lines={[
          user?.fullname && text('user_fullname', { name: user.fullname }),
          summary.filter(Boolean).join(' · '),
        ].map(line => line || undefined)}
        href={href}
        onPress={onPress}
        trailing={
          type === 'playlist' ? (
            <CommandMenu commands={() => playlistCommands(shown)} />
          ) : (
            type === 'bookmark' && <CustomAssetPicture asset="ic_bookmark" className={styles.mark} />
          )
        }
      />
    </div>
  )
}
