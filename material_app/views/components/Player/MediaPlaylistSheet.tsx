/*
 * Lists the user's playlists in the player and adds the current title to the one that is tapped.
 * The list is read again through useReadAgain, and a playlist made from the toolbar is put first
 * without waiting for that. A tap leaves the sheet open, so the title can go into several
 * playlists.
 */
import { hasDrawer } from 'material_app/models/PlayerLayout.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { StreamPlayList } from 'shared/models/StreamChannel.ts'
import { PagedPart } from '../Lists/PagedPart.tsx'
import { useReadAgain } from '../Lists/useReadAgain.ts'
import { ScrollArea } from '../Pages/ScrollArea.tsx'
import { NoContentCtaComponent } from '../PlaceHolder/NoContentCtaComponent.tsx'
import { NewPlaylistButton } from '../Playlists/NewPlaylistButton.tsx'
import { PlaylistRow } from '../Playlists/PlaylistRow.tsx'
import { addToPlaylist } from '../Playlists/playlistCommands.ts'
import { usePlaylists } from '../Playlists/usePlaylists.ts'
import { SheetToolbar } from '../Sheets/SheetToolbar.tsx'
import styles from './LeitnerSheet.module.css'
import { usePlayer } from './PlayerContext.ts'

/** Puts what plays into one of the user's playlists. */
export function MediaPlaylistSheet() {
  const text = useText()
  const { actions, media, argument } = usePlayer()
  const lists = usePlaylists()
  useReadAgain(lists, () => lists.refresh())
  const isDrawer = useBloc(actions, ({ layout }) => hasDrawer(layout))
  const add = (playlist: StreamPlayList) => {
    // Read at the time of the tap, so it is the title that plays then. Before any media is loaded,
    // the one the player was opened with takes its place; with neither, the tap does nothing.
    const played = media.currentMedia ?? argument.media
    if (played) void addToPlaylist(played, playlist)
  }
  // Needed twice: for a list without entries, and for one whose entries are all filtered out
  // below.
  const empty = <NoContentCtaComponent description={text('no_playlist_content_txt')} />
  return (
    <div className={styles.sheet} data-drawer={isDrawer || undefined}>
      <SheetToolbar
        title={text('playlists')}
        trailing={<NewPlaylistButton onMade={made => lists.putFirst(made)} />}
        onClose={() => actions.closeMediaSheet()}
      />
      <ScrollArea>
        <PagedPart list={lists} empty={empty}>
          {all => {
            // The list can hold other types too. With two playlists and one entry of another type,
            // two rows show.
            const own = all.filter(({ type }) => type === 'playlist')
            if (!own.length) return empty
            return (
              <ul className={styles.boxes}>
                {own.map(playlist => (
                  <li key={lists.keyOf(playlist)}>
                    <PlaylistRow playlist={playlist} href={null} onPress={() => add(playlist)} />
                  </li>
                ))}
              </ul>
            )
          }}
        </PagedPart>
      </ScrollArea>
    </div>
  )
}
