interface Cue {
  end: number
  text: string
}

/**
 * Automatic captions roll: each cue repeats what stood last, above its new row. Gives such a file's cues with their new
 * rows alone, and leaves all other files as they are.
 */
export function withoutRepeatedRows<C extends Cue>(cues: readonly C[]): readonly C[] {
  let before: readonly string[] = []
  let [rolling, short, long] = [0, 0, 0]
  const repeated = cues.map(({ text }) => {
    const rows = rowsOf(text)
    const count = countRepeated(before, rows)
    before = rows.filter(Boolean)
    if (count && rows.length > count && before.at(-1) !== rows[0]) rolling++
    if (before.length === 1) short++
    else if (!count && before.length) long++
    return count
  })
  // Songs that show the next row, too, begin with two: what comes twice there is sung the second time.
  if (rolling < Math.max(3, cues.length / 4) || short <= long) return cues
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
