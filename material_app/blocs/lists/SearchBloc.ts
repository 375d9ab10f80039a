import type { Answer } from 'shared/blocs/bloc/Answer.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { PageQuery } from 'shared/models/PageAbleContent.ts'
import { type SearchItem, searchItemKey, searchItemRoutePath } from 'shared/models/SearchItem.ts'
import type { SlidersResponse } from 'shared/models/Section.ts'
import { AppSettingCache } from 'shared/resources/cacheProvider/AppSettingCache.ts'
import { PostHogAnalyticsEventRepository } from '../../repositories/PostHogAnalyticsEventRepository.ts'
import { locator } from '../../start/locator.ts'
import { searchedItems } from './SearchableListBloc.ts'
import { sectionsAnswer } from './sectionsAnswer.ts'

const mostRecent = 9

/** The search through everything, and what the user has found with it before. */
export class SearchBloc extends Bloc {
  /** The newest first. Unknown until the device has told. */
  recentSearches: readonly SearchItem[] | undefined
  /** An empty answer may be a mistake: what was there stays. */
  readonly suggestions: Answer<SlidersResponse> = this.part(
    sectionsAnswer(
      () => Bloc.mainDataManager.getSearchBox(),
      box => (box.sections.length ? box : (this.suggestions.data ?? box)),
    ),
  )
  readonly results = this.part(
    searchedItems((page, query) => this.ask(page, query), {
      isUsable: item => searchItemRoutePath(item) !== undefined,
    }),
  )

  /** Read anew each time: a title's page removes its own entry when the title is gone. */
  async loadRecentSearches(): Promise<void> {
    this.show(await Bloc.mainDataManager.getRecentSearches())
  }

  /** A new one takes the place of the oldest; a known one stays where it is. */
  async remember(item: SearchItem): Promise<void> {
    const { getRecentSearches, saveRecentSearch, deleteRecentSearch } = Bloc.mainDataManager
    const known = await getRecentSearches()
    if (known.some(each => searchItemKey(each) === searchItemKey(item))) return
    for (const old of known.slice(mostRecent - 1)) await deleteRecentSearch(searchItemKey(old))
    await saveRecentSearch(item)
    await AppSettingCache.putValues({ searches_of: locator().user.user?.id ?? '' })
    this.show([item, ...known.slice(0, mostRecent - 1)])
  }

  async removeRecentSearch(item: SearchItem): Promise<void> {
    await Bloc.mainDataManager.deleteRecentSearch(searchItemKey(item))
    await this.loadRecentSearches()
  }

  async clearRecentSearches(): Promise<void> {
    await Bloc.mainDataManager.clearRecentSearches()
    this.show([])
  }

  private show(recentSearches: readonly SearchItem[]): void {
    this.recentSearches = recentSearches
    this.notifyChanged()
  }

  private ask(page: PageQuery, query: string) {
    const question = Bloc.mainDataManager.searchRoot(page, query)
    if (page.page === 1) void this.tellStatistics(question, query)
    return question
  }

  private async tellStatistics(
    question: ReturnType<typeof Bloc.mainDataManager.searchRoot>,
    query: string,
  ): Promise<void> {
    const { data } = await question.catch(() => ({ data: undefined }))
    if (!data) return
    const { logEvent } = PostHogAnalyticsEventRepository
    if (!data.result?.length) return logEvent('SearchNoResults', { search_term: query })
    logEvent('SearchPerformed', { search_term: query, result_count: String(data.meta?.total ?? 0) })
  }
}
