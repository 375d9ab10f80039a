/*
 * Checks that player settings survive a write and a read, and what is read where they are missing,
 * damaged or in another spelling. The volume also lives in memory, so the tests reset that as well
 * as the store.
 */
import { beforeEach, expect, it } from 'vitest'
import { clearStore, textStore, withSafeBox } from '../../platform/deviceStores.ts'
import { PlayerCache } from './PlayerCache.ts'

/**
 * Puts raw texts into the store, including ones that the write methods would not produce.
 */
const store = (values: Readonly<Record<string, string>>) =>
  withSafeBox(textStore('PlayerBox'), settings => settings.putAll(values))
beforeEach(async () => {
  // Clearing the store leaves this value alone, and `readVolume` prefers it: a volume from an
  // earlier test would hide the stored one.
  PlayerCache.currentVolume = undefined
  await clearStore('PlayerBox')
})

it('gives back what the viewer chose', async () => {
  const captions = [{ language: 'en', label: 'English' }]
  const volumeWritten = PlayerCache.writeVolume(0.3)
  // Checked before the write is awaited: the memory must change at once.
  expect(PlayerCache.currentVolume).toBe(0.3)
  await volumeWritten
  await PlayerCache.writeCaptionLanguages(captions)
  await PlayerCache.writeCaptionEnabled(false)
  await PlayerCache.writeCaptionFontSize('large')
  await PlayerCache.writeStoryAudioSettings({ volume: 0.5, is_muted: true })
  // As after a reload.
  PlayerCache.currentVolume = undefined
  expect(await PlayerCache.readVolume()).toBe(0.3)
  expect(await PlayerCache.readCaptionLanguages()).toEqual(captions)
  expect(await PlayerCache.readCaptionEnabled()).toBe(false)
  // A stored size wins over the default for the width.
  expect(await PlayerCache.readCaptionFontSize(320)).toBe('large')
  expect(await PlayerCache.readStoryAudioSettings()).toEqual({ volume: 0.5, is_muted: true })
})

it.each([
  ['missing', {}],
  [
    'damaged',
    {
      volume: 'loud',
      captionLangState: '[{"language":"en"}]',
      captionEnabled: 'TRUE',
      captionFontSize: 'big',
      storyAudioSettings: '{"is_muted"',
    },
  ],
])('falls back on its defaults where settings are %s', async (_, values) => {
  await store(values)
  expect(await PlayerCache.readVolume()).toBeUndefined()
  expect(await PlayerCache.readCaptionLanguages()).toEqual([])
  expect(await PlayerCache.readCaptionEnabled()).toBeUndefined()
  // Without a usable size the width decides, and the default changes between 1031 and 1032.
  expect(await PlayerCache.readCaptionFontSize(1031)).toBe('small')
  expect(await PlayerCache.readCaptionFontSize(1032)).toBe('medium')
  expect(await PlayerCache.readStoryAudioSettings()).toBeUndefined()
})

// With nothing stored, the default "en" is read as "english". An unknown "x" stays as it is in the
// long form, but is too short for a two-letter code and becomes "en".
it.each([
  [undefined, 'english', 'en'],
  ['fa', 'farsi', 'fa'],
  ['farsi', 'farsi', 'fa'],
  ['x', 'x', 'en'],
])('reads the translation language %s as %s or %s', async (stored, long, short) => {
  if (stored) await PlayerCache.writeTranslationLanguage(stored)
  expect(await PlayerCache.readTranslationLanguage()).toBe(long)
  expect(await PlayerCache.readTranslationLanguage({ shortString: true })).toBe(short)
})
