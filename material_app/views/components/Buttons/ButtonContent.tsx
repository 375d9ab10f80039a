import type { CSSProperties, ReactNode } from 'react'

export interface LabelProps {
  label?: string
  /** Takes the place of `label`. It gets the button's colour unless it has one of its own. */
  labelWidget?: ReactNode
}

interface Props extends LabelProps {
  leading?: ReactNode
  trailing?: ReactNode
}

/** What stands in a button: its parts follow the reading direction. */
export const ButtonContent = ({ label, labelWidget = label, leading, trailing }: Props) => (
  <>
    {leading}
    <span>{labelWidget}</span>
    {trailing}
  </>
)

/** No width: the button's own. Infinity: that of the place around it, up to 358. */
export const buttonWidth = (width: number | undefined): CSSProperties =>
  width === Number.POSITIVE_INFINITY ? { width: '100%', maxWidth: 358 } : { width }

export type ButtonSize = 'small' | 'medium' | 'large'
