/*
 * Pages through what the user has played, starts loading when constructed and hands the answers to
 * the shared marks.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { PagedList } from 'shared/blocs/bloc/PagedList.ts'
import type { RecentlyPlayed } from 'shared/models/RecentlyPlayed.ts'
import { locator } from '../../start/locator.ts'

/** What the user has watched, the latest first. */
export class RecentlyPlayedBloc extends PagedList<RecentlyPlayed> {
  constructor() {
    super(page => Bloc.mainDataManager.getRecentlyPlayed(page), {
      // A movie and a series may share an id.
      keyOf: ({ type, id }) => `${type}:${id}`,
      onAnswer: locator().marks.noteAnswer,
    })
    void this.begin()
  }
}
