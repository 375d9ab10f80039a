/*
 * Loads the title of a page and keeps what is remembered elsewhere in step with the result. An
 * answer is reported to the marks on its way through, while a load that ends with the title gone
 * removes the recent searches that lead to `path`.
 */
import { Answer } from 'shared/blocs/bloc/Answer.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { isGone } from 'shared/blocs/bloc/Outcome.ts'
import type { Media } from 'shared/models/Media.ts'
import type { ResponseEntity } from 'shared/models/ResponseEntity.ts'
import { searchItemKey, searchItemRoutePath } from 'shared/models/SearchItem.ts'
import type { Operation } from 'shared/resources/ApiClientProvider.ts'
import { locator } from '../../start/locator.ts'

/** The film, series or channel that a page is about. */
export class TitleAnswer<T extends Media> extends Answer<T> {
  private readonly path: string | undefined

  /** `path` is where recent searches for it lead. */
  constructor(ask: () => Operation<ResponseEntity<T>>, path?: string) {
    super(ask, (title, askedAt) => {
      locator().marks.noteAnswer([title], askedAt)
      return title
    })
    this.path = path
  }

  override async load(options?: { quiet?: boolean }): Promise<void> {
    await super.load(options)
    // Other trouble, such as a 500, says nothing about the title itself, so the searches stay.
    if (isGone(this.trouble) && this.path) await this.forgetSearches()
  }

  /**
   * Several searches can lead to the same path: each match is deleted by its own key, one after
   * the other.
   */
  private async forgetSearches(): Promise<void> {
    const { getRecentSearches, deleteRecentSearch } = Bloc.mainDataManager
    for (const item of await getRecentSearches()) {
      if (searchItemRoutePath(item) === this.path) await deleteRecentSearch(searchItemKey(item))
    }
  }
}
