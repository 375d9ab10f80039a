import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { moment } from 'shared/blocs/bloc/moment.ts'
import { SharedRecords } from 'shared/blocs/bloc/SharedRecords.ts'
import type { Media, MediaKind, MediaOf } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import type { ResponseEntity } from 'shared/models/ResponseEntity.ts'
import { joinTabs } from 'shared/platform/tabs.ts'
import type { Operation } from 'shared/resources/ApiClientProvider.ts'
import { isOfKnownKind, mediaOf, type ShownMedia } from '../../models/ShownMedia.ts'
import { locator } from '../../start/locator.ts'

interface Marks {
  readonly is_watched: boolean
  readonly is_bookmarked: boolean
  readonly is_subscribed: boolean
  /** Where the user stopped, in seconds. */
  readonly last_time: number
}

/** Where the user has stopped on this device. */
interface Reached {
  readonly seconds: number
  readonly at: number
  /** The backend may not have heard of it yet. While it names one of these, the user has not gone on elsewhere. */
  readonly knownPlaces: readonly number[]
}

const names = ['is_watched', 'is_bookmarked', 'is_subscribed', 'last_time'] as const

/** What a tap flips. */
export type Mark = Exclude<(typeof names)[number], 'last_time'>

type Flip = () => Operation<ResponseEntity<unknown>>
type Flips = { readonly [Kind in MediaKind]?: (media: MediaOf<Kind>) => Flip | undefined }

const bookmark = (type: string) => (media: { readonly id: number | undefined }) => {
  const { id } = media
  return id === undefined ? undefined : () => Bloc.mainDataManager.toggleBookmark(type, id)
}

const flips: { readonly [mark in Mark]: Flips } = {
  is_bookmarked: { movie: bookmark('movie'), episode: bookmark('episode'), stream: bookmark('stream') },
  is_watched: {
    movie: ({ id }) => (id === undefined ? undefined : () => Bloc.mainDataManager.toggleMovieWatched(id)),
    episode: ({ id, series_id, season_id }) =>
      id === undefined || series_id === undefined || season_id === undefined
        ? undefined
        : () => Bloc.mainDataManager.toggleEpisodeWatched(series_id, season_id, id),
    stream: ({ id, channel_id, playlist_id = 0 }) =>
      id === undefined || channel_id === undefined
        ? undefined
        : () => Bloc.mainDataManager.toggleStreamVideoWatched(channel_id, playlist_id, id),
  },
  is_subscribed: {
    series: ({ id }) => (id === undefined ? undefined : () => Bloc.mainDataManager.toggleSeriesSubscription(id)),
    channel: ({ id }) => (id === undefined ? undefined : () => Bloc.mainDataManager.toggleChannelSubscription(id)),
  },
}

const flipOf = (media: Media, mark: Mark) =>
  (flips[mark][media.kind] as ((media: Media) => Flip | undefined) | undefined)?.(media)

/** What the user has done with films, episodes, videos, series and channels, the same on every page. */
export class MediaMarks extends SharedRecords<Marks> {
  /** How often the user has saved something for later, or taken it out again: lists of it are outdated since. */
  bookmarkChanges = 0
  private readonly reached = new Map<string, Reached>()
  /** The calls only flip a mark: a tap in another tab that still shows the old one would flip it back. */
  private readonly tabs = joinTabs('marks', message => {
    const { key, mark, value } = JSON.parse(message)
    this.bookmarkChanges += Number(mark === 'is_bookmarked')
    this.note(key, { [mark]: value }, moment(), false)
  })

  /** The media as it is marked now: the same object until one of its marks changes. */
  of<M extends ShownMedia>(media: M): M {
    const key = keyOf(media)
    return (key && this.latest(key, media)) || media
  }

  canToggle(media: Media, mark: Mark): boolean {
    return flipOf(media, mark) !== undefined
  }

  /** Some lists say nothing of a mark. The call that flips it would then do the opposite of what is meant. */
  knows(media: Media, mark: Mark): boolean {
    const key = keyOf(media)
    return key !== undefined && this.isKnown(key, mark)
  }

  isToggling(media: ShownMedia): boolean {
    const key = keyOf(media)
    return key !== undefined && this.isChanging(key)
  }

