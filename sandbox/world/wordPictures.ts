import type { Photo } from 'shared/models/Photo.ts'
import { headwordOf, lookUp } from './dictionary.ts'
import { filmedStory, storySlugs, tokensOf } from './footage.ts'
import { photosNamed } from './pictures.ts'

/** By headword, the picture of the scene in which it is first heard. */
const scenes = new Map<string, string>()
for (const slug of storySlugs) {
  let scene = ''
  for (const line of filmedStory(slug).lines) {
    scene = line.scene ?? scene
    for (const word of tokensOf(line.en).map(headwordOf)) {
      if (!scenes.has(word)) scenes.set(word, `scene-${slug}-${scene}`)
    }
  }
}

const shown = new Set(['noun', 'verb', 'adjective'])

/** The word's own drawing, or else the scene where it is heard. Little words such as "through" have none. */
export function photosOfWord(word: string): readonly Photo[] {
  const { word: headword = word, type = '' } = lookUp(word) ?? {}
  const own = photosNamed(`word-${headword.toLowerCase()}`)
  return own.length || !shown.has(type) ? own : photosNamed(scenes.get(headword) ?? '')
}
