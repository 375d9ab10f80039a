import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { usePlayer } from './PlayerContext.ts'

/** Whether a line stands before and after the one that is shown. */
export function useLineSteps() {
  const { controller } = usePlayer()
  const { captions } = controller
  return useBloc(controller, () => ({
    hasLines: captions.hasLines,
    hasPrevious: captions.previousCaptionData !== undefined,
    hasNext: captions.nextCaptionData !== undefined,
  }))
}
