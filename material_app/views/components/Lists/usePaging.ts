import type { PagedList } from 'shared/blocs/bloc/PagedList.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'

/** For `useLoadMore`. After a failure the reader decides when it goes on. */
export function usePaging<T>(list: PagedList<T>) {
  const itemCount = useBloc(list, ({ items }) => items.length)
  return { itemCount, onLoadMore: async () => list.trouble ?? list.loadNext() }
}
