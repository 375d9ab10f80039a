import type { SubtitleData } from './SubtitleData.ts'
import { SubtitleManager } from './SubtitleManager.ts'

type Lines = readonly SubtitleData[]

/** In seconds. What is further apart was meant so. */
const moment = 1
/** Shifts that differ by less are the same one. */
const tolerance = 0.2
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
  // Lines of fast dialogue would find the neighbours of those that they belong to.
  const shifts = shiftsOf(lines, others)
  let shift = 0
  const shifted = lines.map((line, at) => {
    if (at % linesAlike === 0) {
      shift = commonShift(shifts.slice(Math.max(at - linesAround, 0), at + linesAlike + linesAround).flat())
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

/** By how much each line would have to move to begin with one of the others. */
function shiftsOf(lines: Lines, others: Lines): readonly (readonly number[])[] {
  const startOf = (at: number) => others[at]?.start ?? Number.POSITIVE_INFINITY
  let first = 0
  return lines.map(({ start }) => {
    while (startOf(first) <= start - moment) first++
    let last = first
    while (startOf(last) < start + moment) last++
    return others.slice(first, last).map(other => other.start - start)
  })
}

/** The one that most of them share. */
function commonShift(shifts: readonly number[]): number {
  const sorted = shifts.toSorted((a, b) => a - b)
  let common = 0
  let most = 0
  let end = 0
  for (const [at, shift] of sorted.entries()) {
    while ((sorted[end] ?? Number.POSITIVE_INFINITY) < shift + tolerance) end++
    const middle = sorted[(at + end) >> 1] ?? shift
    const isNearer = Math.abs(middle) < Math.abs(common)
    if (end - at > most || (end - at === most && isNearer)) common = middle
    most = Math.max(most, end - at)
  }
  return common
}
