import { useText } from 'material_app/utils/texts.ts'
import { type CSSProperties, createContext, type ReactNode, use } from 'react'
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

/** All sheets within have small titles: there is little room beside a film that fills a phone. */
export const CompactToolbars = createContext(false)

/** The first row of most sheets: their title and the way out. */
export function SheetToolbar({ title, trailing, onClose, compact, onDark, padding }: Props) {
  const text = useText()
  const close = useCloseSheet()
  const isCompact = use(CompactToolbars) || compact
  return (
    <header
      className={styles.toolbar}
      data-compact={isCompact || undefined}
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
