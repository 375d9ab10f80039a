import type { ReactNode } from 'react'
import { SolidButton, type SolidButtonProps } from './SolidButton.tsx'

interface Props extends SolidButtonProps {
  icon?: ReactNode
}

/** The main action of a screen. By default it fills its place, up to 358. */
export const ElevatedButtonTavikComponent = ({ icon, width = Number.POSITIVE_INFINITY, ...props }: Props) => (
  <SolidButton {...props} look="elevated" leading={icon} width={width} />
)
