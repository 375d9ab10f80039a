/*
 * Checks which address `photoUrlForRatio` settles on when the wanted ratio, the desktop size or
 * the address itself is missing.
 */
import { expect, it } from 'vitest'
import { Photo, photoUrlForRatio, type RatioType, type ResponsiveType } from './Photo.ts'

/**
 * The mobile size is there to be passed over: only desktops look into `sizes`.
 */
const wide = Photo.fromJson({
  url: 'wide',
  ratio: '16:9',
  sizes: [
    { width: '400', height: '225', url: 'wide-mobile', type: 'mobile' },
    { width: '1600', height: '900', url: 'wide-desktop', type: 'desktop' },
  ],
})
/**
 * Its desktop size has no `url`, so desktops fall back to 'tall'.
 */
const tall = Photo.fromJson({ url: 'tall', ratio: '3:4', sizes: [{ type: 'desktop' }] })
/**
 * '4:3' is none of the known ratios, and the empty `url` makes the search go on to another photo.
 */
const odd = Photo.fromJson({ url: '', ratio: '4:3' })

it.each<[string, readonly Photo[] | undefined, RatioType, ResponsiveType, string | undefined]>([
  ['the wanted ratio', [wide, tall], 'vertical', 'mobile', 'tall'],
  ['the first photo where no other fits', [wide, odd], 'vertical', 'tablet', 'wide'],
  ["a desktop's own size", [tall, wide], 'horizontal', 'desktop', 'wide-desktop'],
  ['the plain picture where a size has no address', [tall], 'vertical', 'desktop', 'tall'],
  ['any photo with an address where the chosen one has none', [odd, tall], 'square', 'mobile', 'tall'],
  ['nothing without photos', undefined, 'square', 'mobile', undefined],
])('shows %s', (_, photos, ratio, screen, url) => {
  expect(photoUrlForRatio(photos, ratio, screen)).toBe(url)
})
