/*
 * Lays the cups out in a strip and tells the stylesheet through --steps how many of them come
 * before the one to rest at. Only that one is left visible to screen readers.
 */
import bronze from 'material_app/assets/Images/img_bronze_cup.svg'
import gold from 'material_app/assets/Images/img_gold_cup.svg'
import silver from 'material_app/assets/Images/img_silver_cup.svg'
import { keyOfChest } from 'material_app/models/chests.ts'
import { useLanguage } from 'material_app/utils/texts.ts'
import type { CSSProperties } from 'react'
import type { AffiliateChest } from 'shared/models/Affiliate.ts'
import styles from './AffiliateHomeCard.module.css'

const cups = { bronze, silver, gold }

interface Props {
  /** The one to come to a rest at. */
  chest: AffiliateChest
  chests: readonly AffiliateChest[]
}

/** Runs past the smaller cups to the one that is next. */
export function AffiliateCarouselCup({ chest, chests }: Props) {
  const language = useLanguage()
  // Found by identity, so the chest must be the very object held in the list: a copy gives -1. The
  // third of three gives 2. Used as the key too, it builds the strip anew when the aim changes, so
  // a CSS animation begins again.
  const steps = chests.indexOf(chest)
  return (
    <div className={styles.cups} dir="ltr">
      <ol key={steps} className={styles.strip} style={{ '--steps': steps } as CSSProperties}>
        {chests.map((each, index) => (
          <li key={keyOfChest(each)} aria-hidden={index !== steps} className={styles.cup}>
            <img src={cups[each.type]} alt="" width={32} height={32} />
            {each.reward?.toLocaleString(language)}
          </li>
        ))}
      </ol>
    </div>
  )
}
