import { enumeration, int, list, type MemberOf, text } from './fields.ts'
import { type RecordOf, record } from './record.ts'

export const RatioType = enumeration('RatioType', { horizontal: '16:9', vertical: '3:4', square: '1:1' })
export type RatioType = MemberOf<typeof RatioType>

export const ResponsiveType = enumeration('ResponsiveType', ['mobile', 'tablet', 'desktop', 'tv'])
export type ResponsiveType = MemberOf<typeof ResponsiveType>

/** The same picture in the size of one kind of screen. */
export const ResponsivePhoto = record('ResponsivePhoto', { width: text, height: text, url: text, type: ResponsiveType })
export type ResponsivePhoto = RecordOf<typeof ResponsivePhoto>

export const Photo = record('Photo', { url: text, ratio: RatioType, index: int, sizes: list(ResponsivePhoto) })
export type Photo = RecordOf<typeof Photo>

/** The pictures of what has this one as its cover. */
export const coverFrom = (url: string | undefined): readonly Photo[] | undefined =>
  url === undefined ? undefined : [Photo.create({ url })]

/** Where a screen loads the photo from: desktops have a size of their own, the others take the plain picture. */
export function photoUrl({ url, sizes }: Photo, screen: ResponsiveType): string | undefined {
  const forDesktop = screen === 'desktop' ? sizes?.find(({ type }) => type === 'desktop') : undefined
  return forDesktop?.url ?? url
}

/** The address of the photo in this ratio, or else of any photo that has one. */
export function photoUrlForRatio(
  photos: readonly Photo[] | undefined,
  ratio: RatioType,
  screen: ResponsiveType,
): string | undefined {
  const chosen = photos?.find(photo => photo.ratio === ratio) ?? photos?.[0]
  return (chosen && photoUrl(chosen, screen)) || photos?.find(({ url }) => url)?.url
}
