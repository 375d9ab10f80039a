import type { SubtitleData } from './SubtitleData.ts'

/** The lines of one caption slot, sorted by start, and where playback stands among them. */
export class SubtitleManager {
  lines: readonly SubtitleData[] = []
  language = ''
  current: SubtitleData | undefined
  previous: SubtitleData | undefined
  next: SubtitleData | undefined
  /** The last line that has begun. */
  private begun = -1
  /** For each line the nearest earlier one that ends later, -1 for none. */
  private enclosing: readonly number[] = []

  setLines(lines: readonly SubtitleData[], language: string): void {
    this.lines = lines
    this.language = language
    this.enclosing = enclosingLines(lines)
    this.begun = -1
    this.current = this.previous = this.next = undefined
  }

  clear(): void {
    this.setLines([], '')
  }

  /**
   * Follows playback; true when one of the three lines has changed. Of several lines that cover the position the one
   * that began last is shown, so a line with a wrong end hides none of those after it.
   */
  moveTo(position: number): boolean {
    const { lines, current } = this
    this.begun = this.lastBegun(position)
    let shown = this.begun
    while (hasEnded(lines[shown], position)) shown = this.enclosing[shown] ?? -1
    // Of lines that begin together the viewer may have stepped to an earlier one.
    const isOther = current !== lines[shown] && current?.start === lines[shown]?.start
    if (current && isOther && current.end >= position) return false
    return this.set(lines[shown], lines[shown < 0 ? this.begun : shown - 1], lines[this.begun + 1])
  }

  /** Shows a line before playback has reached it. */
  show(line: SubtitleData): void {
    this.begun = line.index
    this.set(line, this.lines[line.index - 1], this.lines[line.index + 1])
  }

  private set(
    current: SubtitleData | undefined,
    previous: SubtitleData | undefined,
    next: SubtitleData | undefined,
  ): boolean {
    if (this.current === current && this.previous === previous && this.next === next) return false
    this.current = current
    this.previous = previous
    this.next = next
    return true
  }

  private lastBegun(position: number): number {
    // While playing it is still the same line or the one after it. Only a jump has to search.
    for (const index of [this.begun, this.begun + 1]) {
      if (this.hasBegun(index, position) && !this.hasBegun(index + 1, position)) return index
    }
    let low = -1
    let high = this.lines.length
    while (high - low > 1) {
      const middle = (low + high) >> 1
      if (this.hasBegun(middle, position)) low = middle
      else high = middle
    }
    return low
  }

  /** Before the first line nothing has begun, after the last one nothing follows. */
  private hasBegun(index: number, position: number): boolean {
    const line = this.lines[index]
    return line ? line.start <= position : index < 0
  }
}

const hasEnded = (line: SubtitleData | undefined, position: number): boolean => !!line && line.end < position

function enclosingLines(lines: readonly SubtitleData[]): number[] {
  const enclosing: number[] = []
  for (const line of lines) {
    let earlier = line.index - 1
    while (hasEnded(lines[earlier], line.end)) earlier = enclosing[earlier] ?? -1
    enclosing.push(earlier)
  }
  return enclosing
}
