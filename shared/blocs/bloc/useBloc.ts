import { useCallback, useRef, useSyncExternalStore } from 'react'
import type { Bloc } from './Bloc.ts'

/**
 * Reads what a view shows of a bloc. The view renders again only when that changes, and after the event that changed it: a
 * native text field keeps its own text meanwhile.
 */
export function useBloc<B extends Bloc, T>(bloc: B, read: (bloc: B) => T): T {
  const shown = useRef<T | undefined>(undefined)
  const subscribe = useCallback((listener: () => void) => bloc.subscribe(listener, true), [bloc])
  return useSyncExternalStore(subscribe, () => {
    const value = read(bloc)
    if (!sameFields(shown.current, value)) shown.current = value
    return shown.current as T
  })
}

/** A list or object of fields, made anew at each read, counts as the same while its members are. */
function sameFields(a: unknown, b: unknown): boolean {
  if (Object.is(a, b)) return true
  if (!isPlain(a) || !isPlain(b) || Array.isArray(a) !== Array.isArray(b)) return false
  const keys = Object.keys(a)
  return keys.length === Object.keys(b).length && keys.every(key => key in b && Object.is(a[key], b[key]))
}

const isPlain = (value: unknown): value is Record<string, unknown> =>
  Array.isArray(value) ||
  (typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype)
