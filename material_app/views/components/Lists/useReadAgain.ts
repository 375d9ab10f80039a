import { useEffect, useEffectEvent } from 'react'
import type { Bloc } from 'shared/blocs/bloc/Bloc.ts'

/** What a page has kept is read again each time its tab or sheet comes back: it may have changed elsewhere. */
export function useReadAgain(held: Bloc, read: () => unknown): void {
  const readAgain = useEffectEvent(() => held.loading || read())
  useEffect(() => void readAgain(), [])
}
