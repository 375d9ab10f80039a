import { expect, it } from 'vitest'
import { alternateSubtitlePath, detectSubtitleType } from './subtitleFiles.ts'

const timing = '00:00:01,000 --> 00:00:02,000'

it.each([
  ['\uFEFFWEBVTT\n\n', 'a.srt', 'webvtt'],
  [`1\r\n${timing}\r\nHello`, 'a.vtt', 'srt'],
  [`Subtitles by nobody\n7 ${timing}`, 'a.vtt', 'srt'],
  ['Hello', 'a.vtt', 'webvtt'],
  ['Hello', 'a.srt', 'srt'],
])('tells what %j in %s is', (content, path, type) => {
  expect(detectSubtitleType('https://example.org/a.vtt?x=1', content, path)).toBe(type)
})

it('asks the address last', () => {
  expect(detectSubtitleType('https://example.org/a.vtt?x=1', 'Hello', 'a')).toBe('webvtt')
  expect(detectSubtitleType('https://example.org/a', 'Hello', 'a')).toBe('srt')
})

it('finds the other name of a saved subtitle', () => {
  expect(['a/en.srt', 'a/en.vtt', 'a/en.txt'].map(alternateSubtitlePath)).toEqual(['a/en.vtt', 'a/en.srt', undefined])
})
