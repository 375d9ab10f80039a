import { isEnglishLanguageCode } from './captions/captionLanguages.ts'

interface Sound {
  readonly lang?: string
  readonly name: string
  readonly default: boolean
}

/** Of the sounds of a film, as its playlist offers them. Whoever learns English wants no dub, even if it is the default. */
export function soundToHear<T extends Sound>(sounds: readonly T[]): T | undefined {
  const english = sounds.filter(({ lang, name }) => isEnglishLanguageCode(lang || name))
  const wanted = english.length ? english : sounds
  return wanted.find(sound => sound.default) ?? wanted[0]
}
