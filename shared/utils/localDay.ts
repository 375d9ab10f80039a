/** The day where the device is, such as 2001-03-19: that of UTC may be yesterday's. */
export const localDay = (now = new Date()): string =>
  [now.getFullYear(), ...[now.getMonth() + 1, now.getDate()].map(part => String(part).padStart(2, '0'))].join('-')

/** How many midnights ago, where the device is: 1 is yesterday, at whatever hour. */
export const daysSince = (date: Date): number => Math.round((midnight() - midnight(date)) / 86_400_000)

/** Of the day that begins with it. Some days have 23 or 25 hours. */
const midnight = (date = new Date()): number => new Date(date).setHours(0, 0, 0, 0)
