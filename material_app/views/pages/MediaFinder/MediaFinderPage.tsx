import { mediaFinderBloc } from 'material_app/blocs/lists/mediaFinderBloc.ts'
import type { MediaFinderPageArgument } from 'material_app/models/Arguments/MediaFinderPageArgument.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { useText } from 'material_app/utils/texts.ts'
import { VideoList } from '../../components/VideoSections/VideoList.tsx'

/** Everything behind a heading of films, series or channels. */
export default function MediaFinderPage({ args }: { args: MediaFinderPageArgument }) {
  const text = useText()
  const { title, isTopRated, playlistItemType = 'movie' } = args
  const finder = usePageBloc(() => mediaFinderBloc(args))
  return (
    <VideoList
      title={title}
      bloc={finder}
      kind={playlistItemType}
      question={isTopRated ? undefined : text('search_in', { title })}
    />
  )
}
