import type { ComponentProps, ReactNode } from 'react'
import { SliverPage } from '../Pages/SliverPage.tsx'
import { PagedItems, type PagedItemsProps } from './PagedItems.tsx'
import { usePaging } from './usePaging.ts'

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
  const paging = usePaging(list)
  return (
    <SliverPage {...page} {...(inPlaceOfList === undefined && paging)}>
      {above}
      {inPlaceOfList ?? <PagedItems {...{ list, waiting, empty, waitingForMore }}>{children}</PagedItems>}
    </SliverPage>
  )
}
