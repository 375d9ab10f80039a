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

const known = new Map<string, readonly Photo[]>()

/** A photo for each ratio in which the thing was drawn: all three of films, the wide one of episodes, squares of others. */
export function photosNamed(name: string): readonly Photo[] {
  const ratios = RatioType.members.filter(ratio => files.has(`${name}-${ratio}.webp`))
  const photos = known.get(name) ?? ratios.map((ratio, i) => photoNamed(name, ratio, i))
  known.set(name, photos)
  return photos
}

/** What a user chose or sent for a box, a category or a word. */
export const photosOf = (url: string): readonly Photo[] => [Photo.create({ url, ratio: 'horizontal', index: 0 })]

const written = new WeakMap<readonly Photo[], readonly object[]>()

export function photosJson(photos: readonly Photo[]): readonly object[] {
  const json = written.get(photos) ?? photos.map(photo => Photo.toJson(photo))
  written.set(photos, json)
  return json
}

/** An icon that carries its drawing in its address. */
export const iconUrl = (style: string, drawing: string): string =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" ${style}>${drawing}</svg>`,
  )}`
