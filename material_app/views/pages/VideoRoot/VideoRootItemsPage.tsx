/*
 * Makes a VideoBloc for the kind in the page's arguments and leaves rows and search to
 * VideoOverview.
 */
import { VideoBloc, type VideoKind } from 'material_app/blocs/lists/VideoBloc.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { useText } from 'material_app/utils/texts.ts'
import { playlistItemTypeTexts } from 'shared/models/MediaType.ts'
import { VideoOverview } from './VideoOverview.tsx'

/** All films, all series or all channels. */
export default function VideoRootItemsPage({ args: { kind } }: { args: { readonly kind: VideoKind } }) {
  const text = useText()
  // No options here, unlike the page of genres, which turns withTopRated off.
  const videos = usePageBloc(() => new VideoBloc(kind))
  return <VideoOverview title={text(playlistItemTypeTexts[kind].boxTitle)} videos={videos} />
}
