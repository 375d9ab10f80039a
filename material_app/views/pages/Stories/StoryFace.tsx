/*
 * Draws one group of stories from the viewer's state: the media, then progress, title and controls
 * on top, and the action panel if the story has one. The viewer holds the state, and presses go
 * back to it as events or through pressAction. The component is memoized, so it renders again when
 * its props change or when useBloc reports a change.
 */
import type { StoryViewerBloc } from 'material_app/blocs/stories/StoryViewerBloc.ts'
import { groupOf, isReady, isVideo } from 'material_app/blocs/stories/storyState.ts'
import { cutText, languageOfText } from 'material_app/utils/textDirection.ts'
import { memo } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { StoryActionPanel } from './StoryActionPanel.tsx'
import { CloseButton } from './StoryButtons.tsx'
import styles from './StoryFace.module.css'
import { StoryMedia } from './StoryMedia.tsx'
import { StoryProgressIndicator } from './StoryProgressIndicator.tsx'
import { StorySoundControls } from './StorySoundControls.tsx'

interface Props {
  viewer: StoryViewerBloc
  /** Of its group. */
  index: number
  isWide: boolean
  /** The others wait beside it: their pictures are there when they are turned to. */
  isSeen: boolean
}

/** One side of the cube: the story that is on, or the one that a turn would lead to. */
export const StoryFace = memo(function StoryFace({ viewer, index, isWide, isSeen }: Props) {
  const { group, story, isCurrent, hasControls } = useBloc(viewer, ({ state }) => {
    // An index before the first or past the last group finds nothing, and groupOf(state) stands
    // in, so that the face still has a group to draw.
    const group = state.groups[index] ?? groupOf(state)
    const isCurrent = index === state.group
    // A face that is not current shows the story that a turn would land on: the first of a later
    // group, the last of an earlier one. With group 2 on, face 3 shows story 0, and face 1 with
    // four stories shows story 3.
    return {
      group,
      isCurrent,
      story: isCurrent ? state.story : index > state.group ? 0 : group.stories.length - 1,
      hasControls: isCurrent && isVideo(state) && isReady(state),
    }
  })
  // In an empty group the lookup finds no story, which leaves an empty title and no panel.
  const { title = '', bottom_panel: action } = group.stories[story] ?? {}
  // While a face is not current, inert keeps its buttons out of reach of focus and clicks. The
  // data attributes are undefined rather than false, because React would write false out and the
  // attribute would still be present.
  return (
    <div
      className={styles.face}
      data-current={isCurrent || undefined}
      data-seen={isSeen || undefined}
      inert={!isCurrent}
    >
      <StoryMedia viewer={viewer} stories={group.stories} story={story} isCurrent={isCurrent} fills={isWide} />
      <div className={styles.top}>
        <StoryProgressIndicator count={group.stories.length} story={story} isCurrent={isCurrent} />
        <div className={styles.head}>
          <h2 {...cutText(title)} lang={languageOfText(title)} className={styles.title}>
            {title}
          </h2>
          {hasControls && <StorySoundControls viewer={viewer} />}
          {!isWide && <CloseButton onPress={() => viewer.send({ is: 'close', reason: 'close_button' })} />}
        </div>
      </div>
      {action && <StoryActionPanel action={action} onPress={() => viewer.pressAction()} />}
    </div>
  )
})
