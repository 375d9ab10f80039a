import { withoutEntities } from 'shared/utils/withoutEntities.ts'

const markup = /[{}</\\&[\u200e\u200f\ud800-\udfff]/
const soundTag = /\[\s*(music|موسیقی|موزیک)\s*\]/gi
/** Some write a mark of direction between two letters that are not to be joined. */
const halfSpace = /(?<=\p{Script=Arabic})[\u200e\u200f]+(?=\p{Script=Arabic})/gu

/**
 * The text of a cue as it is shown: without styling, escapes, music tags and commas. Brackets tell sounds and speakers
 * from what is said: only Persian lines go without. `inReadingOrder` gives the marks in its rows their places.
 */
export function cleanCueText(cue: string, inReadingOrder = (rows: string): string => rows): string {
  const rows = inReadingOrder(markup.test(cue) ? withoutStyling(cue) : cue)
  return rows
    .replace(/\p{Script=Arabic}/u.test(rows) ? /[()[\],]/g : /,/g, hide)
    .replace(/[^\S ]\s*| \s+/g, ' ')
    .trim()
}

/** The order counts: what one step leaves, the next one reads. */
const withoutStyling = (text: string): string =>
  withoutEntities(
    withoutBraceBlocks(text)
      .replace(/<(?:br|\/?p|\/?div|\/?v)\b[^<>]*>|<\/[a-z]+>(?=<[a-z])/gi, ' ')
      .replace(/<\/?[a-z][^<>]*>|<\d+:[\d:.]+>/gi, '')
      .replace(/(?<![\p{L}\d])\/[a-z]+\//giu, ' ')
      .replaceAll('\\h', ' ')
      .replace(/\\[a-z]+\\/gi, ' ')
      .replace(/\\(?:\\[nrt]|[nrtfvNRTFV])/g, ' '),
  )
    .replace(/\p{Surrogate}/gu, '\ufffd')
    .replace(soundTag, ' ')
    .replace(halfSpace, '\u200c')

/** A block that nothing closes is text; only the place on the screen that it may begin with is not. */
function withoutBraceBlocks(text: string): string {
  if (!text.includes('{')) return text
  const kept: string[] = []
  const opened: number[] = []
  for (const character of text) {
    if (character === '}' && opened.length) kept.length = opened.pop() ?? 0
    else {
      if (character === '{') opened.push(kept.length)
      kept.push(character)
    }
  }
  return kept.join('').replace(/\{(?:\\an?\d+)?/g, '')
}

/** What is hidden between two words still keeps them apart. Only the comma of "1,000" does not. */
function hide(mark: string, at: number, text: string): string {
  const before = text.charAt(at - 1)
  const after = text.slice(at + 1, at + 5)
  if (/^\s/.test(after)) return ''
  if (mark === ',' && /\d/.test(before) && /^\d{3}(?!\d)/.test(after)) return ''
  if (mark === '(' || mark === '[') return /[^\s"'“‘«]/.test(before) ? ' ' : ''
  return /\S/.test(before) && /^["'“‘«([]*[\p{L}\d]/u.test(after) ? ' ' : ''
}
