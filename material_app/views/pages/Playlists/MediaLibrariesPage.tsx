/*
 * Lists the user's playlists in one of two ways. Without `media` each row links to an address
 * below the present one; with it, a press puts the media into that list and leads nowhere. What
 * usePlaylists returns feeds the page and the row keys, and also takes in a newly made list at the
 * top.
 */
import { pathOf } from 'material_app/router/navigation.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { useText } from 'material_app/utils/texts.ts'
import type { Media } from 'shared/models/Media.ts'
import { ListPage } from '../../components/Lists/ListPage.tsx'
import { NoContentCtaComponent } from '../../components/PlaceHolder/NoContentCtaComponent.tsx'
import { NewPlaylistButton } from '../../components/Playlists/NewPlaylistButton.tsx'
import { PlaylistRow } from '../../components/Playlists/PlaylistRow.tsx'
import { addToPlaylist } from '../../components/Playlists/playlistCommands.ts'
import { usePlaylists } from '../../components/Playlists/usePlaylists.ts'
import styles from './MediaLibrariesPage.module.css'

interface Args {
  /** What the user wants to put into one of the lists. Without it a press opens them. */
  readonly media?: Media
}

/** The user's playlists, with all else that they keep. */
export default function MediaLibrariesPage({ args: { media } }: { args: Args }) {
  const text = useText()
  const { address } = usePage()
  const lists = usePlaylists()
  // Needed twice: when there are no lists at all, and when the filter below leaves none.
  const empty = <NoContentCtaComponent description={text('no_playlist_content_txt')} />
  return (
    <ListPage
      title={text('playlists')}
      list={lists}
      actions={[<NewPlaylistButton key="new" onMade={made => lists.putFirst(made)} />]}
      empty={empty}
    >
      {all => {
        // Only into the user's own lists something can be put here.
        const items = media ? all.filter(({ type }) => type === 'playlist') : all
        // The page's own `empty` doesn't cover this case: lists have come, but none is of type
        // 'playlist'.
        if (!items.length) return empty
        // `href` and `onPress` exclude each other. A list of type 'playlist' with id 5 adds
        // '/playlist/5' to the present path, and one without id ends in '/0'.
        return (
          <ul className={styles.lists}>
            {items.map(list => (
              <li key={lists.keyOf(list)}>
                <PlaylistRow
                  playlist={list}
                  href={media ? null : `${pathOf(address)}/${list.type}/${list.id ?? 0}`}
                  onPress={media && (() => void addToPlaylist(media, list))}
                />
              </li>
            ))}
          </ul>
        )
      }}
    </ListPage>
  )
}
