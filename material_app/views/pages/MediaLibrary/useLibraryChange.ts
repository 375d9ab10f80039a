import type { Library } from 'material_app/blocs/lists/MediaLibraryBloc.ts'
import { locator } from 'material_app/start/locator.ts'
import { useChangeOf } from 'material_app/utils/useChangeOf.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { useReturn } from '../../components/Lists/useReturn.ts'

/** Hears that something was put into such a list or taken out, wherever in the app, or perhaps on another device. */
export function useLibraryChange({ type }: Library, changed: () => void): void {
  const bookmarks = useBloc(locator().marks, ({ bookmarkChanges }) => bookmarkChanges)
  const playlists = useBloc(locator().playlists, ({ changes }) => changes)
  useChangeOf(type === 'bookmark' ? bookmarks : playlists, changed)
  useReturn(changed)
}
