import { readdirSync } from 'node:fs'
import { Photo, RatioType, ResponsivePhoto } from 'shared/models/Photo.ts'

const files = new Set(readdirSync(new URL('../media/pictures/', import.meta.url)))

export const pictureUrl = (name: string, ratio: RatioType = 'square'): string => `/media/pictures/${name}-${ratio}.webp`

/** In pixels, for phones and for desktops. Small things have one size for all. */
const sizes = {
  horizontal: { mobile: [960, 540], desktop: [1600, 900] },
  vertical: { mobile: [600, 800], desktop: [900, 1200] },
  square: undefined,
} as const satisfies Record<RatioType, unknown>

function photoNamed(name: string, ratio: RatioType, index: number): Photo {
  const url = pictureUrl(name, ratio)
  const own = sizes[ratio]
  if (!own) return Photo.create({ url, ratio, index })
  const size = (type: 'mobile' | 'desktop', url: string) => {
    const [width, height] = own[type].map(String)
    return ResponsivePhoto.create({ width, height, url, type })
  }
  const large = url.replace('.webp', '-large.webp')
  return Photo.create({ url, ratio, index, sizes: [size('mobile', url), size('desktop', large)] })
}

/** A photo for each ratio in which the thing was drawn: all three of films, the wide one of episodes, squares of others. */
export const photosNamed = (name: string): readonly Photo[] =>
  RatioType.members.filter(ratio => files.has(`${name}-${ratio}.webp`)).map((ratio, i) => photoNamed(name, ratio, i))

/** What a user chose or sent for a box, a category or a word. */
export const photosOf = (url: string): readonly Photo[] => [Photo.create({ url, ratio: 'horizontal', index: 0 })]

export const photosJson = (photos: readonly Photo[]) => photos.map(photo => Photo.toJson(photo))

/** An icon that carries its drawing in its address. */
export const iconUrl = (style: string, drawing: string): string =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" ${style}>${drawing}</svg>`,
  )}`
