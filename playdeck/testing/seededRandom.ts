/** Gives whole numbers from 0 up to a limit, the same ones at every run: what fails once fails again. */
export function seededRandom(seed: number): (below: number) => number {
  let last = seed
  return below => {
    last = (last * 48271) % 2147483647
    return last % below
  }
}
