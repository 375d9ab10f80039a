import type { CSSProperties } from 'react'

/** What a screen may change about the looks of a field. Numbers are pixels. */
export interface FieldLooks {
  fillColor?: string
  borderRadius?: number
  borderWidth?: number
  activeBorderColor?: string
  cursorColor?: string
  suffixIconColor?: string
  /** The gap before the text and around the icon at the end. */
  iconSpacing?: number
  contentPadding?: string
  textAlign?: 'start' | 'center' | 'end'
  minHeight?: number
  maxHeight?: number
}

const px = (length: number | undefined) => (length === undefined ? undefined : `${length}px`)

/** As the custom properties that the style sheet reads. */
export const looksOf = (looks: FieldLooks): CSSProperties =>
  ({
    '--fill': looks.fillColor,
    '--corners': px(looks.borderRadius),
    '--border': px(looks.borderWidth),
    '--active-border': looks.activeBorderColor,
    '--cursor': looks.cursorColor,
    '--suffix': looks.suffixIconColor,
    '--spacing': px(looks.iconSpacing),
    '--padding': looks.contentPadding,
    '--align': looks.textAlign,
    '--min-height': px(looks.minHeight),
    '--max-height': px(looks.maxHeight),
  }) as CSSProperties
