import { day } from '../world/time.ts'

/** The days of one user, each called like "2026-03-20". They begin at midnight where the user is. */
export class Calendar {
  private timeZone: string | undefined
  private days = new Intl.DateTimeFormat('sv')

  /** The app names its time zone with everything that it asks. */
  moveTo(timeZone: string | undefined): void {
    if (!timeZone || timeZone === this.timeZone) return
    this.timeZone = timeZone
    try {
      this.days = new Intl.DateTimeFormat('sv', { timeZone })
    } catch {
      // There is no such place: the user stays.
    }
  }

  get today(): string {
    return this.days.format(Date.now())
  }

  /** So many days from now. */
  in = (count: number): string => daysAfter(this.today, count)
}

export const daysAfter = (date: string, count: number): string =>
  new Date(Date.parse(date) + count * day).toISOString().slice(0, 10)

export const daysBetween = (from: string, to: string): number => (Date.parse(to) - Date.parse(from)) / day
