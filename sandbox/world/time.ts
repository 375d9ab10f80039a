/** In milliseconds. */
export const day = 24 * 60 * 60 * 1000

/**
 * Takes parts of a day too: 0.4 gives 9.6 hours ago.
 */
export const daysAgo = (days: number): number => Date.now() - days * day
