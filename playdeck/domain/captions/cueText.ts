const markup = /[{}</\\[\ud800-\udfff]/
const soundTag = /\[\s*(music|موسیقی|موزیک)\s*\]/gi

/** The text of a cue as it is shown: without styling, escapes, music tags, brackets and commas. */
export const cleanCueText = (text: string): string => joinWords(markup.test(text) ? withoutMarkup(text) : text)

/** The order counts: what one step leaves, the next one reads. */
const withoutMarkup = (text: string): string =>
  withoutBraceBlocks(text)
    .replace(/<[^>]*>/g, ' ')
    .replace(/\/[a-z]+\//gi, ' ')
    .replaceAll('\\h', ' ')
    .replace(/\\[a-z]+\\/gi, ' ')
    .replace(/\\(?:\\[nrt]|[nrtfvNRTFV])/g, ' ')
    .replace(/\p{Surrogate}/gu, '\ufffd')
    .replace(soundTag, ' ')

function withoutBraceBlocks(text: string): string {
  if (!text.includes('{')) return text
  let kept = ''
  let depth = 0
  for (const character of text) {
    if (character === '{') depth++
    else if (character === '}' && depth) depth--
    else if (!depth) kept += character
  }
  return kept
}

/** What characters mean to the two loops below, by their codes. */
const kinds = new Uint8Array(0x10000)
const [space, leftOut, edgeMark] = [1, 2, 3]
const spaces =
  ' \t\n\v\f\r\u00a0\u1680\u2000\u2001\u2002\u2003\u2004\u2005\u2006\u2007\u2008\u2009\u200a\u2028\u2029\u202f\u205f\u3000\ufeff'
for (const character of spaces) kinds[character.charCodeAt(0)] = space
for (const character of '()[],') kinds[character.charCodeAt(0)] = leftOut
for (const character of '$&+:;=?@#|<>.^*%!-') kinds[character.charCodeAt(0)] = edgeMark

/** Puts one space between words, however they were set apart, and leaves out brackets and commas. */
function joinWords(text: string): string {
  let joined = ''
  let copied = 0
  let isAfterSpace = true
  for (let at = 0; at < text.length; at++) {
    const kind = kinds[text.charCodeAt(at)]
    const isFirstSpace = kind === space && !isAfterSpace
    if (kind !== leftOut) isAfterSpace = kind === space
    const isKept = kind === space ? isFirstSpace && text[at] === ' ' : kind !== leftOut
    if (isKept) continue
    joined += text.slice(copied, at)
    if (isFirstSpace) joined += ' '
    copied = at + 1
  }
  return (joined + text.slice(copied)).trimEnd()
}

/** The words of a cleaned text. The punctuation mark before or else after a word is a token of its own. */
export function tokenizeCueText(text: string): string[] {
  const words = text.includes('<') || text.includes('>') ? joinWords(text.replace(/[<>]+/g, '')) : text
  const tokens: string[] = []
  for (let start = 0, end = 0; end < words.length; start = end + 1) {
    end = words.indexOf(' ', start)
    if (end < 0) end = words.length
    let cut = end
    if (end - start > 1) {
      if (kinds[words.charCodeAt(start)] === edgeMark) cut = start + 1
      else if (kinds[words.charCodeAt(end - 1)] === edgeMark) cut = end - 1
    }
    tokens.push(words.slice(start, cut))
    if (cut < end) tokens.push(words.slice(cut, end))
  }
  return tokens
}
