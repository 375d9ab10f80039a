/*
 * Gives the video tab its rows of sections and a search for one kind of title. The kind given to
 * the constructor picks a pair of calls from a table: one fills `box`, the other answers `results`
 * page by page. For movies the constructor also starts a check that may set `isNewsDue`, which a
 * view takes with `takeNewsQuestion`.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { Media } from 'shared/models/Media.ts'
import type { PageAbleContent, PageQuery } from 'shared/models/PageAbleContent.ts'
import type { ResponseEntity } from 'shared/models/ResponseEntity.ts'
import type { SlidersResponse } from 'shared/models/Section.ts'
import type { Operation } from 'shared/resources/ApiClientProvider.ts'
import { AppSettingCache } from 'shared/resources/cacheProvider/AppSettingCache.ts'
import { searchableMedia } from './SearchableListBloc.ts'
import { sectionsAnswer } from './sectionsAnswer.ts'

/** What the video tab lists: films, series or channels. */
export type VideoKind = 'movie' | 'episode' | 'stream'

interface Calls {
  readonly box: (withTopRated: 0 | 1) => Operation<ResponseEntity<SlidersResponse>>
  readonly search: (page: PageQuery, search_key: string) => Operation<ResponseEntity<PageAbleContent<Media>>>
}

/**
 * Each entry looks up `Bloc.mainDataManager` when it is called, not when this module loads, so the
 * manager may be set later.
 */
const calls: { readonly [Kind in VideoKind]: Calls } = {
  movie: {
    box: withTopRated => Bloc.mainDataManager.getMovieBox(withTopRated),
    search: (page, search_key) => Bloc.mainDataManager.getMovies(page, { search_key, genre_id: '' }),
  },
  episode: {
    box: withTopRated => Bloc.mainDataManager.getSeriesBox(withTopRated),
    search: (page, search_key) => Bloc.mainDataManager.getSeriesList(page, { search_key, genre_id: '' }),
  },
  stream: {
    // Channels have no top rated variant, so the flag is dropped here.
    box: () => Bloc.mainDataManager.getStreamBox(),
    search: (page, search_key) => Bloc.mainDataManager.getChannels(page, { search_key, category_id: '' }),
  },
}

/** What the video tab begins with. */
export const videoRootSections = () => sectionsAnswer(() => Bloc.mainDataManager.getVideoBoxSliders())

/** All films, series or channels: rows of them, and a search through all. */
export class VideoBloc extends Bloc {
  /** The user is to be asked whether they want to hear of new films. */
  isNewsDue = false
  readonly kind: VideoKind
  readonly box
  readonly results

  constructor(kind: VideoKind, { withTopRated = true } = {}) {
    super()
    this.kind = kind
    this.box = this.part(sectionsAnswer(() => calls[kind].box(withTopRated ? 1 : 0)))
    // Nothing is asked for until there is a text of at least two characters, the default of
    // `shortest`.
    this.results = this.part(searchableMedia(calls[kind].search, { needsText: true }))
    if (kind === 'movie') void this.checkMovieSubscription()
  }

  /** True once on a device, for whoever then asks. */
  takeNewsQuestion(): boolean {
    // The flag falls before listeners are told, so a second view that asks gets false.
    if (!this.isNewsDue) return false
    this.isNewsDue = false
    this.notifyChanged()
    void AppSettingCache.writeFlag('visitedMovieSubscriptionKey', true)
    return true
  }

  async subscribeToMovieBox(): Promise<void> {
    await this.write(Bloc.mainDataManager.toggleMovieSubscription())
  }

  /**
   * The stored flag is read first, which spares the request once the question has been taken. A
   * failed answer or an existing subscription leaves that flag unwritten, so the next bloc for
   * movies checks again.
   */
  private async checkMovieSubscription(): Promise<void> {
    if (await AppSettingCache.readFlag('visitedMovieSubscriptionKey')) return
    const outcome = await this.read('status', Bloc.mainDataManager.getMovieSubscriptionStatus(), { quiet: true })
    if (outcome.kind !== 'done' || !outcome.data || outcome.data.is_subscribed) return
    this.isNewsDue = true
    this.notifyChanged()
  }
}
