import { mediaFinderBloc } from 'material_app/blocs/lists/mediaFinderBloc.ts'
import type { MediaFinderPageArgument } from 'material_app/models/Arguments/MediaFinderPageArgument.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { useText } from 'material_app/utils/texts.ts'
import { VideoList } from '../../components/VideoSections/VideoList.tsx'

/** In letters. The search field has no room for longer titles, and would show the end of an English one in Persian. */
const longestPlace = 20

/** Everything behind a heading of films, series or channels. */
export default function MediaFinderPage({ args }: { args: MediaFinderPageArgument }) {
  const text = useText()
  const { title, isTopRated, playlistItemType = 'movie' } = args
  const finder = usePageBloc(() => mediaFinderBloc(args))
  const question = title.length > longestPlace ? text('search') : text('search_in', { title })
  return <VideoList title={title} bloc={finder} kind={playlistItemType} question={isTopRated ? undefined : question} />
}
