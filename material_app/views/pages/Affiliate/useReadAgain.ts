import { useEffect, useEffectEvent } from 'react'
import type { Bloc } from 'shared/blocs/bloc/Bloc.ts'

/** Each time its tab or page comes back: a payout moves friends from one list to another. */
export function useReadAgain(held: Bloc, read: () => unknown): void {
  const readAgain = useEffectEvent(() => held.loading || read())
  useEffect(() => void readAgain(), [])
}
