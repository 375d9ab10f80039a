import { useScrollArea } from '../Pages/ScrollArea.tsx'
import { useLoadMore } from '../Pages/useLoadMore.ts'
import { PagedItems, type PagedItemsProps } from './PagedItems.tsx'
import { usePaging } from './usePaging.ts'

/** A paged list at the end of a page that shows other things too, such as in one of its tabs. */
export function PagedPart<T>(props: PagedItemsProps<T>) {
  useLoadMore(useScrollArea(), usePaging(props.list))
  return <PagedItems {...props} />
}
