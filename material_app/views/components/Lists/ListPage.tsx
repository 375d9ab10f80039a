import type { ComponentProps, ReactNode } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { SliverPage } from '../Pages/SliverPage.tsx'
import { PagedItems, type PagedItemsProps } from './PagedItems.tsx'

interface Props<T>
  extends PagedItemsProps<T>,
    Omit<ComponentProps<typeof SliverPage>, 'children' | 'itemCount' | 'onLoadMore'> {
  /** What stands above the items, such as a search bar. */
  above?: ReactNode
  /** Shows instead of the list, which then has no further pages. */
  inPlaceOfList?: ReactNode
}

/** A page that is one paged list under its header. */
export function ListPage<T>(props: Props<T>) {
  const { list, children, waiting, empty, waitingForMore, above, inPlaceOfList, ...page } = props
  const itemCount = useBloc(list, ({ items }) => items.length)
  const paging = { itemCount, onLoadMore: async () => list.trouble ?? list.loadNext() }
  return (
    <SliverPage {...page} {...(inPlaceOfList === undefined && paging)}>
      {above}
      {inPlaceOfList ?? <PagedItems {...{ list, waiting, empty, waitingForMore }}>{children}</PagedItems>}
    </SliverPage>
  )
}
