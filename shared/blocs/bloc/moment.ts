let moments = 0

/** Tells which of two things began first, also within a millisecond. */
export const moment = (): number => ++moments
