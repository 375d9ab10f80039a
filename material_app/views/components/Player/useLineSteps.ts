import type { PlaydeckController } from 'playdeck/domain/PlaydeckController.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'

/** Whether a line stands before and after the one that is shown. */
export function useLineSteps(controller: PlaydeckController) {
  const { captions } = controller
  return useBloc(controller, () => ({
    hasLines: captions.hasLines,
    hasPrevious: captions.previousCaptionData !== undefined,
    hasNext: captions.nextCaptionData !== undefined,
  }))
}
