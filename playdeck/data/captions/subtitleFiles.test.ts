import { expect, it } from 'vitest'
import { alternateSubtitlePath } from './subtitleFiles.ts'

it('finds the other name of a saved subtitle', () => {
  expect(['a/en.srt', 'a/en.vtt', 'a/en.txt'].map(alternateSubtitlePath)).toEqual(['a/en.vtt', 'a/en.srt', undefined])
})
