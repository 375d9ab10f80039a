import { expect, it } from 'vitest'
import { seededRandom } from '../../testing/seededRandom.ts'
import { cleanCueText } from './cueText.ts'
import { parseSrt, parseWebVtt } from './parseSubtitle.ts'
import type { SubtitleData } from './SubtitleData.ts'

const brief = (lines: readonly SubtitleData[]) => lines.map(({ start, end, text }) => [start, end, text])

it.each([
  ['one digit and a full stop', '1\n00:00:01,5 --> 00:00:02.250\nHi', [[1.005, 2.25, 'Hi']]],
  ['no number', '00:00:01,000 --> 00:00:02,000\nHi', [[1, 2, 'Hi']]],
  ['a place on the screen', '1\n00:00:01,000 --> 00:00:02,000 X1:10 Y1:20\nHi', [[1, 2, 'Hi']]],
  ['an arrow without spaces', '1\n00:00:01,000-->00:00:02,000\nHi', []],
  [
    'no text',
    '1\n00:00:01,000 --> 00:00:02,000\n\n2\n00:00:03,000 --> 00:00:04,000\nHi',
    [
      [1, 2, ''],
      [3, 4, 'Hi'],
    ],
  ],
  ['nothing after the last time', '1\n00:00:01,000 --> 00:00:02,000', [[1, 2, '']]],
  ['stray lines', 'hello\n\n--> \n\n00:00:01,000 --> 00:00:02,000\nHi\n\nbye', [[1, 2, 'Hi']]],
  ['no cue', '', []],
])('reads SRT with %s', (_, file, lines) => {
  expect(brief(parseSrt(file))).toEqual(lines)
})

it.each([
  ['short times', 'WEBVTT\n\n00:01.500 --> 00:03.000\nHi', [[1.5, 3, 'Hi']]],
  ['hours', 'WEBVTT\n\n01:02:03.004 --> 01:02:04.000\nHi', [[3723.004, 3724, 'Hi']]],
  ['a cue right below the header', 'WEBVTT\n00:01.000 --> 00:02.000\nHi', [[1, 2, 'Hi']]],
  ['no header', '00:01.000 --> 00:02.000\nHi', [[1, 2, 'Hi']]],
  ['settings', 'WEBVTT\n\nintro\n00:01.000 --> 00:02.000 align:start line:0%\n<v Mina>Hi</v>', [[1, 2, 'Hi']]],
  ['notes and styles', 'WEBVTT\n\nNOTE a\nb\n\nSTYLE\n::cue {}\n\n00:01.000 --> 00:02.000\nHi', [[1, 2, 'Hi']]],
  [
    'an empty cue',
    'WEBVTT\n\n00:01.000 --> 00:02.000\n\n00:03.000 --> 00:04.000\nHi',
    [
      [1, 2, ''],
      [3, 4, 'Hi'],
    ],
  ],
])('reads WebVTT with %s', (_, file, lines) => {
  expect(brief(parseWebVtt(file))).toEqual(lines)
})

it.each(['\n', '\r\n', '\r', '\r\r\n'])('reads files with %j at the end of their lines', lineEnd => {
  const srt = '1\n00:00:01,000 --> 00:00:02,000\nOne\ntwo\n\n2\n00:00:03,000 --> 00:00:04,000\nThree\n'
  const lines = [
    [1, 2, 'One two'],
    [3, 4, 'Three'],
  ]
  expect(brief(parseSrt(srt.replaceAll('\n', lineEnd)))).toEqual(lines)
  expect(brief(parseWebVtt(`WEBVTT\n\n${srt}`.replaceAll('\n', lineEnd)))).toEqual(lines)
})

it('sorts cues by their start and numbers them in that order', () => {
  const cue = (second: number, text: string) => `00:00:0${second},000 --> 00:00:09,000\n${text}\n\n`
  const lines = parseSrt(cue(5, 'c') + cue(1, 'a') + cue(5, 'd') + cue(3, 'b'))
  expect(lines.map(({ index, text }) => `${index}${text}`)).toEqual(['0a', '1b', '2c', '3d'])
})

const srtTiming = /(\d{2}):(\d{2}):(\d{2})[,.](\d{1,3}) +--> +(\d{2}):(\d{2}):(\d{2})[,.](\d{1,3})/i
const webVttCue =
  /(\d+)?\n(?:(\d{1,}):)?(?:(\d{1,2}):)?(\d{1,2})[.,]+(\d+)\s*-->\s*(?:(\d{1,2}):)?(?:(\d{1,2}):)?(\d{1,2}).(\d+)(?:.*(?:\r?(?!\r?).*)*)\n(.*(?:\r?\n(?!\r?\n).*)*)/gim

type Found = [start: number, end: number, text: string]

const seconds = (hours = '0', minutes = '0', whole = '0', fraction = '0') =>
  (((Number(hours) * 60 + Number(minutes)) * 60 + Number(whole)) * 1000 + Number(fraction)) / 1000

function bySrtPattern(file: string): Found[] {
  const cues: Found[] = []
  const lines = file.split('\n')
  for (let i = 0; i < lines.length; i++) {
    const times = srtTiming.exec(lines[i] ?? '')?.slice(1)
    if (!times) continue
    const from = i + 1
    while (lines[i]) i++
    cues.push([seconds(...times.slice(0, 4)), seconds(...times.slice(4)), lines.slice(from, i).join('\n')])
  }
  return cues
}

function byWebVttPattern(file: string): Found[] {
  // A single field before the seconds is caught as the first one, but means minutes.
  const time = ([first, second, ...rest]: string[]) =>
    second ? seconds(first, second, ...rest) : seconds('0', first, ...rest)
  return Array.from(file.matchAll(webVttCue), match => [
    time(match.slice(2, 6)),
    time(match.slice(6, 10)),
    match[10] ?? '',
  ])
}

it('finds the cues that the patterns find, however a file is broken', () => {
  const random = seededRandom(11)
  const pick = (...choices: string[]) => choices[random(choices.length)] ?? ''
  const start = () =>
    pick(
      '00:00:01,000',
      '00:01:02.5',
      '1:02:03,25',
      '00:04.2',
      '7.125',
      '00:00:05',
      '100:00:06,7',
      '0:0:0',
      '00:00:01,0005',
    )
  const end = () => pick('00:00:01,000', '00:01:02.5', '00:02:03,25 X1:3', '00:04.2 line:0', '7.125', '00:00:02,2504')
  const cue = () =>
    pick('', '12\n', 'name\n') +
    pick('', '', '', '3 ', '-') +
    start() +
    pick(' --> ', ' --> ', '  -->  ', '-->', ' -> ') +
    end() +
    pick('\nOne', '\nTwo\nthree', '\n4', '\n-->', '\n00:00:01,000') +
    pick('\n\n', '\n\n', '\n\n\n', '\n', '\n \n')
  const sorted = (cues: Found[]) =>
    cues.sort((a, b) => a[0] - b[0]).map(([from, to, text]) => [from, to, cleanCueText(text)])
  for (let round = 0; round < 3000; round++) {
    const file = `WEBVTT\n\n${cue()}${cue()}${cue()}${cue()}`
    expect(brief(parseSrt(file)), file).toEqual(sorted(bySrtPattern(file)))
    expect(brief(parseWebVtt(file)), file).toEqual(sorted(byWebVttPattern(file)))
  }
})
