import { TutorialBloc } from 'material_app/blocs/tutorials/TutorialBloc.ts'
import { pageStack } from 'material_app/router/navigation.ts'
import { playMedia } from 'material_app/router/openPages.ts'
import { usePage, usePageBloc } from 'material_app/router/PageHost.tsx'
import { translate } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { VideoPlayerArgument } from 'shared/models/VideoPlayerArgument.ts'

/** Plays the videos to which the guides of a page link. `awaited` is the link whose video is on its way. */
export function useGuideVideos() {
  const { id, address } = usePage()
  const tutorials = usePageBloc(() => new TutorialBloc(), 'tutorials')
  const awaited = useBloc(tutorials, ({ awaited }) => awaited)
  const play = async (url: string, about: Partial<VideoPlayerArgument>) => {
    const video = await tutorials.find(url)
    // The user may have gone on meanwhile.
    if (!video || pageStack().top.id !== id) return
    const switches = { enableTimer: false, enableSubtitle: false, enableLeitnerBadges: false }
    void playMedia(address, video, { playerLastRoute: translate('home'), ...switches, ...about })
  }
  return { awaited, play }
}
