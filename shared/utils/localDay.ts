/** The day where the device is, such as 2001-03-19: that of UTC may be yesterday's. */
export const localDay = (now = new Date()): string =>
  [now.getFullYear(), ...[now.getMonth() + 1, now.getDate()].map(part => String(part).padStart(2, '0'))].join('-')
