/** The sizes of caption text, in pixels. */
export const CaptionFontSize = { large: 24, medium: 20, small: 16 } as const
export type CaptionFontSize = keyof typeof CaptionFontSize

/** The name of a stored size; undefined for a size that is not offered. */
export const captionFontSizeOf = (size: number): CaptionFontSize | undefined =>
  (Object.keys(CaptionFontSize) as CaptionFontSize[]).find(name => CaptionFontSize[name] === size)
