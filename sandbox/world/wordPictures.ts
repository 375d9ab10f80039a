import type { Photo } from 'shared/models/Photo.ts'
import { headwordOf, lookUp } from './dictionary.ts'
import { filmedStory, storySlugs } from './footage.ts'
import { photosNamed } from './pictures.ts'

/** Scenes with the name of what they show. */
const named = storySlugs.flatMap(slug =>
  filmedStory(slug).lines.flatMap(({ scene }) =>
    scene ? [[headwordOf(scene), `scene-${slug}-${scene}`] as const] : [],
  ),
)

/** Pictures that show a word under another name. None: a scene has its name, but shows something else. */
const chosen: Readonly<Record<string, string>> = {
  air: '',
  climb: 'scene-the-fox-and-the-moon-hill',
  coat: 'scene-the-lighthouse-letter-letter',
  evening: 'scene-why-is-the-sky-blue-sunset',
  face: 'avatar-1',
  football: 'scene-who-ate-the-cake-family',
  fridge: 'scene-the-smart-fridge-message',
  grandmother: 'avatar-6',
  home: '',
  leave: '',
  meeting: 'scene-the-five-minute-meeting-office',
  morning: 'scene-the-night-train-cabin-morning',
  seat: 'scene-the-yellow-umbrella-bus',
  sky: 'scene-why-is-the-sky-blue-meadow',
  sunlight: 'scene-why-is-the-sky-blue-space',
  team: 'scene-the-five-minute-meeting-together',
}

const scenes = new Map([...named, ...Object.entries(chosen)])

/** From a film, where it shows more than one thing, or several people. */
export const isScene = (photos: readonly Photo[]): boolean =>
  photos.some(({ url = '' }) => /\/(scene|avatar)-/.test(url))

/** The word's own drawing, or else a picture that shows it. Both show what the word means first. */
export function photosOfWord(word: string, translation?: string): readonly Photo[] {
  const { word: headword = word, translations = [] } = lookUp(word) ?? {}
  if (translation && translations.indexOf(translation) > 0) return []
  const own = photosNamed(`word-${headword.toLowerCase()}`)
  return own.length ? own : photosNamed(scenes.get(headword) ?? '')
}
