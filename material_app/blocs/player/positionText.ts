const twoDigits = (count: number) => String(Math.floor(count)).padStart(2, '0')

/** "1h 05m 07s" for analytics, which knows times below an hour with a blank in front. */
export function positionText(seconds: number): string {
  const hours = Math.floor(seconds / 3600)
  return `${hours ? `${hours}h` : ''} ${twoDigits((seconds / 60) % 60)}m ${twoDigits(seconds % 60)}s`
}

/** "0:01:12.430000", the other way in which analytics gets times. */
export function standardTime(seconds: number): string {
  const fraction = String(Math.floor((seconds % 1) * 1_000_000)).padStart(6, '0')
  return `${Math.floor(seconds / 3600)}:${twoDigits((seconds / 60) % 60)}:${twoDigits(seconds % 60)}.${fraction}`
}
