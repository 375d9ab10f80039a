import { cleanCueText, tokenizeCueText } from './cueText.ts'
import type { SubtitleType } from './PlaydeckSubtitle.ts'
import type { SubtitleData } from './SubtitleData.ts'
import { TextScanner } from './TextScanner.ts'

interface Times {
  readonly start: number
  readonly end: number
}

export const parseSubtitle = (type: SubtitleType, file: string): SubtitleData[] =>
  type === 'srt' ? parseSrt(file) : parseWebVtt(file)

export const parseSrt = (file: string): SubtitleData[] => parse(file, srtTimes)
export const parseWebVtt = (file: string): SubtitleData[] => parse(file, webVttTimes)

/**
 * A cue is a line with two times and all that follows up to an empty line. The rest is passed over, whatever it is:
 * headers, notes, styles, numbers, faults.
 */
function parse(file: string, timesAt: (text: string, at: number) => Times | undefined): SubtitleData[] {
  // Some programs write "\r\r\n".
  const text = file.replace(/\r+\n|\r/g, '\n')
  const cues: Omit<SubtitleData, 'index'>[] = []
  let at = 0
  for (let arrow = text.indexOf('-->'); arrow >= 0; arrow = text.indexOf('-->', at)) {
    const lineEnd = placeOf('\n', text, arrow)
    const times = timesAt(text, text.lastIndexOf('\n', arrow) + 1)
    at = times ? placeOf('\n\n', text, lineEnd) : lineEnd
    if (!times) continue
    const clean = cleanCueText(text.slice(lineEnd + 1, at))
    // Not `...times`: that alone would take half as long as all the rest.
    cues.push({ start: times.start, end: times.end, text: clean, tokens: tokenizeCueText(clean) })
  }
  cues.sort((a, b) => a.start - b.start)
  return cues.map((cue, index) => ({ index, ...cue }))
}

function placeOf(sought: string, text: string, from: number): number {
  const place = text.indexOf(sought, from)
  return place < 0 ? text.length : place
}

/** "00:01:02,345 --> 00:01:04,000" anywhere in the line. */
function srtTimes(text: string, lineStart: number): Times | undefined {
  for (let at = lineStart; at < text.length && text[at] !== '\n'; at++) {
    const scanner = new TextScanner(text, at)
    const start = srtTime(scanner)
    scanner.skip(' ')
    scanner.skipWord('-->')
    scanner.skip(' ')
    const end = srtTime(scanner)
    if (scanner.fits) return { start, end }
  }
  return undefined
}

function srtTime(scanner: TextScanner): number {
  const hours = scanner.number(2, 2)
  scanner.skipWord(':')
  const minutes = scanner.number(2, 2)
  scanner.skipWord(':')
  const seconds = scanner.number(2, 2)
  scanner.skip(',.', 1, 1)
  return secondsOf(hours, minutes, seconds, scanner.number(1, 3))
}

/** "01:02:03.004 --> 01:02:05.000" at the start of the line, hours and minutes only where they are needed. */
function webVttTimes(text: string, lineStart: number): Times | undefined {
  const scanner = new TextScanner(text, lineStart)
  const start = webVttTime(scanner)
  scanner.skip(' \t', 0)
  scanner.skipWord('-->')
  scanner.skip(' \t', 0)
  const end = webVttTime(scanner)
  return scanner.fits ? { start, end } : undefined
}

function webVttTime(scanner: TextScanner): number {
  const fields = [scanner.number(1, 9)]
  while (fields.length < 3 && scanner.isAt(':')) {
    scanner.skipWord(':')
    fields.unshift(scanner.number(1, 2))
  }
  const [seconds = 0, minutes = 0, hours = 0] = fields
  scanner.skip('.,')
  return secondsOf(hours, minutes, seconds, scanner.number(1, 9))
}

/** The last figure counts as milliseconds however many digits it has. */
const secondsOf = (hours: number, minutes: number, seconds: number, milliseconds: number): number =>
  (((hours * 60 + minutes) * 60 + seconds) * 1000 + milliseconds) / 1000
