import { readdirSync } from 'node:fs'
import { Photo, RatioType } from 'shared/models/Photo.ts'
import index from '../media/pictures/index.json'

export const pictureUrl = (name: string): string => `/media/pictures/${name}.svg`

/** An icon that carries its drawing in its address. */
export const iconUrl = (style: string, drawing: string): string =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" ${style}>${drawing}</svg>`,
  )}`

/** One drawing for every ratio: what is drawn as a square fits them all. */
export const photosOf = (url: string): readonly Photo[] =>
  RatioType.members.map((ratio, index) => Photo.create({ url, ratio, index }))

const drawings = new Set(readdirSync(new URL('../media/pictures/', import.meta.url)))

/** Films, series and channels have a drawing for each ratio, everything else has one for all. */
export const photosNamed = (name: string): readonly Photo[] =>
  drawings.has(`${name}.svg`)
    ? photosOf(pictureUrl(name))
    : RatioType.members.map((ratio, index) => Photo.create({ url: pictureUrl(`${name}-${ratio}`), ratio, index }))

const drawnWords = new Set(index.words)

export const photosOfWord = (word: string): readonly Photo[] =>
  drawnWords.has(word.toLowerCase()) ? photosNamed(`word-${word.toLowerCase()}`) : []

export const photosJson = (photos: readonly Photo[]) => photos.map(photo => Photo.toJson(photo))
