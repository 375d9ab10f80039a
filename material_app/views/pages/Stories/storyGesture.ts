import type { StoryEvent } from 'material_app/blocs/stories/step.ts'

/** A pointer on the story, in its pixels. It waits when it has been pressed for `holdTime`. */
export interface StoryPointer {
  readonly do: 'press' | 'move' | 'wait' | 'release' | 'cancel'
  readonly x: number
  readonly y: number
  /** In milliseconds. */
  readonly at: number
}

export interface StoryGesture {
  readonly press?: StoryPointer
  readonly isHeld?: boolean
  /** The drag is measured from here. */
  readonly from?: StoryPointer
  readonly axis?: 'x' | 'y'
  /** Where it was in the last moments. */
  readonly trail?: readonly StoryPointer[]
}

export const holdTime = 500
/** No finger lies quite still, in pixels; and one that has rested doesn't flick, in milliseconds. */
const [slop, flickTime] = [18, 100]

/** What fingers and mouse do to the story. */
export function followFinger(
  gesture: StoryGesture,
  pointer: StoryPointer,
  size: { readonly width: number; readonly height: number },
): readonly [StoryGesture, ...StoryEvent[]] {
  const { press, isHeld, axis } = gesture
  if (pointer.do === 'press') return [{ press: pointer }, { is: 'press' }]
  if (!press) return [gesture]
  if (pointer.do === 'wait') return axis ? [gesture] : [{ ...gesture, isHeld: true }, { is: 'hold' }]
  if (pointer.do === 'cancel') return [{}, { is: 'dropNowhere' }, { is: 'lift' }]
  if (pointer.do === 'release') {
    if (axis) return [{}, { is: 'drop', speed: speedOf(gesture, pointer) }, { is: 'lift' }]
    if (isHeld) return [{}, { is: 'lift' }]
    const tap =
      pointer.x < size.width / 2
        ? ({ is: 'back', reason: 'previous_tap' } as const)
        : ({ is: 'forward', reason: 'next_tap' } as const)
    return [{}, tap, { is: 'lift' }]
  }
  const trail = [...(gesture.trail ?? []), pointer].filter(({ at }) => pointer.at - at <= flickTime)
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

/** In pixels a second. */
function speedOf({ trail = [], axis = 'x' }: StoryGesture, { at }: StoryPointer): number {
  const recent = trail.filter(point => at - point.at <= flickTime)
  const [first, last] = [recent[0], recent.at(-1)]
  if (!first || !last || last.at === first.at) return 0
  return ((last[axis] - first[axis]) / (last.at - first.at)) * 1000
}
