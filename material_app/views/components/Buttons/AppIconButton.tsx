/*
 * Wraps a bare icon in a `Pressable`, which disables it when there is no `onPressed`.
 */
import type { CSSProperties, ReactNode } from 'react'
import { Pressable } from './Pressable.tsx'
import styles from './smallButtons.module.css'

interface Props {
  icon: ReactNode
  onPressed?: () => void
  /** An icon says nothing to those who can't see it. */
  semanticLabel: string
  name?: string
  padding?: CSSProperties['padding']
  /**
   * Spread into the inline style after the padding. The type admits these four limits alone, so
   * the padding can't be overwritten from here.
   */
  constraints?: Pick<CSSProperties, 'minWidth' | 'minHeight' | 'maxWidth' | 'maxHeight'>
}

export const AppIconButton = ({ icon, onPressed, semanticLabel, name, padding, constraints }: Props) => (
  <Pressable
    onPress={onPressed}
    semanticLabel={semanticLabel}
    name={name}
    className={styles.icon}
    style={{ padding, ...constraints }}
  >
    {icon}
  </Pressable>
)
