let last = 0
let pageTime = 0

/**
 * The time in milliseconds. No two are the same: it tells which of two things began first. It also goes on where the
 * device's clock is set back.
 */
export function moment(): number {
  const before = pageTime
  pageTime = performance.now()
  last = Math.max(Date.now(), last + Math.max(pageTime - before, 0.001))
  return last
}
