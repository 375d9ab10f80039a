/*
 * Closes a picker by one of two buttons, with the date it was given or with none.
 */
import type { CalendarDate } from '@internationalized/date'
import { Button } from 'react-aria-components'
import type { Range } from './dates.ts'
import styles from './PickerActions.module.css'

export interface PickerProps {
  readonly initialDate: CalendarDate
  readonly range: Range
  readonly isPersian: boolean
  readonly confirmText: string
  readonly cancelText: string
  /**
   * Called without a date when the user cancels.
   */
  onClose(date?: CalendarDate): void
}

/**
 * Without a date, confirming ends the same way as cancelling, so the caller can't tell them apart.
 */
interface Props extends Pick<PickerProps, 'confirmText' | 'cancelText' | 'onClose'> {
  date: CalendarDate | undefined
}

/** Takes the date that shows, or turns away. */
export const PickerActions = ({ date, confirmText, cancelText, onClose }: Props) => (
  <div className={styles.actions}>
    <Button className={styles.confirm} onPress={() => onClose(date)}>
      {confirmText}
    </Button>
    <Button className={styles.cancel} onPress={() => onClose()}>
      {cancelText}
    </Button>
  </div>
)
