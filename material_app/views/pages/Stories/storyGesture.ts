import type { StoryEvent } from 'material_app/blocs/stories/step.ts'
import { speedOf, type TrailPoint, trailTo } from 'material_app/views/components/Sheets/trail.ts'

/** A pointer on the story, in its pixels. It waits when it has been pressed for `holdTime`. */
export interface StoryPointer extends TrailPoint {
  readonly do: 'press' | 'move' | 'wait' | 'release' | 'cancel'
}

export interface StoryGesture {
  readonly press?: StoryPointer
  readonly isHeld?: boolean
  /** The drag is measured from here. */
  readonly from?: StoryPointer
  readonly axis?: 'x' | 'y'
  readonly trail?: readonly TrailPoint[]
}

export const holdTime = 500
/** No finger lies quite still, in pixels. */
const slop = 18

/** What fingers and mouse do to the story. */
export function followFinger(
  gesture: StoryGesture,
  pointer: StoryPointer,
  size: { readonly width: number; readonly height: number },
): readonly [StoryGesture, ...StoryEvent[]] {
  const { press, isHeld, axis } = gesture
  if (pointer.do === 'press') return [{ press: pointer, trail: [pointer] }, { is: 'press' }]
  if (!press) return [gesture]
  if (pointer.do === 'wait') return axis ? [gesture] : [{ ...gesture, isHeld: true }, { is: 'hold' }]
  if (pointer.do === 'cancel') return [{}, { is: 'dropNowhere' }, { is: 'lift' }]
  if (pointer.do === 'release') {
    if (axis) return [{}, { is: 'drop', speed: speedOf(gesture.trail ?? [], axis, pointer.at) }, { is: 'lift' }]
    if (isHeld) return [{}, { is: 'lift' }]
    const tap =
      pointer.x < size.width / 2
        ? ({ is: 'back', reason: 'previous_tap' } as const)
        : ({ is: 'forward', reason: 'next_tap' } as const)
    return [{}, tap, { is: 'lift' }]
  }
  const trail = trailTo(pointer, gesture.trail)
  if (axis) return [{ ...gesture, trail }, dragBy(pointer, gesture, size)]
  const [across, down] = [Math.abs(pointer.x - press.x), Math.abs(pointer.y - press.y)]
  if (Math.hypot(across, down) < slop) return [{ ...gesture, trail }]
  const isAcross = across >= down
  const next = {
    ...gesture,
    trail,
    axis: isAcross ? 'x' : 'y',
    // Only a swipe counts from where the finger was put down.
    from: isAcross && !isHeld ? press : pointer,
  } as const
  return [next, { is: 'grab', axis: next.axis }, dragBy(pointer, next, size)]
}

function dragBy({ x, y }: StoryPointer, { from, axis }: StoryGesture, size: { width: number; height: number }) {
  const way = axis === 'x' ? (x - (from?.x ?? x)) / size.width : (y - (from?.y ?? y)) / size.height
  return { is: 'drag', way } as const
}
