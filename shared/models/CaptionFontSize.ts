import { enumeration, type MemberOf } from './fields.ts'

/** The sizes of caption text with their pixels, which also name them on the device. */
export const CaptionFontSize = enumeration('CaptionFontSize', { large: '24', medium: '20', small: '16' })
export type CaptionFontSize = MemberOf<typeof CaptionFontSize>

/** The size until the viewer has chosen one. */
export const defaultCaptionFontSize = (screenWidth: number): CaptionFontSize =>
  screenWidth >= 1032 ? 'medium' : 'small'
