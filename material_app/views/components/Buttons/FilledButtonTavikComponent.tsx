import type { ReactNode } from 'react'
import { SolidButton, type SolidButtonProps } from './SolidButton.tsx'

interface Props extends SolidButtonProps {
  leading?: ReactNode
  trailing?: ReactNode
}

/** A flat button, as wide as its content. */
export const FilledButtonTavikComponent = (props: Props) => <SolidButton {...props} look="filled" />
