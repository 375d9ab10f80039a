import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { useLanguage } from 'material_app/utils/texts.ts'
import { useEffect } from 'react'
import type { Answer } from 'shared/blocs/bloc/Answer.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'

/**
 * What the backend counts of the user's learning. It is read anew when something has been learned, in another language,
 * and each time the page comes back: until then what is held stays. A second one on the same page needs a name.
 */
export function useLearningAnswer<T>(make: () => Answer<T>, name?: string): Answer<T> {
  const answer = usePageBloc(make, name)
  const taken = useBloc(locator().learningChanges, changes => changes.taken)
  const language = useLanguage()
  // biome-ignore lint/correctness/useExhaustiveDependencies: both change the answer
  useEffect(() => void answer.load({ quiet: true }), [answer, taken, language])
  return answer
}
