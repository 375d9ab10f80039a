import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { Outcome } from 'shared/blocs/bloc/Outcome.ts'
import { begun } from 'shared/blocs/bloc/PagedList.ts'
import type { Media } from 'shared/models/Media.ts'
import type { PlaylistItemType } from 'shared/models/MediaType.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { StreamPlayList } from 'shared/models/StreamChannel.ts'
import { libraryCalls } from './libraryCalls.ts'
import { UserRecordList } from './UserRecordList.ts'
import { UserRecords } from './UserRecords.ts'

const fields = ['title', 'photos', 'videos_count', 'audios_count', 'total_duration', 'total_vocabs'] as const

const { stream, series, movie } = libraryCalls
/** Where a playlist has titles of this type. */
const listsOfType: { readonly [type in PlaylistItemType]?: typeof movie } = { stream, episode: series, movie }

/** The user's own playlists, the same wherever they are listed. */
export class Playlists extends UserRecords<StreamPlayList, (typeof fields)[number]> {
  /** How often one was made, changed or filled: what was read of them before is outdated. */
  changes = 0
  private readonly onTheirWay = new Set<string>()

  constructor() {
    super({
      fields,
      readAnew: ({ id = 0, type = 'playlist' }) => Bloc.mainDataManager.getLibrary(id, type),
      onTaken: () => this.tellChange(),
    })
  }

  /** Playlists, favourites and saved videos are counted apart, and the last two may have no ids at all. */
  override keyOf({ type = 'playlist', id = 0 }: StreamPlayList): string {
    return `${type}:${id}`
  }

  /** With the lists that everybody has: favourites and saved videos. */
  listAll(): UserRecordList<StreamPlayList> {
    return begun(new UserRecordList<StreamPlayList>(this, page => Bloc.mainDataManager.getPlaylists(page)))
  }

  create(title: string): Promise<Outcome<StreamPlayList>> {
    return this.make({
      name: title,
      call: () => Bloc.mainDataManager.createPlaylist(title),
      list: page => Bloc.mainDataManager.getPlaylists(page),
    })
  }

  rename({ id = 0 }: StreamPlayList, title: string): Promise<Outcome<StreamPlayList>> {
    return this.save(() => Bloc.mainDataManager.renamePlaylist(id, title), {
      sent: StreamPlayList.create({ id, title }),
    })
  }

  remove(playlist: StreamPlayList): Promise<boolean> {
    return this.tellBackend(playlist, 'deleted', () => Bloc.mainDataManager.deletePlaylist(playlist.id ?? 0))
  }

  /**
   * Resolves with nothing when the backend has not taken it. `isNew`: it was surely not there before, and may be taken
   * out again. Of two taps the first counts: nothing shows until the answer.
   */
  async put(media: Media, { id = 0 }: StreamPlayList): Promise<{ readonly isNew: boolean } | undefined> {
    const { type = 'movie', mediaId } = mediaInfo(media)
    const way = `${type} ${mediaId} ${id}`
    if (this.onTheirWay.has(way)) return undefined
    this.onTheirWay.add(way)
    // This only finds out whether "undo" can be offered: nobody waits for it until all of a long playlist has come.
    const list = listsOfType[type]
    const isMeant = (item: Media) => mediaInfo(item).mediaId === mediaId
    const found = list && (await this.findSoon(way, page => list(id, 'playlist', page), isMeant, true, 2))
    const isNew = found?.kind === 'done' && !found.data
    const isTaken = await this.fill(Bloc.mainDataManager.addToPlaylist(id, type, mediaId))
    this.onTheirWay.delete(way)
    return isTaken ? { isNew } : undefined
  }

  takeOut(media: Media, { id = 0 }: StreamPlayList): Promise<boolean> {
    const { type = 'movie', mediaId } = mediaInfo(media)
    return this.fill(Bloc.mainDataManager.removeFromPlaylist(id, type, mediaId))
  }

  private async fill(call: ReturnType<typeof Bloc.mainDataManager.addToPlaylist>): Promise<boolean> {
    const { kind } = await this.write(call)
    // A lost answer may have been a yes.
    if (kind !== 'refused') this.tellChange()
    return kind === 'done'
  }

  private tellChange(): void {
    this.changes++
    this.notifyChanged()
  }
}
