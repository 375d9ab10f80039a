/*
 * Ties the search page to one SearchBloc, which feeds three places: its results fill the list, and
 * its recent searches and suggestions fill the part shown before anything is searched. Actions go
 * back the same way, as pressing a result remembers it and the delete buttons remove one entry or
 * all. RecentSearches reads the bloc's state itself, apart from the page around it.
 */
import { SearchBloc } from 'material_app/blocs/lists/SearchBloc.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { useText } from 'material_app/utils/texts.ts'
import { useLanguageChange } from 'material_app/utils/useChangeOf.ts'
import { useCallback, useEffect } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { type SearchItem, searchItemKey } from 'shared/models/SearchItem.ts'
import { useOffersRewards } from '../../components/Affiliate/useOffersRewards.ts'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { SearchableList } from '../../components/Lists/SearchableList.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { VideoSections } from '../../components/VideoSections/VideoSections.tsx'
import { GlobalSearchItem } from './GlobalSearchItem.tsx'
import { RecentlySearchItem } from './RecentlySearchItem.tsx'
import styles from './SearchRootPage.module.css'

/** Finds films, series, channels and all that is in them. */
export default function SearchRootPage() {
  const text = useText()
  const search = usePageBloc(() => new SearchBloc())
  // The void matters: React would take a returned promise for the effect's cleanup.
  useEffect(() => void search.loadRecentSearches(), [search])
  // Asks for the suggestions again only; the recent searches are loaded once for each bloc, by the
  // effect above.
  useLanguageChange(() => void search.suggestions.load())
  // Stays the same function as long as the bloc does, so a new render of the page alone does not
  // hand the list a new way to draw its rows.
  const draw = useCallback(
    (item: SearchItem | undefined) => <GlobalSearchItem item={item} onPress={item => void search.remember(item)} />,
    [search],
  )
  return (
    <SearchableList
      title={text('search')}
      isMainPage
      showAffiliateGift={useOffersRewards()}
      bloc={search.results}
      question={text('search_title')}
      look="rows"
      onRefresh={() => search.suggestions.load()}
      unsearched={
        <>
          <RecentSearches search={search} />
          <VideoSections answer={search.suggestions} awaited={['watched_is_yet', 'simple_slider']} isExtra />
        </>
      }
    >
      {draw}
    </SearchableList>
  )
}

function RecentSearches({ search }: { search: SearchBloc }) {
  const text = useText()
  const recent = useBloc(search, ({ recentSearches }) => recentSearches)
  // Covers a list that has not been loaded as well as an empty one, so no heading stands over
  // nothing. The hooks come before this return because React needs the same ones on each render.
  if (!recent?.length) return null
  // Rows are keyed by the item and not by its place, so deleting one leaves the others mounted.
  return (
    <section className={styles.recent}>
      <div className={styles.heading}>
        <h2 className={styles.title}>{text('recently_searched')}</h2>
        <TapTavikComponent
          onTap={() => void search.clearRecentSearches()}
          semanticLabel={text('delete_recent_searches')}
          padding={8}
        >
          <CustomAssetPicture asset="ic_delete" />
        </TapTavikComponent>
      </div>
      <ul className={styles.list}>
        {recent.map(item => (
          <li key={searchItemKey(item)}>
            <RecentlySearchItem item={item} onDelete={() => void search.removeRecentSearch(item)} />
          </li>
        ))}
      </ul>
    </section>
  )
}
