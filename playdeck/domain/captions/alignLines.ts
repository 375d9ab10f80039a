import type { SubtitleData } from './SubtitleData.ts'
import { SubtitleManager } from './SubtitleManager.ts'

type Lines = readonly SubtitleData[]

/** In seconds. A single line that is further apart was meant so. */
const moment = 1
/** In seconds. Files for different releases of a film may be so far apart, which most of their lines show. */
const farthest = 6
/** So many lines are shifted alike: the files may be further apart in one part of the film than in another. */
const linesAlike = 10
/** Their shift is sought among them and so many lines on either side. */
const linesAround = 15

/**
 * The files of two languages often begin and end their lines a moment apart. Gives lines the times of those in the other
 * file, so that what belongs together comes and goes together.
 */
export function alignLines(lines: Lines, others: Lines): Lines {
  const manager = new SubtitleManager()
  manager.setLines(others, '')
  const otherAt = (position: number) => {
    manager.moveTo(position)
    return manager.current
  }
  // Moved by the common shift first: in fast dialogue a line would match a neighbour.
  let shift = 0
  const shifted = lines.map((line, at) => {
    if (at % linesAlike === 0) {
      shift = commonShift(lines.slice(Math.max(at - linesAround, 0), at + linesAlike + linesAround), others)
    }
    return { ...line, start: line.start + shift, end: line.end + shift }
  })
  let begun = -1
  return shifted.map(line => {
    const middle = (line.start + Math.min(line.end, shifted[line.index + 1]?.start ?? line.end)) / 2
    // Both are sought a little inside the line: it may begin too early as well as too late.
    const first = otherAt(Math.min(line.start + moment / 2, middle))
    const last = otherAt(Math.max(line.end - moment / 2, middle))
    const isFirst = !!first && first.start > begun
    if (isFirst) begun = first.start
    return {
      ...line,
      start: isFirst && Math.abs(first.start - line.start) < moment ? first.start : line.start,
      end: last && Math.abs(last.end - line.end) < moment ? last.end : line.end,
    }
  })
}

/** By how much most of these lines would have to move to begin with one of the others. */
function commonShift(lines: Lines, others: Lines): number {
  const startOf = (at: number) => others[at]?.start ?? Number.POSITIVE_INFINITY
  /** How many shifts lie in each tenth of a second, and their sum. */
  const tenths = Array.from({ length: 20 * farthest }, () => ({ count: 0, sum: 0 }))
  let first = 0
  for (const { start } of lines) {
    while (startOf(first) <= start - farthest) first++
    for (let at = first; startOf(at) < start + farthest; at++) {
      const shift = startOf(at) - start
      const tenth = tenths[Math.floor(10 * (shift + farthest))]
      if (!tenth) continue
      tenth.count++
      tenth.sum += shift
    }
  }
  let common = 0
  let most = 0
  for (const [at, tenth] of tenths.entries()) {
    // Shifts that are nearly the same may lie in two of them.
    const next = tenths[at + 1]
    const count = tenth.count + (next?.count ?? 0)
    const shift = (tenth.sum + (next?.sum ?? 0)) / count
    // Some lines always happen to begin with others.
    if (!count || (Math.abs(shift) >= moment && count < lines.length / 2 + 5)) continue
    if (count > most || (count === most && Math.abs(shift) < Math.abs(common))) common = shift
    most = Math.max(most, count)
  }
  return common
}
