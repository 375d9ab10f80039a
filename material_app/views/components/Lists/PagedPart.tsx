import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { useScrollArea } from '../Pages/ScrollArea.tsx'
import { useLoadMore } from '../Pages/useLoadMore.ts'
import { PagedItems, type PagedItemsProps } from './PagedItems.tsx'

/** A paged list at the end of a page that shows other things too, such as in one of its tabs. */
export function PagedPart<T>(props: PagedItemsProps<T>) {
  const { list } = props
  const itemCount = useBloc(list, ({ items }) => items.length)
  useLoadMore(useScrollArea(), { itemCount, onLoadMore: async () => list.trouble ?? list.loadNext() })
  return <PagedItems {...props} />
}
