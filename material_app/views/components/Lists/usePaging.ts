import type { PagedList } from 'shared/blocs/bloc/PagedList.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'

/** For `useLoadMore`. After a failure the reader decides when it goes on. */
export function usePaging<T>(list: PagedList<T>) {
  const itemCount = useBloc(list, ({ items }) => items.length)
  const onLoadMore = async () => {
    await untilLoaded(list)
    // What has just come may fill the screen: nobody knows before it is drawn.
    if (list.items.length === itemCount) return list.trouble ?? list.loadNext()
  }
  return { itemCount, onLoadMore }
}

const untilLoaded = <T>(list: PagedList<T>) =>
  new Promise<void>(resolve => {
    if (!list.loading) return resolve()
    const stop = list.subscribe(() => {
      if (list.loading) return
      stop()
      resolve()
    })
  })
