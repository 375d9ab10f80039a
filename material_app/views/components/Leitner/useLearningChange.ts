import { locator } from 'material_app/utils/locator.ts'
import { useEffect, useEffectEvent, useRef } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'

/**
 * Hears that something has been learned, added or taken away, so that what was counted before is outdated. A page that
 * is hidden meanwhile hears of it when it shows again.
 */
export function useLearningChange(changed: () => void): void {
  const taken = useBloc(locator().learningChanges, ({ taken }) => taken)
  const known = useRef(taken)
  const tell = useEffectEvent(changed)
  useEffect(() => {
    if (known.current === taken) return
    known.current = taken
    tell()
  }, [taken])
}
