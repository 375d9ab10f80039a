import { useText } from 'material_app/utils/texts.ts'
import type { CSSProperties, ReactNode } from 'react'
import { Heading } from 'react-aria-components'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import styles from './SheetToolbar.module.css'
import { useCloseSheet } from './useCloseSheet.ts'

interface Props {
  title: ReactNode
  /** Stands right after the title. */
  trailing?: ReactNode
  /** Without it the sheet just closes. */
  onClose?: () => void
  compact?: boolean
  onDark?: boolean
  padding?: CSSProperties['padding']
}

/** The first row of most sheets: their title and the way out. */
export function SheetToolbar({ title, trailing, onClose, compact, onDark, padding }: Props) {
  const text = useText()
  const close = useCloseSheet()
  return (
    <header
      className={styles.toolbar}
      data-compact={compact || undefined}
      data-on-dark={onDark || undefined}
      style={{ padding }}
    >
      <Heading slot="title" className={styles.title}>
        <bdi>{title}</bdi>
      </Heading>
      {trailing}
      <span className={styles.close}>
        <TapTavikComponent onTap={onClose ?? close} minimumSize={{ width: 60, height: 30 }} alignment="end">
          {text('close')}
        </TapTavikComponent>
      </span>
    </header>
  )
}
