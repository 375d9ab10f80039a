import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { useChangeOf, useLanguageChange } from 'material_app/utils/useChangeOf.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { useReturn } from '../Lists/useReturn.ts'

/** The lists of the user as they are now, also after one was filled elsewhere. */
export function usePlaylists() {
  const { playlists } = locator()
  const lists = usePageBloc(() => playlists.listAll(), 'playlists')
  useLanguageChange(() => void lists.refresh())
  useReturn(() => void lists.refresh())
  useChangeOf(
    useBloc(playlists, ({ changes }) => changes),
    () => void lists.refresh(),
  )
  return lists
}
