/*
 * Turns the steps that a tutorial has shown so far into entries of the chat, in the order the bloc
 * holds them.
 */
import type { LearnTutorialBloc } from 'material_app/blocs/tutorials/LearnTutorialBloc.ts'
import type { ComponentType } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { Bubble } from './Bubble.tsx'

/** What is no message, in the order of the chat. */
export type StepViews<Step extends string, Tutorial> = {
  readonly [step in Step]?: ComponentType<{ tutorial: Tutorial }>
}

interface Props<Step extends string, Tutorial extends LearnTutorialBloc<Step>> {
  tutorial: Tutorial
  /** What the tutor writes. */
  messages: { readonly [step in Step]?: string }
  views: StepViews<Step, Tutorial>
}

/** All that a tutorial shows by now. */
export function TutorialSteps<Step extends string, Tutorial extends LearnTutorialBloc<Step>>(
  props: Props<Step, Tutorial>,
) {
  const { tutorial, messages, views } = props
  const shown = useBloc(tutorial, ({ shown }) => shown)
  return [...shown].map(step => {
    const message = messages[step]
    // An empty text counts as no message, so such a step falls through to its view.
    if (message) return <Bubble key={step} kind="typed" text={message} />
    const View: ComponentType<{ tutorial: Tutorial }> | undefined = views[step]
    // A step with neither text nor view gives undefined, which React leaves out. Step names serve
    // as keys, so an entry keeps its state as later ones join.
    return View && <View key={step} tutorial={tutorial} />
  })
}
