import { onRelease } from 'material_app/utils/onRelease.ts'
import { type PointerEvent, type ReactNode, useLayoutEffect, useRef, useState } from 'react'
import { Tooltip as AriaTooltip, TooltipTrigger } from 'react-aria-components'
import styles from './Tooltip.module.css'

interface Props {
  /** Empty: none is shown. */
  message: string
  /** A button. */
  children: ReactNode
}

/** Says what a button does: to a mouse that rests on it, to the keyboard, and to a finger as long as it is down. */
export function Tooltip({ message, children }: Props) {
  const [isOpen, setOpen] = useState(false)
  const [isHeld, setHeld] = useState(false)
  const hold = ({ pointerType }: PointerEvent) => {
    if (pointerType !== 'touch' || !message) return
    setHeld(true)
    onRelease(() => setHeld(false))
  }
  const place = useRef<HTMLSpanElement>(null)
  const isShown = isOpen || isHeld
  // It says again what the button is called: screen readers would read both.
  useLayoutEffect(() => {
    if (isShown) place.current?.querySelector('[aria-describedby]')?.removeAttribute('aria-describedby')
  }, [isShown])
  return (
    <TooltipTrigger isDisabled={message === ''} delay={500} isOpen={isShown} onOpenChange={setOpen}>
      {/* On the way down: the button keeps it to itself. */}
      <span ref={place} className={styles.place} onPointerDownCapture={hold}>
        {children}
      </span>
      <AriaTooltip className={styles.tooltip} data-held={isHeld || undefined} offset={6}>
        {message}
      </AriaTooltip>
    </TooltipTrigger>
  )
}
