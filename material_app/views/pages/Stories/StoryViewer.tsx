/*
 * Lays the stories over the page as a modal dialog and mounts the group that is on together with
 * its neighbours. The state lives in the bloc: the parts here read from it and send events, while
 * two hooks feed it with time and keys. Positions don't pass through React, as the frame hook
 * writes them as style properties on the outermost element. A hidden status line speaks each
 * change of story.
 */
import type { StoryViewerBloc } from 'material_app/blocs/stories/StoryViewerBloc.ts'
import { groupOf, storyOf } from 'material_app/blocs/stories/storyState.ts'
import { useScreen } from 'material_app/utils/responsive.ts'
import { useText } from 'material_app/utils/texts.ts'
import { type RefObject, useLayoutEffect, useRef } from 'react'
import { Dialog, Modal, ModalOverlay } from 'react-aria-components'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { groupName } from './groupName.ts'
import { CloseButton, ViewerArrowButton } from './StoryButtons.tsx'
import { StoryFace } from './StoryFace.tsx'
import { StoryGestures } from './StoryGestures.tsx'
import styles from './StoryViewer.module.css'
import { useStoryFrames } from './useStoryFrames.ts'
import { useStoryKeys } from './useStoryKeys.ts'

/** From this width on the story stands between two arrows. */
const wideFrom = 760

/** Stories over the whole screen. */
export function StoryViewer({ viewer }: { viewer: StoryViewerBloc }) {
  // `Stage` hands this to the frame hook. The properties set on it are inherited by everything
  // inside, so it has to be the outermost element.
  const box = useRef<HTMLDivElement>(null)
  const name = useBloc(viewer, ({ state }) => groupName(groupOf(state)))
  return (
    <ModalOverlay ref={box} isOpen isKeyboardDismissDisabled className={styles.viewer} data-theme="dark">
      <Modal className={styles.modal}>
        <Dialog className={styles.dialog} aria-label={name}>
          <Stage viewer={viewer} box={box} />
        </Dialog>
      </Modal>
    </ModalOverlay>
  )
}

function Stage({ viewer, box }: { viewer: StoryViewerBloc; box: RefObject<HTMLElement | null> }) {
  const isWide = useScreen().width >= wideFrom
  // `turnsTo` is the side a turn leads to, or 0 without one. In group 2 with a turn to side 1, the
  // groups 1, 2 and 3 are mounted, and 2 and 3 count as seen.
  const { groups, group, turnsTo } = useBloc(viewer, ({ state }) => ({
    groups: state.groups,
    group: state.group,
    turnsTo: state.shift?.kind === 'turn' ? state.shift.side : 0,
  }))
  useStoryFrames(viewer, box)
  useStoryKeys(viewer)
  const close = () => viewer.send({ is: 'close', reason: 'close_button' })
  const arrow = (side: -1 | 1) => {
    // Undefined before the first group and after the last, which leaves the arrow without a name.
    const next = groups[group + side]
    return (
      <ViewerArrowButton side={side} name={next && groupName(next)} onPress={() => viewer.send({ is: 'turn', side })} />
    )
  }
  return (
    <>
      <div className={styles.row}>
        {isWide && arrow(-1)}
        <div className={styles.stage}>
          <StoryGestures viewer={viewer} />
          {[group - 1, group, group + 1].map(
            index =>
              groups[index] && (
                <StoryFace
                  key={index}
                  viewer={viewer}
                  index={index}
                  isWide={isWide}
                  isSeen={index === group || index === group + turnsTo}
                />
              ),
          )}
        </div>
        {isWide && arrow(1)}
      </div>
      {isWide && (
        <div className={styles.corner}>
          <CloseButton isLight onPress={close} />
        </div>
      )}
      <Announcement viewer={viewer} />
    </>
  )
}

/** Tells those who can't see it which story has come. */
function Announcement({ viewer }: { viewer: StoryViewerBloc }) {
  const text = useText()
  const place = useRef<HTMLParagraphElement>(null)
  // `index` counts from 1 for the listener: the second of two stories, `state.story` 1, is read as
  // 2 of 2.
  const { group, index, count, title } = useBloc(viewer, ({ state }) => ({
    group: state.group,
    index: state.story + 1,
    count: groupOf(state).stories.length,
    title: storyOf(state).title,
  }))
  // biome-ignore lint/correctness/useExhaustiveDependencies: a button that had the focus may have gone with its story
  useLayoutEffect(() => {
    // When a focused button is removed, the browser moves the focus to the body. The dialog takes
    // it back from there, and a control that still has it keeps it.
    if (document.activeElement === document.body) place.current?.closest<HTMLElement>('[role=dialog]')?.focus()
  }, [group, index])
  return (
    <p ref={place} role="status" className={styles.announcement}>
      {text('story_place', { index, count, title })}
    </p>
  )
}
