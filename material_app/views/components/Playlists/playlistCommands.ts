import { locator } from 'material_app/start/locator.ts'
import type { Media } from 'shared/models/Media.ts'
import type { StreamPlayList } from 'shared/models/StreamChannel.ts'
import { showPlaylistChangedBanner } from '../Banners/showMiniBanner.tsx'
import { showNameAndCoverSheet } from '../Leitner/NameAndCoverSheet.tsx'
import type { Command } from '../Menus/CommandMenu.tsx'
import { isSure } from '../Menus/commands.ts'

/** Makes a playlist, or gives one another name. Resolves with nothing when the user turned away. */
export const editPlaylist = (playlist?: StreamPlayList): Promise<StreamPlayList | undefined> =>
  showNameAndCoverSheet({
    title: playlist ? 'rename' : 'add_new_playlist',
    label: 'playlist_name',
    leastLength: 1,
    name: playlist?.title,
    save: name => {
      const { playlists } = locator()
      return playlist ? playlists.rename(playlist, name) : playlists.create(name)
    },
  })

/** What can be done with one of the user's own lists. */
export const playlistCommands = (playlist: StreamPlayList): readonly Command[] => [
  { name: 'edit', icon: 'ic_edit', label: 'edit', run: () => void editPlaylist(playlist) },
  {
    name: 'delete',
    icon: 'ic_delete',
    label: 'delete',
    run: async () => {
      if (await isSure('delete_playlist_description', 'ic_delete')) await locator().playlists.remove(playlist)
    },
  },
]

/** Puts a media into a playlist. For a moment the user can undo that, unless it was in there before. */
export async function addToPlaylist(media: Media, playlist: StreamPlayList): Promise<void> {
  const { playlists } = locator()
  const put = await playlists.put(media, playlist)
  if (!put) return
  const undo = put.isNew ? () => void playlists.takeOut(media, playlist) : undefined
  showPlaylistChangedBanner('success_add_to_playlist', undo)
}
