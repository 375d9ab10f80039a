import type { ComponentProps, ReactNode } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { SliverPage } from '../Pages/SliverPage.tsx'
import { PagedItems, type PagedItemsProps } from './PagedItems.tsx'

interface Props<T>
  extends PagedItemsProps<T>,
    Omit<ComponentProps<typeof SliverPage>, 'children' | 'itemCount' | 'onLoadMore'> {
  /** What stands above the items, such as a search bar. */
  above?: ReactNode
}

/** A page that is one paged list under its header. */
export function ListPage<T>({ list, children, waiting, empty, waitingForMore, above, ...page }: Props<T>) {
  const itemCount = useBloc(list, ({ items }) => items.length)
  return (
    <SliverPage {...page} itemCount={itemCount} onLoadMore={async () => list.trouble ?? list.loadNext()}>
      {above}
      <PagedItems {...{ list, waiting, empty, waitingForMore }}>{children}</PagedItems>
    </SliverPage>
  )
}
