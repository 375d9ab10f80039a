/*
 * Stores the viewer's player settings as texts in one store and turns them back into values on
 * reading. Missing or unusable texts become undefined, an empty list or a default, so callers need
 * no parsing of their own. Only the volume is also held in memory, shared by whoever uses
 * `PlayerCache`.
 */
import { CaptionFontSize, defaultCaptionFontSize } from '../../models/CaptionFontSize.ts'
import { list } from '../../models/fields.ts'
import { StoryAudioSettings } from '../../models/Story.ts'
import { ActiveCaption } from '../../models/Subtitle.ts'
import { textStore, withSafeBox } from '../../platform/deviceStores.ts'
import { parseStored } from './storedTexts.ts'

const store = textStore('PlayerBox')
const read = (key: string) => withSafeBox(store, settings => settings.get(key))
const write = (key: string, value: string) => withSafeBox(store, settings => settings.put(key, value))

/**
 * Short codes to the long names that `readTranslationLanguage` gives; other texts pass through
 * unchanged.
 */
const languageNames = new Map([
  ['en', 'english'],
  ['fa', 'farsi'],
])

/** How the viewer likes the player. */
export const PlayerCache = {
  /** Known without waiting, so that the next player starts as loud as the last one. */
  currentVolume: undefined as number | undefined,

  writeVolume(volume: number): Promise<void> {
    // Set before the write starts, so a reader needn't wait for the device.
    PlayerCache.currentVolume = volume
    return write('volume', String(volume))
  },

  async readVolume(): Promise<number | undefined> {
    // A volume of 0 in memory counts as known, since `??` passes over only null and undefined. A
    // missing text parses to NaN, which the next line makes undefined, so a later read asks the
    // store again.
    const volume = PlayerCache.currentVolume ?? Number.parseFloat((await read('volume')) ?? '')
    PlayerCache.currentVolume = Number.isNaN(volume) ? undefined : volume
    return PlayerCache.currentVolume
  },

  writeTranslationLanguage: (language: string) => write('translation', language),

  /** "english" or "farsi"; as a short text "en" or "fa". */
  async readTranslationLanguage({ defaultLanguage = 'en', shortString = false } = {}): Promise<string> {
    // The default takes the same way as a stored text: "en" becomes "english", then "en" again if
    // the short form is wanted.
    const stored = (await read('translation')) ?? defaultLanguage
    const language = languageNames.get(stored) ?? stored
    if (!shortString) return language
    // Cuts the long name: "farsi" gives "fa". One letter or none can't make a code and gives "en".
    return language.length < 2 ? 'en' : language.slice(0, 2)
  },

  writeCaptionLanguages: (captions: readonly ActiveCaption[]) => write('captionLangState', JSON.stringify(captions)),

  readCaptionLanguages: async (): Promise<readonly ActiveCaption[]> =>
    parseStored(await read('captionLangState'), list(ActiveCaption).codec.read) ?? [],

  writeCaptionEnabled: (enabled: boolean) => write('captionEnabled', String(enabled)),

  /** Undefined until the viewer has chosen. */
  async readCaptionEnabled(): Promise<boolean | undefined> {
    const stored = await read('captionEnabled')
    // Three outcomes: "true", "false", and undefined for anything else, so "TRUE" counts as not
    // chosen.
    return stored === 'true' || (stored === 'false' ? false : undefined)
  },

  writeCaptionFontSize: (size: CaptionFontSize) => write('captionFontSize', CaptionFontSize.wireText(size)),

  // The screen width matters only where no valid size is stored.
  readCaptionFontSize: async (screenWidth: number): Promise<CaptionFontSize> =>
    CaptionFontSize.fromText(await read('captionFontSize')) ?? defaultCaptionFontSize(screenWidth),

  writeStoryAudioSettings: (settings: StoryAudioSettings) =>
    write('storyAudioSettings', JSON.stringify(StoryAudioSettings.toJson(settings))),

  readStoryAudioSettings: async (): Promise<StoryAudioSettings | undefined> =>
    parseStored(await read('storyAudioSettings'), json => StoryAudioSettings.fromJson(json)),
}
