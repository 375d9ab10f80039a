import { useText } from 'material_app/utils/texts.ts'
import styles from './DefaultLeitnerBadgeComponent.module.css'

/** Marks the box that takes new words, on its picture. */
export function DefaultLeitnerBadgeComponent() {
  const text = useText()
  return <span className={styles.badge}>{text('default_leitner')}</span>
}
