/*
 * Two buttons that step back and forward through the film, by caption lines where there are some
 * and otherwise by seconds.
 */
import type { PlaydeckController } from 'playdeck/domain/PlaydeckController.ts'
import { SplashCircularIcon } from './SplashCircularIcon.tsx'
import { useLineSteps } from './useLineSteps.ts'

interface Props {
  controller: PlaydeckController
}

/** "A line back", or some seconds where there are no lines. */
export function ReplayButton({ controller }: Props) {
  const { captions } = controller
  // A button is dimmed when there are lines but none further on in its direction; without lines it
  // stays enabled. The tap makes the same call in both cases, so icon and label must agree with
  // what the captions do.
  const { hasLines, hasPrevious } = useLineSteps(controller)
  return (
    <SplashCircularIcon
      icon={hasLines ? 'ic_previous_line' : 'ic_back_10'}
      label={hasLines ? 'previous_line' : 'back_10_seconds'}
      isDimmed={hasLines && !hasPrevious}
      onTap={() => void captions.goToPreviousCaption()}
    />
  )
}

export function ForwardButton({ controller }: Props) {
  const { captions } = controller
  const { hasLines, hasNext } = useLineSteps(controller)
  return (
    <SplashCircularIcon
      icon={hasLines ? 'ic_next_line' : 'ic_on_15'}
      label={hasLines ? 'next_line' : 'on_15_seconds'}
      isDimmed={hasLines && !hasNext}
      onTap={() => void captions.goToNextCaption()}
    />
  )
}
