import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { usePlayer } from './PlayerContext.ts'
import { SplashCircularIcon } from './SplashCircularIcon.tsx'

/** "A line back", or some seconds where there are no lines. */
export function ReplayButton() {
  const { controller } = usePlayer()
  const { captions } = controller
  const isByLine = useBloc(controller, () => captions.hasLines)
  const hasTarget = useBloc(controller, () => !captions.hasLines || captions.previousCaptionData !== undefined)
  return (
    <SplashCircularIcon
      icon={isByLine ? 'ic_previous_line' : 'ic_back_10'}
      label={isByLine ? 'previous_line' : 'back_10_seconds'}
      isDimmed={!hasTarget}
      onTap={() => void captions.goToPreviousCaption()}
    />
  )
}

export function ForwardButton() {
  const { controller } = usePlayer()
  const { captions } = controller
  const isByLine = useBloc(controller, () => captions.hasLines)
  const hasTarget = useBloc(controller, () => !captions.hasLines || captions.nextCaptionData !== undefined)
  return (
    <SplashCircularIcon
      icon={isByLine ? 'ic_next_line' : 'ic_on_15'}
      label={isByLine ? 'next_line' : 'on_15_seconds'}
      isDimmed={!hasTarget}
      onTap={() => void captions.goToNextCaption()}
    />
  )
}
