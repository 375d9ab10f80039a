import type { CSSProperties, ReactNode } from 'react'
import { Pressable } from './Pressable.tsx'
import styles from './smallButtons.module.css'

interface Props {
  icon: ReactNode
  onPressed?: () => void
  href?: string
  /** An icon says nothing to those who can't see it. */
  semanticLabel: string
  name?: string
  padding?: CSSProperties['padding']
  constraints?: Pick<CSSProperties, 'minWidth' | 'minHeight' | 'maxWidth' | 'maxHeight'>
}

export const AppIconButton = ({ icon, onPressed, href, semanticLabel, name, padding, constraints }: Props) => (
  <Pressable
    onPress={onPressed}
    href={href}
    semanticLabel={semanticLabel}
    name={name}
    className={styles.icon}
    style={{ padding, ...constraints }}
  >
    {icon}
  </Pressable>
)
