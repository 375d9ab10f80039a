let last = 0

/** The time in milliseconds. No two are the same: it tells which of two things began first. */
export function moment(): number {
  last = Math.max(Date.now(), last + 0.001)
  return last
}
