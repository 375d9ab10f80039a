import type { VideoBloc } from 'material_app/blocs/lists/VideoBloc.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useLanguageChange } from 'material_app/utils/useChangeOf.ts'
import { type ReactNode, useEffect } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { playlistItemTypeTexts } from 'shared/models/MediaType.ts'
import { showNotificationAlert } from '../../components/Sheets/showNotificationAlert.tsx'
import { VideoList } from '../../components/VideoSections/VideoList.tsx'
import { VideoSections } from '../../components/VideoSections/VideoSections.tsx'

interface Props {
  title: string
  videos: VideoBloc
  above?: ReactNode
}

const awaited = ['simple_slider', 'simple_slider', 'simple_slider', 'simple_slider'] as const

/** Rows of titles of one kind, and in their place what is searched for among them. */
export function VideoOverview({ title, videos, above }: Props) {
  const text = useText()
  const { kind, box, results } = videos
  useLanguageChange(() => void box.load())
  useNewsQuestion(videos)
  return (
    <VideoList
      title={title}
      above={above}
      bloc={results}
      kind={kind}
      question={text('search_in', { title: text(playlistItemTypeTexts[kind].boxTitle).toLowerCase() })}
      unsearched={<VideoSections answer={box} kind={kind} awaited={awaited} />}
    />
  )
}

/** Asks, once on a device, whether the user wants to hear of new films. */
function useNewsQuestion(videos: VideoBloc): void {
  const text = useText()
  const isNewsDue = useBloc(videos, ({ isNewsDue }) => isNewsDue)
  useEffect(() => {
    // This runs again when the page comes back, with the old value: only the first call gets a yes.
    if (!isNewsDue || !videos.takeNewsQuestion()) return
    const ask = async () => {
      if (await showNotificationAlert(text('movie_notify_desc'))) await videos.subscribeToMovieBox()
    }
    void ask()
  }, [isNewsDue, videos, text])
}
