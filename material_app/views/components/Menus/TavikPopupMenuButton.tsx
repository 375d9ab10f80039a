import { useText } from 'material_app/utils/texts.ts'
import { type CSSProperties, type ReactNode, useRef, useState } from 'react'
import { TextButtonTavikComponent } from '../Buttons/TextButtonTavikComponent.tsx'
import styles from './PopupMenu.module.css'
import type { PopupMenuOptions, TavikPopupMenuEntry } from './PopupMenu.tsx'
import { showAppPopupMenu } from './showAppPopupMenu.tsx'
import { Tooltip } from './Tooltip.tsx'

export interface MenuEntries<T> {
  /** Asked each time the menu opens. No entries: nothing opens. */
  entryBuilder: () => readonly TavikPopupMenuEntry<T>[]
  onEntrySelected: (value: T) => void
}

interface Props<T> extends MenuEntries<T>, Omit<PopupMenuOptions<T>, 'label'> {
  /** Empty: none is shown, and the button is called by its own text. */
  tooltipMessage?: string
  buttonPadding?: CSSProperties['padding']
  /** What was chosen is being done. */
  isLoading?: boolean
  /** What the button shows: three dots, or the value that is chosen now. */
  children: ReactNode
}

export function TavikPopupMenuButton<T>(props: Props<T>) {
  const { entryBuilder, onEntrySelected, tooltipMessage, buttonPadding, isLoading, children, ...options } = props
  const text = useText()
  const button = useRef<HTMLSpanElement>(null)
  const [isOpen, setOpen] = useState(false)
  const label = tooltipMessage ?? text('show_menu')

  const open = async () => {
    const anchor = button.current
    if (!anchor || isOpen) return
    setOpen(true)
    const value = await showAppPopupMenu(anchor, entryBuilder(), { ...options, label: label || anchor.textContent })
    setOpen(false)
    if (value !== undefined && anchor.isConnected) onEntrySelected(value)
  }

  return (
    <span ref={button} className={styles.button}>
      <Tooltip message={label}>
        <TextButtonTavikComponent
          onPressed={open}
          semanticLabel={label || undefined}
          isExpanded={isOpen}
          isLoading={isLoading}
          labelWidget={children}
          color="inherit"
          padding={buttonPadding}
        />
      </Tooltip>
    </span>
  )
}
