import type { SubtitleData } from './SubtitleData.ts'
import { SubtitleManager } from './SubtitleManager.ts'

/** In seconds. What is further apart was meant so. */
const moment = 1

/**
 * The files of two languages often begin and end their lines a moment apart. Gives lines the times of those in the other
 * file, so that what belongs together comes and goes together.
 */
export function alignLines(lines: readonly SubtitleData[], others: readonly SubtitleData[]): readonly SubtitleData[] {
  const manager = new SubtitleManager()
  manager.setLines(others, '')
  const otherAt = (position: number) => {
    manager.moveTo(position)
    return manager.current
  }
  let begun = -1
  return lines.map(line => {
    const middle = (line.start + Math.min(line.end, lines[line.index + 1]?.start ?? line.end)) / 2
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
