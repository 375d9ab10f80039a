import { commonShifts } from './commonShifts.ts'
import type { SubtitleData } from './SubtitleData.ts'
import { SubtitleManager } from './SubtitleManager.ts'

type Lines = readonly SubtitleData[]

/** In seconds. A single line that is further apart was meant so. */
const moment = 1

/**
 * The files of two languages often begin and end their lines a moment apart, those for different releases of a film many
 * seconds. Gives lines the times of those in the other file, so that what belongs together comes and goes together.
 */
export function alignLines(lines: Lines, others: Lines): Lines {
  if (!lines.length || !others.length || isTimedAlike(lines, others)) return lines
  const manager = new SubtitleManager()
  manager.setLines(others, '')
  const otherAt = (position: number) => {
    manager.moveTo(position)
    return manager.current
  }
  // Moved by the common shift first: in fast dialogue a line would match a neighbour.
  const shifted = moveLines(lines, commonShifts(lines, others))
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

/**
 * Made from the same times, where one line of a file may be several of the other. Captions with a line for each word and
 * songs fit at many places: nothing is to be gained by looking for a better one.
 */
function isTimedAlike(lines: Lines, others: Lines): boolean {
  const tenths = (time: number) => Math.round(time * 10)
  const starts = new Set(others.map(line => tenths(line.start)))
  const ends = new Set(others.map(line => tenths(line.end)))
  const known = lines.filter(line => starts.has(tenths(line.start)) && ends.has(tenths(line.end)))
  return known.length >= 0.9 * lines.length
}

/** In order again: lines of a scene that the other film lacks come among those after it. */
function moveLines(lines: Lines, shifts: readonly number[]): Lines {
  const moved = lines.map((line, at) => {
    const shift = shifts[at] ?? 0
    return { ...line, start: line.start + shift, end: line.end + shift }
  })
  return moved.sort((a, b) => a.start - b.start).map((line, index) => ({ ...line, index }))
}
