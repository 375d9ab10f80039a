import type { LearnTutorialChatBloc } from 'material_app/blocs/tutorials/LearnTutorialChatBloc.ts'

export function LearnTutorialChatVideoPlayerBubble({ tutorial }: { tutorial: LearnTutorialChatBloc }) {
  return <button type="button" onClick={() => tutorial.handleWordAdded()}>word</button>
}
