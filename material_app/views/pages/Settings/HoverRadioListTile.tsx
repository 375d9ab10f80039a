import type { ReactNode } from 'react'
import { RadioDot, RadioRow } from '../../components/Selection/RadioRow.tsx'
import styles from './HoverRadioListTile.module.css'

interface Props {
  title: ReactNode
  value: string
  enabled?: boolean
}

/** A choice of the settings pages, as wide as its page. */
export function HoverRadioListTile({ title, value, enabled = true }: Props) {
  return (
    <RadioRow value={value} isDisabled={!enabled} className={styles.row}>
      <RadioDot />
      {title}
    </RadioRow>
  )
}
