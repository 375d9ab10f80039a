import type { VideoPlayerHelpers } from 'material_app/blocs/player/VideoPlayerHelpers.ts'
import { type FocusEvent, type KeyboardEvent, type PointerEvent, useRef } from 'react'

/** What keys, mouse and fingers do wherever they are in the player. */
export function usePlayerInput({ controller, actions, intro }: VideoPlayerHelpers) {
  // Whether Tab has moved the focus. Where a mouse has left it, the space bar plays and pauses instead of pressing.
  const hasWalked = useRef(false)

  const plays = ({ key, target, currentTarget }: KeyboardEvent) =>
    key === ' ' &&
    !hasWalked.current &&
    // Sheets keep their keys. On phones they stand outside of this element.
    currentTarget.contains(target as Element) &&
    !(target as Element).closest('[role=dialog]')
  const hearKey = (event: KeyboardEvent<HTMLElement>) => {
    if (event.key === 'Tab') hasWalked.current = true
    if (!plays(event)) return
    // Some browsers press a button only when the key is let go.
    event.preventDefault()
    event.stopPropagation()
    if (event.type === 'keyup' || event.repeat) return
    if (intro.phase === 'preview') return intro.watchNow()
    // A button that was clicked would get the ring of the keyboard, as if the key had pressed it.
    if ((event.target as Element).closest('a, button, [role=button]')) event.currentTarget.focus()
    void controller.togglePlayPause()
    actions.showBars()
  }
  const leave = (event: KeyboardEvent) => {
    if (event.key !== 'Escape') return
    event.stopPropagation()
    if (actions.isFullScreen) actions.exitFullScreen()
    else actions.closeMediaSheet()
  }
  const touch = () => actions.restartHideTimer()
  return {
    onKeyDownCapture: hearKey,
    onKeyUpCapture: hearKey,
    onKeyDown: leave,
    onFocus: ({ target }: FocusEvent) => {
      if (target.matches(':focus-visible')) actions.showBars()
    },
    // Buttons keep their presses to themselves.
    onPointerDownCapture: () => {
      hasWalked.current = false
      touch()
    },
    onPointerUpCapture: touch,
    // Some browsers tell of a move also when something else has moved under the mouse.
    onPointerMove: ({ movementX, movementY }: PointerEvent) => {
      if (movementX || movementY) touch()
    },
  }
}
