import { useText } from 'material_app/utils/texts.ts'
import type { Leitner } from 'shared/models/Leitner.ts'
import styles from './ColoredLeitnerItem.module.css'
import { LeitnerImageComponent } from './LeitnerImageComponent.tsx'

/** A word box in a row: its picture, its name, and how many words it holds. */
export function ColoredLeitnerItem({ leitner }: { leitner: Leitner }) {
  const text = useText()
  const count = leitner.knowledge_box?.vocab_count ?? 0
  return (
    <div className={styles.tile} data-type={leitner.type}>
      <div className={styles.picture}>
        <LeitnerImageComponent leitner={leitner} fontSize={8} />
      </div>
      <div className={styles.info}>
        <strong className={styles.name}>{leitner.name}</strong>
        <span className={styles.count}>{text('x_words', { x: count, count })}</span>
      </div>
    </div>
  )
}
