interface Cue {
  readonly start: number
  end: number
  text: string
}

/**
 * Automatic captions roll: each cue repeats what stood last, above its new row. Gives such a file's cues with their new
 * rows alone, and leaves all other files as they are.
 */
export function withoutRepeatedRows<C extends Cue>(cues: readonly C[]): readonly C[] {
  let before: readonly string[] = []
  // Cues that say something new, those that roll, those of them that repeat a single row, and those that begin with several.
  let [added, rolling, alone, together] = [0, 0, 0, 0]
  const repeated = cues.map(({ start, end, text }) => {
    const rows = rowsOf(text)
    const filled = rows.filter(Boolean)
    const count = countRepeated(before, rows)
    if (!count) {
      added += Math.min(filled.length, 1)
      if (filled.length > 1) together++
    } else if (filled.length === count) {
      if (end - start < shortestRead) {
        rolling++
        alone++
      }
    } else if (filled.at(-1) !== rows[0]) {
      added++
      rolling++
      if (before.length === 1) alone++
    }
    before = filled
    return count
  })
  // Who teaches words says "Apple", then "Apple" and a sentence: only half of what is new stands below what was there.
  // Songs that show the next row, too, begin with two together: what comes twice there is sung the second time.
  if (rolling < 3 || rolling <= added / 2 || alone <= together) return cues
  const kept: C[] = []
  for (const [at, cue] of cues.entries()) {
    const last = kept.at(-1)
    const count = repeated[at]
    if (count) cue.text = cue.text.trimStart().split('\n').slice(count).join('\n')
    if (last && count && !cue.text.trim()) last.end = Math.max(last.end, cue.end)
    else kept.push(cue)
  }
  return kept
}

/** Without tags and outer blanks. */
const rowsOf = (text: string): readonly string[] =>
  text
    .replace(/^[^\S\n]*\n/, '')
    .split('\n')
    .map(row => (row.includes('<') ? row.replace(/<[^<>]*>/g, '') : row).trim())

/** In seconds. Such cues only carry a row on to the next one. */
const shortestRead = 0.05

/** More never roll. */
const mostRows = 4

/** How many of the rows stood last in the cue before. An empty first row repeats nothing: what follows is said anew. */
function countRepeated(before: readonly string[], rows: readonly string[]): number {
  if (!rows[0]) return 0
  for (let count = 1; count <= Math.min(before.length, rows.length, mostRows); count++) {
    if (before.slice(-count).every((row, at) => row === rows[at])) return count
  }
  return 0
}
