import type { ReactNode } from 'react'
import type { PagedList } from 'shared/blocs/bloc/PagedList.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { LoadingWidget } from '../Loading/LoadingWidget.tsx'
import { EmptyList } from './EmptyList.tsx'
import { ListTrouble } from './ListTrouble.tsx'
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
  const { isEmpty, loading, trouble } = useBloc(list, ({ items, loading, trouble }) => {
    const isEmpty = !items.length
    return { isEmpty, loading: isEmpty && loading, trouble: isEmpty ? trouble : undefined }
  })
  useSecondTry(trouble, () => list.begin())
  if (isEmpty) {
    if (loading) return waiting
    if (trouble) return <ListTrouble trouble={trouble} onRetry={() => list.begin()} isWholeList />
    return typeof empty === 'string' ? <EmptyList>{empty}</EmptyList> : empty
  }
  return (
    <>
      <HeldItems list={list}>{children}</HeldItems>
      <FurtherPage list={list} waiting={waitingForMore} />
    </>
  )
}

/** Hears of nothing but the items: to draw them is much work. */
const HeldItems = <T,>({ list, children }: Pick<PagedItemsProps<T>, 'list' | 'children'>) =>
  children(useBloc(list, ({ items }) => items))

function FurtherPage<T>({ list, waiting }: { list: PagedList<T>; waiting: ReactNode }) {
  const { isLoadingMore, trouble } = useBloc(list, ({ isLoadingMore, loading, trouble }) => ({
    isLoadingMore,
    trouble: loading ? undefined : trouble,
  }))
  return (
    <>
      {isLoadingMore && waiting}
      {trouble && <ListTrouble trouble={trouble} onRetry={() => list.loadNext()} />}
    </>
  )
}
