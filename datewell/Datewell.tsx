import type { ReactNode } from 'react'
import { DesktopDatePicker } from './DesktopDatePicker.tsx'
import { fromText, type Range, toText } from './dates.ts'
import { MobileDatePicker } from './MobileDatePicker.tsx'

interface Question {
  /** Dates without a time, such as 2024-03-19. The picker opens on this one. */
  readonly initialDate: string
  readonly firstDate: string
  readonly lastDate: string
  /** The Persian calendar with its names, or else the Gregorian one in English. */
  readonly isPersian: boolean
  /** Wheels for a thumb, or else a month to click in. */
  readonly isMobile: boolean
  readonly confirmText: string
  readonly cancelText: string
  /** Puts the picker in front of the page and resolves with what it was closed with. */
  readonly show: (picker: (close: (date?: string) => void) => ReactNode) => Promise<string | undefined>
}

export const Datewell = {
  /** Resolves with the chosen date, or with nothing when the user turned away. */
  async pickDate({ initialDate, firstDate, lastDate, isMobile, show, ...rest }: Question): Promise<string | undefined> {
    const { isPersian } = rest
    const range: Range = [fromText(firstDate, isPersian), fromText(lastDate, isPersian)]
    if (range[0].compare(range[1]) > 0) throw new Error('firstDate is after lastDate')
    const Picker = isMobile ? MobileDatePicker : DesktopDatePicker
    return show(close => (
      <Picker
        {...rest}
        initialDate={fromText(initialDate, isPersian)}
        range={range}
        onClose={date => close(date && toText(date))}
      />
    ))
  },
}