  /** Shows at once, but for a subscription: that one counts only when it is confirmed. */
  async toggle(media: Media, mark: Mark): Promise<void> {
    const [key, flip] = [keyOf(media), flipOf(media, mark)]
    if (!key || !flip) return
    const value = !(this.of(media) as Partial<Marks>)[mark]
    const isTaken = await this.changeByCall(key, {
      to: { [mark]: value },
      waits: mark === 'is_subscribed',
      call: flip,
      // The call only flips the mark: where another device has set it meanwhile, it would take it away again.
      restsOn: mark,
      isMeant: data => ((data as { subscribe?: boolean } | undefined)?.subscribe ?? value) === value,
      readAgain: async () => marksIn(await readAnew(media)),
    })
    if (mark === 'is_subscribed') locator().staleSections.add('subscribed_content')
    if (mark === 'is_bookmarked') {
      this.bookmarkChanges++
      this.notifyChanged()
    }
    // Other tabs hear only of a mark that still stands: not changed again, nobody signed out.
    const isShown = (this.of(media) as Partial<Marks>)[mark] === value
    if (isTaken && isShown) this.tabs.tell(JSON.stringify({ key, mark, value }))
  }

  override dispose(): void {
    super.dispose()
    this.tabs.leave()
  }

  /** The user may have watched it on another device since its place was told here. */
  isPlaceOutdated(media: Media): boolean {
    const key = keyOf(media)
    return key !== undefined && this.isOutdated(key, 'last_time')
  }

  /** The user has watched it up to here, in seconds. Until the backend has heard of that, it names one of `knownPlaces`. */
  notePlace(media: Media, last_time: number, at = moment(), knownPlaces: readonly number[] = []): void {
    const key = keyOf(media)
    if (!key) return
    this.note(key, { last_time }, at, false)
    if (at >= (this.reached.get(key)?.at ?? 0)) this.reached.set(key, { seconds: last_time, at, knownPlaces })
  }

  /** It was watched since the app has started. */
  hasPlaceOf(media: Media): boolean {
    return this.reached.has(keyOf(media) ?? '')
  }

  knownPlacesOf(media: Media): readonly number[] {
    return this.reached.get(keyOf(media) ?? '')?.knownPlaces ?? []
  }

  /** From where it goes on, as far as anybody knows. */
  placeOf(media: Media): number {
    const { lastTime = 0 } = mediaInfo(this.of(media))
    const reached = this.reached.get(keyOf(media) ?? '')
    return reached?.knownPlaces.includes(lastTime) ? reached.seconds : lastTime
  }

  override clear(): void {
    this.reached.clear()
    super.clear()
  }

  /** Takes over what an answer says: for `PagedList`, and for every other reading of media. */
  readonly noteAnswer = (answer: readonly ShownMedia[], askedAt: number): void => {
    for (const media of answer) {
      const key = keyOf(media)
      if (key) this.note(key, marksIn(media) ?? {}, askedAt)
      if (media.kind === 'series' && media.featured_episode) this.noteAnswer([media.featured_episode], askedAt)
      if (media.kind === 'channel' && media.featured_video) this.noteAnswer([media.featured_video], askedAt)
    }
  }
}

/** The media as the backend has it now. It is found only through what it belongs to. */
export async function readAnew(media: Media): Promise<Media | undefined> {
  const { getMovie, getSeries, getChannel, getStreamVideo } = Bloc.mainDataManager
  if (media.kind === 'movie') return (await getMovie(media.id ?? 0)).data
  if (media.kind === 'series') return (await getSeries(media.id ?? 0, 'asc')).data
  if (media.kind === 'channel') return (await getChannel(media.id ?? 0)).data
  if (media.kind === 'stream') {
    const { channel_id, playlist_id, id = 0 } = media
    if (channel_id === undefined) return undefined
    return (await getStreamVideo(channel_id, playlist_id ?? 0, id)).data
  }
  if (media.kind !== 'episode' || media.series_id === undefined) return undefined
  return (await getSeries(media.series_id, 'asc', media.season_id, media.id)).data?.featured_episode
}

function keyOf(shown: ShownMedia): string | undefined {
  const media = mediaOf(shown)
  if (!isOfKnownKind(shown) || !('id' in media) || media.id === undefined) return undefined
  return `${media.kind === 'subscribedChannel' ? 'channel' : media.kind}:${media.id}`
}

function marksIn(media: ShownMedia | undefined): Partial<Marks> | undefined {
  if (!media) return undefined
  const held = media as Partial<Marks>
  return Object.fromEntries(names.flatMap(name => (held[name] === undefined ? [] : [[name, held[name]]])))
}
