import type { ReactNode } from 'react'
import { RadioGroup } from 'react-aria-components'

interface Props<T extends string> {
  /** What is being chosen, for people who don't see it. */
  label: string
  groupValue: T | undefined
  onChanged(value: T): void
  className?: string
  children: ReactNode
}

/** Holds the radio rows of one choice. */
export function RadioTileGroup<T extends string>({ label, groupValue, onChanged, ...rest }: Props<T>) {
  return (
    <RadioGroup aria-label={label} value={groupValue ?? null} onChange={value => onChanged(value as T)} {...rest} />
  )
}
