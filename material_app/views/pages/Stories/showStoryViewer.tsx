import type { StoryBloc } from 'material_app/blocs/stories/StoryBloc.ts'
import { StoryViewerBloc } from 'material_app/blocs/stories/StoryViewerBloc.ts'
import { pageStack } from 'material_app/router/navigation.ts'
import { openAppLink } from 'material_app/router/openAppLink.ts'
import type { StoryGroup } from 'shared/models/Story.ts'
import { overlays } from '../../components/Sheets/overlays.ts'
import { stopSmallPlayers } from '../../components/Sheets/smallPlayers.ts'
import { StoryViewer } from './StoryViewer.tsx'

interface Opened {
  readonly groups: readonly StoryGroup[]
  /** Where it begins. */
  readonly group: number
  readonly story: number
  readonly stories: StoryBloc
}

/** Plays stories in front of everything else. Resolves when they have been left. */
export async function showStoryViewer(opened: Opened): Promise<void> {
  await stopSmallPlayers()
  const { browserMoves } = pageStack()
  let viewer: StoryViewerBloc | undefined
  await overlays.show(close => {
    const bloc = new StoryViewerBloc({
      ...opened,
      onEnd: link => {
        // Both at once: so the page takes the place of the stories in the history.
        close()
        openAppLink(link)
      },
    })
    viewer = bloc
    return { kind: 'menu', content: isOpen => isOpen && <StoryViewer viewer={bloc} /> }
  })
  const isBack = pageStack().browserMoves !== browserMoves
  viewer?.send({ is: 'left', reason: isBack ? 'system_back' : 'unexpected_dispose' })
  viewer?.dispose()
}
