import { cutText } from 'material_app/utils/textDirection.ts'
import { countedInPlace, useText } from 'material_app/utils/texts.ts'
import type { ReactNode } from 'react'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import styles from './LeitnerHead.module.css'

interface Props {
  /** A ticket, a card that flows into the page beside its cover, or no card at all. */
  look: 'ticket' | 'curved' | 'plain'
  /** Left out where the page's header has it. */
  name?: string
  cover: ReactNode
  /** How much there is of it. */
  counts: readonly string[]
  difficultCount: number | undefined
  rating?: ReactNode
  /** What can be done with it. */
  actions?: ReactNode
  /** Leads to the exam. */
  start: ReactNode
}

/** What a page about a box or one of its categories begins with. */
export function LeitnerHead({ look, name, cover, counts, difficultCount, rating, actions, start }: Props) {
  const text = useText()
  return (
    <section className={styles.head} data-look={look}>
      {name !== undefined && (
        <h2 {...cutText(name)} className={styles.name} data-private>
          {name}
        </h2>
      )}
      <div className={styles.cover}>{cover}</div>
      <div className={styles.card}>
        <div className={styles.counts}>
          {counts.map(count => (
            <span key={count}>{count}</span>
          ))}
        </div>
        <div className={styles.learned}>
          <span className={styles.difficult}>
            <CustomAssetPicture asset="ic_hard_word" />
            {countedInPlace(text, 'difficult_words_count', difficultCount)}
          </span>
          {rating}
        </div>
        {actions && <div className={styles.actions}>{actions}</div>}
        {start}
      </div>
    </section>
  )
}
