/*
 * Turns pointer events into events for the story viewer. Each step is measured from where the
 * story lay at the press and passed to followFinger with the gesture so far, which returns the
 * next gesture and the events to send. A timer set at the press adds a wait step if the finger is
 * still down after holdTime. Gesture, place and timer live in refs, so a move causes no render
 * here.
 */
import type { StoryViewerBloc } from 'material_app/blocs/stories/StoryViewerBloc.ts'
import { useText } from 'material_app/utils/texts.ts'
import { type PointerEvent, useEffect, useRef } from 'react'
import { Pressable } from '../../components/Buttons/Pressable.tsx'
import styles from './StoryGestures.module.css'
import { followFinger, holdTime, type StoryGesture, type StoryPointer } from './storyGesture.ts'

/**
 * Takes what fingers and mouse do to the story, whichever side of the cube that is on. Its two halves are also buttons,
 * for keyboards and screen readers.
 */
export function StoryGestures({ viewer }: { viewer: StoryViewerBloc }) {
  const text = useText()
  const gesture = useRef<StoryGesture>({})
  // Where the story lay as it was pressed: a drag moves it.
  const place = useRef(new DOMRect())
  const holding = useRef<ReturnType<typeof setTimeout>>(undefined)
  // A timer left running after unmounting would still send events to the viewer.
  useEffect(() => () => clearTimeout(holding.current), [])

  const follow = (step: StoryPointer['do']) => (event: PointerEvent<HTMLElement>) => {
    // Further fingers are ignored, and so are presses with other than the main mouse button. The
    // button is tested at the press only: a plain pointermove reports -1, which would count as
    // another button.
    if (!event.isPrimary || (step === 'press' && event.button)) return
    const { currentTarget: area, clientX, clientY, timeStamp: at, pointerId } = event
    if (step === 'press') place.current = area.getBoundingClientRect()
    // With the story at left 100, a press at clientX 150 gives x 50, and a move to 190 gives 90
    // even if the story has moved along with the finger.
    const { left, top, width, height } = place.current
    const pointer = { do: step, x: clientX - left, y: clientY - top, at }
    const take = (pointer: StoryPointer) => {
      // The gesture is read when the step is taken, so a wait from the timer continues from what
      // the moves have made of it since the press.
      const [next, ...events] = followFinger(gesture.current, pointer, { width, height })
      gesture.current = next
      for (const each of events) viewer.send(each)
    }
    if (step === 'press') {
      // Capture keeps moves and the release coming to this element when the finger leaves it;
      // otherwise a gesture could miss its end.
      area.setPointerCapture(pointerId)
      clearTimeout(holding.current)
      // The wait step repeats the position and time of the press, not those of the moment when the
      // timer fires.
      holding.current = setTimeout(() => take({ ...pointer, do: 'wait' }), holdTime)
    }
    // Stopped before the last step is taken, so that no wait can come after the gesture has ended.
    if (step === 'release' || step === 'cancel') clearTimeout(holding.current)
    take(pointer)
  }
  return (
    <>
      <div
        className={styles.area}
        onPointerDown={follow('press')}
        onPointerMove={follow('move')}
        onPointerUp={follow('release')}
        onPointerCancel={follow('cancel')}
      />
      <div className={styles.halves}>
        <Pressable
          semanticLabel={text('previous')}
          onPress={() => viewer.send({ is: 'back', reason: 'previous_tap' })}
          className={styles.half}
        />
        <Pressable
          semanticLabel={text('next')}
          onPress={() => viewer.send({ is: 'forward', reason: 'next_tap' })}
          className={styles.half}
        />
      </div>
    </>
  )
}
