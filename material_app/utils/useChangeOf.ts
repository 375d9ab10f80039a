import { useEffect, useEffectEvent, useRef } from 'react'
import { useLanguage } from './texts.ts'

/** Hears that a value is another one than before. A page that is hidden meanwhile hears of it when it shows again. */
export function useChangeOf(value: unknown, changed: () => void): void {
  const known = useRef(value)
  const tell = useEffectEvent(changed)
  useEffect(() => {
    if (known.current === value) return
    known.current = value
    tell()
  }, [value])
}

/** For what is read anew in the language of now. */
export const useLanguageChange = (changed: () => void): void => useChangeOf(useLanguage(), changed)
