import type { ReactNode } from 'react'
import type { PagedList } from 'shared/blocs/bloc/PagedList.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { LoadingWidget } from '../Loading/LoadingWidget.tsx'
import { ListTrouble } from './ListTrouble.tsx'
import styles from './PagedItems.module.css'
import { useSecondTry } from './useSecondTry.ts'

export interface PagedItemsProps<T> {
  list: PagedList<T>
  /** Draws what is held, as rows, cards or a `WindowedList`. */
  children: (items: readonly T[]) => ReactNode
  /** Shows until the first page has come. */
  waiting?: ReactNode
  /** Shows when there is nothing in the list. */
  empty: ReactNode
  /** Shows below the items while further ones come. */
  waitingForMore?: ReactNode
}

/** Every state of a paged list: waiting, items, further pages, nothing found, and a failure with a way to go on. */
export function PagedItems<T>({
  list,
  children,
  waiting = <LoadingWidget fullHeight />,
  empty,
  waitingForMore = <LoadingWidget />,
}: PagedItemsProps<T>) {
  const { items, loading, isLoadingMore, trouble } = useBloc(list, ({ items, loading, isLoadingMore, trouble }) => ({
    items,
    loading,
    isLoadingMore,
    trouble,
  }))
  useSecondTry(items.length ? undefined : trouble, () => list.begin())
  if (!items.length) {
    if (loading) return waiting
    if (trouble) return <ListTrouble trouble={trouble} onRetry={() => list.begin()} isWholeList />
    return typeof empty === 'string' ? <p className={styles.empty}>{empty}</p> : empty
  }
  return (
    <>
      {children(items)}
      {isLoadingMore && waitingForMore}
      {trouble && !loading && <ListTrouble trouble={trouble} onRetry={() => list.loadNext()} />}
    </>
  )
}
