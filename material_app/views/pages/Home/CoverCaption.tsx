import { type ReactNode, useId } from 'react'
import styles from './CoverPicture.module.css'

interface Props {
  children: ReactNode
  /** The one thing to do here: a button, which these texts describe by their id. */
  action: (textsId: string) => ReactNode
  /** How far the user has come. */
  progress?: ReactNode
}

/** Texts over the lower edge of a wide cover, beside its button. */
export function CoverCaption({ children, action, progress }: Props) {
  const id = useId()
  return (
    <span className={styles.bar}>
      <span id={id} className={styles.texts}>
        {children}
      </span>
      <span className={styles.action}>{action(id)}</span>
      {progress && <span className={styles.progress}>{progress}</span>}
    </span>
  )
}
