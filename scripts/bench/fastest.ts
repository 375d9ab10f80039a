/** Milliseconds of the shortest of many runs, taken in turns, so that a busy machine disturbs all alike. */
export function fastest(runs: number, works: readonly (() => unknown)[]): number[] {
  const best = works.map(() => Number.POSITIVE_INFINITY)
  for (let run = 0; run < runs; run++) {
    works.forEach((work, i) => {
      const start = performance.now()
      work()
      best[i] = Math.min(best[i] ?? 0, performance.now() - start)
    })
  }
  return best
}
