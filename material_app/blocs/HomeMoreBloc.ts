/*
 * Loads a home section page by page, optionally narrowed by a search. `search` settles the query
 * and begins the list anew, and the list calls `ask`, which reads the query and the section at
 * that moment.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { PagedList } from 'shared/blocs/bloc/PagedList.ts'
import type { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import type { PageQuery } from 'shared/models/PageAbleContent.ts'
import type { HomeMorePageArgument } from '../models/Arguments/HomeMorePageArgument.ts'
import { locator } from '../utils/locator.ts'

const shortestQuery = 3

/** The full list of a section of the home page. */
export class HomeMoreBloc extends Bloc {
  /** What the list is narrowed to. */
  searchQuery: string | undefined
  readonly list = this.part(
    new PagedList<Media>(page => this.ask(page), {
      // The kind keeps two media apart that have the same id.
      keyOf: media => `${media.kind}:${mediaInfo(media).mediaId}`,
      learn: locator().marks.learnFrom,
    }),
  )
  private readonly argument: HomeMorePageArgument

  constructor(argument: HomeMorePageArgument) {
    super()
    this.argument = argument
    // `argument` must be set before this, because `ask` reads it.
    void this.list.begin()
  }

  search(text: string): void {
    const query = text.trim()
    const searchQuery = query.length < shortestQuery ? undefined : query
    // Going from "a" to "ab" changes nothing, as both are too short and count as no query; "abc"
    // starts a search.
    if (searchQuery === this.searchQuery) return
    this.searchQuery = searchQuery
    this.notifyChanged()
    void this.list.begin()
  }

  private ask(page: PageQuery) {
    const { section, subSection, playlistId, categoryKeys } = this.argument
    const { searchQuery: search } = this
    return section === 'only_in_tavik' && playlistId !== undefined
      ? Bloc.mainDataManager.getOnlyInTavikMore(playlistId, page, search)
      : Bloc.mainDataManager.getMoreMedia(page, { section, sub_section: subSection, search, categories: categoryKeys })
  }
}
