import { useEffect, useLayoutEffect, useRef, useState } from 'react'
import { heldStates } from './heldStates.ts'
import { usePage } from './PageHost.tsx'

/** Like `useState`, and there again after a phone has thrown the app out of its memory. */
export function useHeldState<T>(name: string, first: T) {
  const page = usePage()
  const [state, setState] = useState(() => (heldStates.before(page, name) as T | undefined) ?? first)
  const latest = useRef(state)
  useLayoutEffect(() => {
    latest.current = state
  })
  useEffect(() => heldStates.hold(page, name, () => latest.current), [page, name])
  return [state, setState] as const
}
