const persian = /[\u0620-\u06ff]/
/** These stand wherever the player lays them. The Persian question mark is none of them: it stays with its word. */
const mark = String.raw`[‐‑–—_•.…!?:،,;'"“”‘’«»()[\]*♪♫#~=|\u200e \t\xa0-]`
const other = mark.replace('[', String.raw`[^\n\r`)
/** Whoever begins a row with one of them has seen to its order. */
const direction = String.raw`[\u200e\u200f\u202a-\u202e\u2066-\u2069]`
/** A Persian row: the marks at its beginning, the rest, the marks at its end. */
const rowParts = new RegExp(
  `^(?!${direction})(?=.*${persian.source})(${mark}*)(${other}(?:.*${other})?)(${mark}*)$`,
  'gm',
)
/** Nothing begins with these. Several dots may stand at either end. */
const closing = /(?<![.…])\.(?![.…])|[!:،]/
const ellipsis = /\.\.|…/
const speaker = /^[‐‑–—_•-] ?/
/** A speaker's dash, or that of somebody who breaks off: then no sentence ends before it. */
const lastHyphen = /\s-\s*$/
const hyphenAfterSentence = /(?:[؟?!]|[^.]\.)\s+-\s*$/
const styling = /<[^<>\n]*>|\{[^{}\n]*\}/g

/**
 * Many Persian files were made for players that lay out every row from the left: ".دیر شد" ends with its full stop there.
 * Gives what brings the rows of this file into the order in which they are read.
 */
export function readingOrderOf(file: string): (rows: string) => string {
  let [wrong, ellipses, dashes] = [0, 0, 0]
  let [speakers, hyphens, hyphensAfterSentences] = [0, 0, 0]
  const parts = persian.test(file) ? file.replace(styling, '').matchAll(rowParts) : []
  for (const [row, before = '', , after = ''] of parts) {
    wrong += Number(closing.test(before)) - Number(closing.test(after))
    ellipses += Number(ellipsis.test(before)) - Number(ellipsis.test(after))
    const beginsWithSpeaker = Number(speaker.test(before))
    dashes += beginsWithSpeaker - Number(speaker.test(turned(after)))
    speakers += beginsWithSpeaker
    if (!lastHyphen.test(after)) continue
    hyphens++
    hyphensAfterSentences += Number(hyphenAfterSentence.test(row))
  }
  // Ellipses alone prove nothing: right rows, too, begin with them. But where more rows end with them, a few marks are slips.
  if (wrong <= 0 || wrong + ellipses <= 0) {
    return hyphens > speakers && hyphensAfterSentences * 10 > hyphens ? withHyphensFirst : rows => rows
  }
  return rows =>
    rows.replace(rowParts, (row, before, words, after) => {
      if (closing.test(after) && !closing.test(before)) return row
      // Some files have all but their dashes at the other end.
      const kept = dashes > 0 ? (speaker.exec(before)?.[0] ?? '') : ''
      return kept + turned(after) + words + turned(before.slice(kept.length))
    })
}

const withHyphensFirst = (rows: string): string =>
  rows.replace(rowParts, (row, before) =>
    lastHyphen.test(row) && !speaker.test(before) ? `- ${row.replace(lastHyphen, '')}` : row,
  )

const pairs = '«»“”‘’()[]'

/** As they stand at the other end. */
function turned(marks: string): string {
  let others = ''
  for (const mark of marks) others = (pairs[pairs.indexOf(mark) ^ 1] ?? mark) + others
  return others
}
