/*
 * Fills the videos tab of a channel: the selected video on top, then a menu of playlists, then a
 * paged list. The parts share one `StreamBloc` and do not talk to each other: the menu tells the
 * bloc which playlist is chosen, and the list draws what `bloc.videos` holds. A row plays its
 * video and gives the result of the player back to the same bloc.
 */
import type { StreamBloc } from 'material_app/blocs/titles/StreamBloc.ts'
import { withinSentence } from 'material_app/utils/textDirection.ts'
import { useLanguage, useText } from 'material_app/utils/texts.ts'
import { useCallback } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { displayTitle, type StreamPlayList } from 'shared/models/StreamChannel.ts'
import type { StreamVideo } from 'shared/models/StreamVideo.ts'
import { AnswerPart } from '../../components/Lists/AnswerPart.tsx'
import { PagedPart } from '../../components/Lists/PagedPart.tsx'
import { MediaListRow } from '../../components/Media/MediaListRow.tsx'
import { PickerMenu } from '../../components/Menus/PickerMenu.tsx'
import { WindowedList } from '../../components/Pages/WindowedList.tsx'
import styles from './PartRow.module.css'
import { PartRow, PartRowsToCome } from './PartRow.tsx'
import { usePlay } from './usePlay.ts'

/** The videos of a channel or of one of its playlists, under the one that was watched last. */
export function AllVideosTabContent({ bloc }: { bloc: StreamBloc }) {
  const text = useText()
  // Stays the same function until the bloc changes. Written inline it would be a new one at each
  // render, and the windowed list would be handed a changed child each time.
  const draw = useCallback((video: StreamVideo) => <VideoRow bloc={bloc} video={video} isInList />, [bloc])
  return (
    <div className={styles.tab}>
      <SelectedVideo bloc={bloc} />
      <div className={styles.choices}>
        <PlaylistPicker bloc={bloc} />
      </div>
      <PagedPart list={bloc.videos} waiting={<PartRowsToCome />} empty={text('no_videos')}>
        {videos => (
          <WindowedList items={videos} itemKey={bloc.videos.keyOf} gap={16}>
            {draw}
          </WindowedList>
        )}
      </PagedPart>
    </div>
  )
}

/**
 * `isInList` goes to the player call, and its opposite turns on the moving picture. So the
 * selected video on top is previewed, while the rows of the list stay still.
 */
function VideoRow({ bloc, video, isInList = false }: { bloc: StreamBloc; video: StreamVideo; isInList?: boolean }) {
  const play = usePlay()
  // The result is applied after the player is done with it, so the video goes along to say which
  // one it belongs to.
  const watch = async () => bloc.applyPlayerResult(await play(video, isInList), video)
  return <PartRow part={video} onWatch={watch} isPreviewed={!isInList} />
}

function SelectedVideo({ bloc }: { bloc: StreamBloc }) {
  const answer = bloc.selectedStreamVideo
  // Trouble counts too, so that a failed request is shown and not hidden. The part goes away when
  // there is no video, nothing is loading and nothing went wrong.
  const isShown = useBloc(answer, ({ data, loading, trouble }) => !!data || loading || !!trouble)
  if (!isShown) return null
  return (
    <div className={styles.selected}>
      <AnswerPart answer={answer} isPartOfList>
        {video => (video ? <VideoRow bloc={bloc} video={video} /> : <MediaListRow media={undefined} />)}
      </AnswerPart>
    </div>
  )
}

/**
 * Stands for "no playlist" among the options of the menu. It is turned back into `undefined`
 * before it reaches the bloc.
 */
const all = 'all'

function PlaylistPicker({ bloc }: { bloc: StreamBloc }) {
  const text = useText()
  const language = useLanguage()
  const selectedId = useBloc(bloc, ({ selectedPlaylist }) => selectedPlaylist?.id)
  return (
    <AnswerPart answer={bloc.playlists} isPartOfList>
      {data => {
        // The chosen playlist is looked up by id, so nothing is found until the playlists are
        // there. Numbers come from the place in this list: the playlist at index 2 is shown as
        // number 3, in the label as well as in the options.
        const playlists = data?.playlists ?? []
        const selected = playlists.find(({ id }) => id === selectedId)
        const numbered = (playlist: StreamPlayList) =>
          text('playlist_number', { number: playlists.indexOf(playlist) + 1 })
        // Which number the playlist of a link has is known later than its videos.
        const label = selected ? numbered(selected) : text(selectedId === undefined ? 'all_videos' : 'playlist')
        return (
          <PickerMenu<StreamPlayList | typeof all>
            label={label}
            options={[
              { value: all, label: text('all_videos') },
              ...playlists.map(playlist => ({
                value: playlist,
                label: `${numbered(playlist)}: ${withinSentence(displayTitle(playlist, text), language)}`,
              })),
            ]}
            selected={selected ?? all}
            onSelected={playlist => bloc.setSelectedPlaylist(playlist === all ? undefined : playlist)}
          />
        )
      }}
    </AnswerPart>
  )
}
