/*
 * Joins a list of comments with a picker that chooses what they are about: the whole series or
 * channel, or one episode or video of it. The chosen id is local state, first taken from the link
 * or the bloc and later set by the picker or by a change in the bloc. The comments depend on that
 * id alone, so they can load before the seasons or playlists are known; those serve the picker's
 * groups and its label.
 */
import type { SeriesBloc } from 'material_app/blocs/titles/SeriesBloc.ts'
import type { StreamBloc } from 'material_app/blocs/titles/StreamBloc.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useChangeOf } from 'material_app/utils/useChangeOf.ts'
import { useState } from 'react'
import { isGone } from 'shared/blocs/bloc/Outcome.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { Episode, Series } from 'shared/models/Series.ts'
import { StreamChannel } from 'shared/models/StreamChannel.ts'
import { StreamVideo } from 'shared/models/StreamVideo.ts'
import { seasonEpisodeTitle } from 'shared/models/seriesTexts.ts'
import { Comments } from '../../components/Comments/Comments.tsx'
import { GroupPicker } from '../../components/Selection/GroupPicker.tsx'
import { playlistGroups, seasonGroups } from '../../components/Selection/mediaGroups.ts'

interface OfSeries {
  bloc: SeriesBloc
  asked: { readonly seriesId: number; readonly episodeId?: number }
}

/** What is said of a series, or of one of its episodes. */
export function SeriesComments({ bloc, asked }: OfSeries) {
  const text = useText()
  const isPlaceGone = useBloc(bloc, ({ isPlaceGone }) => isPlaceGone)
  // The link's episode is dropped from the start if the bloc already knows that its place is gone.
  // The next line does the same if that turns out later, and the comments fall back to the whole
  // series.
  const [episodeId, setEpisodeId] = useState(isPlaceGone ? undefined : asked.episodeId)
  useChangeOf(isPlaceGone, () => setEpisodeId(undefined))
  // Undefined while the seasons are still to come, but an empty list once loading them has failed,
  // so the picker can tell waiting from having nothing to offer.
  const seasons = useBloc(bloc.seasons, ({ data, trouble }) => data?.seasons ?? (trouble && []))
  // May be undefined although episodeId is set, as the seasons may not be loaded yet. The label
  // then is the general word for an episode, while the comments already are those of episodeId.
  const episode = seasons?.flatMap(({ episodes = [] }) => episodes).find(({ id }) => id === episodeId)
  const whole = text('series_comments')
  return (
    <Comments
      about={episodeId ? Episode.create({ id: episodeId }) : Series.create({ id: asked.seriesId })}
      header={
        <GroupPicker
          label={episode && seasons ? seasonEpisodeTitle(seasons, episode, text) : episodeId ? text('episode') : whole}
          groups={seasons && seasonGroups(seasons, text)}
          whole={whole}
          selected={episodeId}
          onSelected={setEpisodeId}
        />
      }
    />
  )
}

interface OfChannel {
  bloc: StreamBloc
  asked: { readonly streamId: number; readonly videoId?: number }
}

/** What is said of a channel, or of one of its videos: at first of the one that was watched last. */
export function ChannelComments({ bloc, asked }: OfChannel) {
  const text = useText()
  const { selected, trouble } = useBloc(bloc.selectedStreamVideo, ({ data, trouble }) => ({ selected: data, trouble }))
  // The video selected in the bloc goes before the one in the link: with 2 selected and 22 asked
  // for, this is 2. The link's id counts while nothing is selected, unless the bloc's trouble says
  // that the video is gone.
  const selectedId = selected?.id ?? (isGone(trouble) ? undefined : asked.videoId)
  const [videoId, setVideoId] = useState(selectedId)
  const [playlistId, setPlaylistId] = useState<string | number>()
  // Sets both ids together. Called with a video alone it clears the playlist, so no group of an
  // earlier choice stays marked.
  const choose = (videoId: number | undefined, playlistId?: string | number) => {
    setVideoId(videoId)
    setPlaylistId(playlistId)
  }
  // useState takes selectedId for the first render alone, so a later change, such as another video
  // having been watched, must be carried over here. It replaces what the user picked.
  useChangeOf(selectedId, () => choose(selectedId))
  const playlists = useBloc(bloc.playlists, ({ data, trouble }) => data?.playlists ?? (trouble && []))
  // One video may be found through several playlists; the first match will do, since just its
  // title is needed.
  const listed = playlists?.flatMap(({ videos }) => videos).find(({ id }) => id === videoId)
  // Not every video is in a playlist.
  const video = listed ?? (selected?.id === videoId ? selected : undefined)
  const whole = text('channel_comments')
  return (
    <Comments
      about={videoId ? StreamVideo.create({ id: videoId }) : StreamChannel.create({ id: asked.streamId })}
      header={
        <GroupPicker
          label={videoId ? video?.title || text('video') : whole}
          groups={playlists && playlistGroups(playlists, text)}
          whole={whole}
          selected={videoId}
          selectedGroup={playlistId}
          onSelected={choose}
        />
      }
    />
  )
}
