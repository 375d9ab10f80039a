/*
 * Joins a search field and a paged list, shown as a grid or as rows, into one page. What is typed
 * goes to the bloc, whose query decides between the list and what stands there unsearched, and
 * whose list feeds the items and the count told to screen readers. The same `children` function
 * draws both the items and the places of those still to come.
 */
import type { SearchableListBloc } from 'material_app/blocs/lists/SearchableListBloc.ts'
import { useScreen } from 'material_app/utils/responsive.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useLanguageChange } from 'material_app/utils/useChangeOf.ts'
import { type ComponentProps, type ReactNode, useRef } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { AppSearchBar } from '../Fields/AppSearchBar.tsx'
import { WindowedList } from '../Pages/WindowedList.tsx'
import { SearchNotFound } from '../PlaceHolder/SearchNotFound.tsx'
import { SearchQueryContext } from '../Texts/MultiColorText.tsx'
import { FoundCount } from './FoundCount.tsx'
import { ListPage } from './ListPage.tsx'
import styles from './SearchableList.module.css'

/**
 * Leaves out what this component sets itself; the other props of `ListPage` are passed on to it.
 */
type PageProps = Omit<ComponentProps<typeof ListPage>, 'list' | 'children' | 'waiting' | 'empty' | 'controller'>

interface Props<T> extends PageProps {
  bloc: SearchableListBloc<T>
  /** Asked by the search field. Without it nothing can be searched. */
  question?: string
  look: 'grid' | 'rows'
  /** Draws an item, or the place of one that is still to come. */
  children: (item: T | undefined) => ReactNode
  /** Stands where the list would be as long as nothing is searched for. */
  unsearched?: ReactNode
}

/** A page that is one list, with a field that searches in it. */
export function SearchableList<T>({ bloc, question, look, children, unsearched, above, ...page }: Props<T>) {
  const text = useText()
  const isPhone = useScreen().kind === 'mobile'
  const area = useRef<HTMLDivElement>(null)
  const query = useBloc(bloc, ({ query }) => query)
  // Undefined while nothing is held and the list loads or has failed, so no count is told too
  // early. With 20 items held of a total of 57 it gives 57; once the list is complete it gives the
  // number held, which may be 0.
  const found = useBloc(bloc.list, ({ items: { length }, isComplete, loading, trouble, total }) =>
    length || !(loading || trouble) ? (isComplete ? length : total) : undefined,
  )
  // What is held was read in the former language.
  useLanguageChange(() => bloc.readAnew())
  const search = (typed: string) => {
    // Goes to the top only if the bloc reports that the search took effect; otherwise the reader
    // keeps their place.
    if (bloc.search(typed)) area.current?.scrollTo({ top: 0 })
  }
  const isGrid = look === 'grid'
  const columns = isGrid ? (isPhone ? 3 : 4) : 1
  // Uses the same number of columns as the list. A grid waits with three lines of places, 9 on a
  // phone and 12 elsewhere, and with one line for a further page; rows wait with 6 and 3.
  const places = (count: number) => (
    <div aria-busy className={styles.waiting} style={{ gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))` }}>
      {Array.from({ length: count }, (_, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they are nothing but places
        <div key={place}>{children(undefined)}</div>
      ))}
    </div>
  )
  // Without `unsearched` the whole list shows while the query is empty. With it, `ListPage` also
  // gets no paging, so scrolling loads nothing.
  return (
    <SearchQueryContext value={query}>
      <ListPage
        {...page}
        controller={area}
        list={bloc.list}
        waiting={places(isGrid ? columns * 3 : 6)}
        waitingForMore={places(isGrid ? columns : 3)}
        empty={query ? <SearchNotFound /> : text('no_results')}
        inPlaceOfList={query ? undefined : unsearched}
        above={
          <>
            {above}
            <FoundCount count={query ? found : undefined} />
            {question && <AppSearchBar hintText={question} onFinalSearchTextChange={search} />}
          </>
        }
      >
        {items => (
          <div className={styles.list}>
            <WindowedList items={items} itemKey={bloc.list.keyOf} columns={columns} gap={isGrid ? 12 : 16}>
              {children}
            </WindowedList>
          </div>
        )}
      </ListPage>
    </SearchQueryContext>
  )
}
