import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { PagedList } from 'shared/blocs/bloc/PagedList.ts'
import type { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import type { PageAbleContent, PageQuery } from 'shared/models/PageAbleContent.ts'
import type { ResponseEntity } from 'shared/models/ResponseEntity.ts'
import { type SearchItem, searchItemKey } from 'shared/models/SearchItem.ts'
import { mediaOfSearchItem } from 'shared/models/searchItemMedia.ts'
import type { Operation } from 'shared/resources/ApiClientProvider.ts'
import { searchedText } from 'shared/utils/texts.ts'
import { locator } from '../../start/locator.ts'

type Listed<T> = ConstructorParameters<typeof PagedList<T>>[1]

interface Options<T> extends Listed<T> {
  /** A shorter text counts as none. */
  readonly shortest?: number
  /** Without a text there is no list. */
  readonly needsText?: boolean
}

/** A paged list that can be narrowed to a text. */
export class SearchableListBloc<T> extends Bloc {
  /** What is searched for: empty, or long enough. */
  query = ''
  readonly list: PagedList<T>
  private readonly shortest: number
  private readonly needsText: boolean

  constructor(
    ask: (page: PageQuery, query: string) => Operation<ResponseEntity<PageAbleContent<T>>>,
    { shortest = 2, needsText = false, ...listed }: Options<T>,
  ) {
    super()
    this.shortest = shortest
    this.needsText = needsText
    this.list = this.part(new PagedList<T>(page => ask(page, this.query), listed))
    if (!needsText) void this.list.begin()
  }

  /** Resolves with whether this is another question than before. */
  search(text: string): boolean {
    const typed = searchedText(text)
    const query = typed.length < this.shortest ? '' : typed
    if (query === this.query) return false
    this.query = query
    this.notifyChanged()
    this.readAnew()
    return true
  }

  readAnew(): void {
    if (this.query || !this.needsText) void this.list.begin()
  }
}

type AskPage<T> = ConstructorParameters<typeof SearchableListBloc<T>>[0]

/** Media of any kind, whose marks are the same on every page. */
export const searchableMedia = (
  ask: AskPage<Media>,
  options: Pick<Options<Media>, 'shortest' | 'needsText'> = {},
): SearchableListBloc<Media> =>
  new SearchableListBloc(ask, {
    ...options,
    keyOf: media => `${media.kind}:${mediaInfo(media).mediaId}`,
    onAnswer: locator().marks.noteAnswer,
  })

/** What a search finds among things of all kinds. */
export const searchedItems = (
  ask: AskPage<SearchItem>,
  options: Pick<Options<SearchItem>, 'isUsable'> = {},
): SearchableListBloc<SearchItem> =>
  new SearchableListBloc(ask, {
    ...options,
    needsText: true,
    keyOf: searchItemKey,
    onAnswer: (items, askedAt) => locator().marks.noteAnswer(items.map(mediaOfSearchItem), askedAt),
  })
