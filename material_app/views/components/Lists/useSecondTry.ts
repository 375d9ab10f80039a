import { useEffect, useEffectEvent, useRef } from 'react'
import type { Trouble } from 'shared/blocs/bloc/Outcome.ts'

/** What failed while nobody waited for it is tried once more when somebody comes back: the line may be better by now. */
export function useSecondTry(trouble: Trouble | undefined, tryAgain: () => unknown): void {
  const failure = trouble?.kind === 'failed' ? trouble.failure : undefined
  // What failed offline, `ListTrouble` tries again by itself.
  const isMissed = failure !== undefined && !failure.isAwaited && !failure.wasOffline
  const hasTried = useRef(false)
  const tryOnce = useEffectEvent(() => {
    // One more time and no more, even if nobody waits for the answer then either.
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
