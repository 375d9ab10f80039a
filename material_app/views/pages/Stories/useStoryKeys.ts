import type { StoryViewerBloc } from 'material_app/blocs/stories/StoryViewerBloc.ts'
import type { StoryEvent } from 'material_app/blocs/stories/step.ts'
import { useEffect } from 'react'

const keys: Readonly<Record<string, StoryEvent>> = {
  ArrowRight: { is: 'forward', reason: 'keyboard_next' },
  ArrowLeft: { is: 'back', reason: 'keyboard_previous' },
  Escape: { is: 'close', reason: 'escape_key' },
}

/** The arrows lead the same way in every language. */
export function useStoryKeys(viewer: StoryViewerBloc): void {
  useEffect(() => {
    const press = ({ key, target }: KeyboardEvent) => {
      const event = keys[key]
      const isSlider = target instanceof HTMLInputElement
      if (event && !(isSlider && key !== 'Escape')) viewer.send(event)
    }
    // Before the tooltip of a button, which keeps Escape to itself.
    addEventListener('keydown', press, { capture: true })
    return () => removeEventListener('keydown', press, { capture: true })
  }, [viewer])
}
