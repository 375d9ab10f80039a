import { useEffect, useEffectEvent, useRef } from 'react'
import type { Trouble } from 'shared/blocs/bloc/Outcome.ts'

/** What failed while nobody waited for it is tried once more when somebody comes back: the line may be better by now. */
export function useSecondTry(trouble: Trouble | undefined, tryAgain: () => unknown): void {
  const failure = trouble?.kind === 'failed' ? trouble.failure : undefined
  // `ListTrouble` sees to what failed offline.
  const isMissed = failure !== undefined && !failure.isAwaited && !failure.wasOffline
  const hasTried = useRef(false)
  const tryOnce = useEffectEvent(() => {
    // Also where nobody waits for the second one either, it is the last.
    if (!hasTried.current) void tryAgain()
    hasTried.current = true
  })
  // Runs again each time the tab or page comes back.
  useEffect(() => {
    hasTried.current = false
  }, [])
  useEffect(() => {
    if (isMissed) tryOnce()
  }, [isMissed])
}
