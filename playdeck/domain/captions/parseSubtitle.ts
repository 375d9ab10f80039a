import { cleanCueText } from './cueText.ts'
import { normalizeSubtitleCase } from './SubtitleCaseNormalizer.ts'
import type { SubtitleData } from './SubtitleData.ts'

interface TimingLine {
  readonly start: number
  readonly end: number
  /** Where it stands in the file. */
  readonly from: number
  readonly to: number
}

type Cue = Omit<SubtitleData, 'index'>

/**
 * The lines of an SRT or WebVTT file, in the order in which they are shown. What people make of these formats differs in
 * everything but the arrow between two times: so a cue is all that follows such a line up to the next one. Fails for a
 * file that is no subtitle at all.
 */
export function parseSubtitle(file: string): SubtitleData[] {
  const text = /\r[^\r\n]/.test(file) ? file.replace(/\r+\n?/g, '\n') : file
  const timings = timingLines(text)
  if (!timings.length && !/^\s*WEBVTT/.test(text)) throw new Error('This file holds no captions')
  const cues = timings.map(({ start, end, to }, i): Cue => {
    const next = timings[i + 1]
    const own = next ? withoutHeading(text.slice(to, next.from)) : text.slice(to)
    return { start, end, text: normalizeSubtitleCase(cleanCueText(own.replace(asides, ''))) }
  })
  return inOrder(cues.filter(cue => cue.text))
}

/** "00:01:02,345 --> 00:01:04.5", as loosely as it is written. */
const timing = /(\d+(?:[:.,]+\d+)+)\s*-->\s*(\d+(?:[:.,]+\d+)+)/
const longestTime = 40

function timingLines(text: string): TimingLine[] {
  const lines: TimingLine[] = []
  let to = 0
  for (let arrow = text.indexOf('-->'); arrow >= 0; arrow = text.indexOf('-->', to)) {
    const from = text.lastIndexOf('\n', arrow) + 1
    to = text.indexOf('\n', arrow)
    if (to < 0) to = text.length
    const times = text.slice(Math.max(from, arrow - longestTime), Math.min(to, arrow + longestTime))
    const [, start, end] = timing.exec(times) ?? []
    if (start && end) lines.push({ start: secondsOf(start), end: secondsOf(end), from, to })
  }
  return lines
}

/** The last figure counts as milliseconds however many digits it has: "1,5" is 1.005 seconds. */
function secondsOf(time: string): number {
  const fields = time.split(/\D+/)
  const milliseconds = fields.length > 3 || /[.,]/.test(time) ? fields.pop() : undefined
  const seconds = fields.reduce((sum, field) => sum * 60 + Number(field), 0)
  return (seconds * 1000 + Number(milliseconds?.slice(0, 3) ?? 0)) / 1000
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

function inOrder(cues: Cue[]): SubtitleData[] {
  // Of those that begin together the shortest comes last: it is shown first, then what outlasts it.
  cues.sort((a, b) => a.start - b.start || b.end - a.end)
  const lines: SubtitleData[] = []
  for (const { start, end, text } of cues) {
    const last = lines.at(-1)
    if (last?.start !== start || last.end !== end) lines.push({ index: lines.length, start, end, text })
    else if (last.text !== text) lines[last.index] = { ...last, text: `${last.text} ${text}` }
  }
  return withEnds(lines)
}

/** A line whose end is not after its start lasts until the next one begins. */
function withEnds(lines: readonly SubtitleData[]): SubtitleData[] {
  let [begin, next] = [Number.POSITIVE_INFINITY, Number.POSITIVE_INFINITY]
  return lines
    .toReversed()
    .map(line => {
      if (line.start < begin) [begin, next] = [line.start, begin]
      return line.end > line.start ? line : { ...line, end: next }
    })
    .toReversed()
}
