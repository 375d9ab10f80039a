import { useResponsiveValue } from 'material_app/utils/responsive.ts'
import type { CSSProperties, ReactNode } from 'react'
import { LoadingWidget } from '../Loading/LoadingWidget.tsx'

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

/** Stands over the content while the button waits. */
export function ButtonSpinner({ color = 'currentColor' }: { color?: string }) {
  const radius = useResponsiveValue({ mobile: 7, tablet: 8, desktop: 8 })
  return <LoadingWidget radius={radius} strokeWidth={2} color={color} />
}

/** No width: the button's own. Infinity: that of the place around it, up to 358. */
export const constrainButtonWidth = (width: number | undefined): CSSProperties =>
  width === Number.POSITIVE_INFINITY ? { width: '100%', maxWidth: 358 } : { width }
