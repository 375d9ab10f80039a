import { cleanCueText } from './cueText.ts'
import { normalizeSubtitleCase } from './normalizeSubtitleCase.ts'
import { readingOrderOf } from './readingOrder.ts'
import type { SubtitleData } from './SubtitleData.ts'
import { withoutRepeatedRows } from './withoutRepeatedRows.ts'

type Cue = { -readonly [Field in keyof SubtitleData]: SubtitleData[Field] }

/**
 * The lines of an SRT or WebVTT file, in the order in which they are shown. What people make of these formats differs in
 * everything but the arrow between two times: so a cue is all that follows such a line up to the next one. Fails for a
 * file that is no subtitle at all.
 */
export function parseSubtitle(file: string): SubtitleData[] {
  const text = /\r[^\r\n]/.test(file) ? file.replace(/\r+\n?/g, '\n') : file
  const inReadingOrder = readingOrderOf(text)
  const cues: Cue[] = []
  let textStart = 0
  for (let arrow = text.indexOf('->'), lineEnd = 0; arrow >= 0; arrow = text.indexOf('->', lineEnd)) {
    const lineStart = text.lastIndexOf('\n', arrow) + 1
    lineEnd = placeOf('\n', text, arrow)
    const times = text.slice(Math.max(lineStart, arrow - longestTime), Math.min(lineEnd, arrow + longestTime))
    const [, start, startFraction, end, endFraction] = timing.exec(times) ?? []
    if (!start || !end) continue
    const last = cues.at(-1)
    if (last) last.text = withoutHeading(text.slice(textStart, lineStart)).replace(asides, '')
    cues.push({ index: 0, start: secondsOf(start, startFraction), end: secondsOf(end, endFraction), text: '' })
    textStart = lineEnd
  }
  const last = cues.at(-1)
  if (last) last.text = text.slice(textStart).replace(asides, '')
  else if (!/^\s*WEBVTT/.test(text)) throw new Error('This file holds no captions')
  const shown = withoutRepeatedRows(cues)
  for (const cue of shown) cue.text = normalizeSubtitleCase(cleanCueText(cue.text, inReadingOrder))
  return inOrder(shown.filter(cue => !nothing.test(cue.text)))
}

/** What is left of a cue without words: marks of direction, which nobody sees, and what stood around a music tag. */
const nothing = /^[\s\p{Default_Ignorable_Code_Point}()[\]-]*$/u

function placeOf(sought: string, text: string, from: number): number {
  const place = text.indexOf(sought, from)
  return place < 0 ? text.length : place
}

/** "01:02:03,456", or less of it. Some files have blanks within: "01: 02: 03,456". */
const time = String.raw`(?=\d+[ \t]*[:.,])((?:\d+[ \t]*:[ \t]*){0,2}\d+)(?:[ \t]*[:.,]+[ \t]*(\d+))?`
const timing = new RegExp(`${time}\\s*-+>\\s*${time}`)
const longestTime = 40

/** The fraction counts as milliseconds however many digits it has: "1,5" is 1.005 seconds. */
const secondsOf = (clock: string, fraction = ''): number =>
  (numberIn(clock) * 1000 + numberIn(fraction.slice(0, 3))) / 1000

/** "01:02:03" in seconds. Digit by digit: a long film has thousands of times. */
function numberIn(clock: string): number {
  let [sum, field] = [0, 0]
  for (let at = 0; at < clock.length; at++) {
    const digit = clock.charCodeAt(at) - 48
    const isBlank = digit < 0
    if (isBlank) continue
    if (digit < 10) field = field * 10 + digit
    else [sum, field] = [(sum + field) * 60, 0]
  }
  return sum + field
}

/**
 * Leaves out the number or the name of the next cue. It is known by two of three signs: a number, directly above the
 * times, alone after an empty line.
 */
function withoutHeading(text: string): string {
  const filled = text.trimEnd()
  const at = filled.lastIndexOf('\n') + 1
  const before = filled.slice(0, at).trimEnd()
  const isNumber = /^\s*\p{Nd}+$/u.test(filled.slice(at))
  const isDirectlyAbove = !hasEmptyLine(text.slice(filled.length))
  const isAlone = hasEmptyLine(filled.slice(before.length, at))
  return [isNumber, isDirectlyAbove, isAlone].filter(Boolean).length > 1 ? before : filled
}

const hasEmptyLine = (gap: string): boolean => gap.indexOf('\n') < gap.lastIndexOf('\n')

/** Blocks of WebVTT that are no captions. */
const asides = /\n[^\S\n]*\n(?:NOTE|STYLE|REGION|WEBVTT)(?!\S)[\s\S]*?(?=\n[^\S\n]*\n|$)/g

/** In characters. What is longer is a part of the file whose times can't be read, and would hold up the page for long. */
const longestText = 1000

/** In seconds. Nobody reads one line for longer while others come and go. */
const longestShown = 60

function inOrder(cues: Cue[]): SubtitleData[] {
  // Of those that begin together the shortest comes last: it is shown first, then what outlasts it.
  cues.sort((a, b) => a.start - b.start || b.end - a.end)
  const joined: Cue[] = []
  for (const cue of cues) {
    const last = joined.at(-1)
    if (last?.start !== cue.start || last.end !== cue.end) joined.push(cue)
    else if (last.text !== cue.text) last.text += ` ${cue.text}`
  }
  const lines = joined.filter(({ text }) => text.length <= longestText)
  for (const [index, line] of lines.entries()) line.index = index
  // A line whose end is wrong lasts until the next one begins: it would come back in each pause of the film.
  let [begin, next] = [Number.POSITIVE_INFINITY, Number.POSITIVE_INFINITY]
  for (const line of lines.toReversed()) {
    if (line.start < begin) [begin, next] = [line.start, begin]
    if (line.end <= line.start) line.end = next
    else if (line.end - line.start > longestShown) line.end = Math.min(line.end, next)
  }
  return lines
}
