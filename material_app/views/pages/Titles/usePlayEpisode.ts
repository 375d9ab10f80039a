import type { SeriesBloc } from 'material_app/blocs/titles/SeriesBloc.ts'
import { pageStack, pathOf } from 'material_app/router/navigation.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import type { Episode } from 'shared/models/Series.ts'
import { usePlay } from './usePlay.ts'

/** Plays an episode of the series on this page. */
export function usePlayEpisode(bloc: SeriesBloc) {
  const { id, address, extra } = usePage()
  const play = usePlay()
  return async (episode: Episode, isFromList = false): Promise<void> => {
    // From now on the backend says which one comes next, not the link that has led here. A reload must not go back to it.
    void pageStack().keepExtra(id, extra, pathOf(address))
    await bloc.applyPlayerResult(await play(episode, isFromList))
  }
}
