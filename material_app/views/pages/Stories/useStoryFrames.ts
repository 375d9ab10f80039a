import type { StoryViewerBloc } from 'material_app/blocs/stories/StoryViewerBloc.ts'
import { placesOf } from 'material_app/blocs/stories/storyState.ts'
import { followAppLifecycle } from 'material_app/utils/appLifecycle.ts'
import { type RefObject, useEffect } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { overlays } from '../../components/Sheets/overlays.ts'
import { prefersReducedMotion } from '../../components/Transitions/prefersReducedMotion.ts'

/** Lets time pass for the stories while they are on the screen, and hands the style sheet where everything stands. */
export function useStoryFrames(viewer: StoryViewerBloc, boxRef: RefObject<HTMLElement | null>): void {
  // They are a "menu" themselves. A push may open a sheet over them.
  const isCovered = useBloc(overlays, ({ list }) => list.findLast(({ isClosing }) => !isClosing)?.kind !== 'menu')
  useEffect(() => {
    const box = boxRef.current
    if (!box || isCovered) return
    let [last, request] = [performance.now(), 0]
    const show = () => {
      last = performance.now()
      viewer.send({ is: 'show' })
    }
    const hide = () => viewer.send({ is: 'hide' })
    const frame = (now: number) => {
      request = requestAnimationFrame(frame)
      const isFocused = document.activeElement?.matches('button:focus-visible') ?? false
      if (isFocused !== viewer.state.isFocused) viewer.send({ is: 'focus', isFocused })
      // Whoever wants nothing to move sees it arrive at once.
      const isCalm = viewer.state.move !== undefined && prefersReducedMotion()
      viewer.pass(isCalm ? 1000 : Math.max(0, now - last))
      last = now
      for (const [name, value] of Object.entries(placesOf(viewer.state))) box.style.setProperty(name, String(value))
    }
    show()
    request = requestAnimationFrame(frame)
    const stopFollowing = followAppLifecycle({ paused: hide, resumed: show })
    return () => {
      cancelAnimationFrame(request)
      stopFollowing()
      hide()
    }
  }, [viewer, boxRef, isCovered])
}
