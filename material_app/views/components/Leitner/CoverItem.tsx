import type { AnalyticsEvent } from 'material_app/repositories/AnalyticsEvents.ts'
import { cutText } from 'material_app/utils/textDirection.ts'
import type { ReactNode } from 'react'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import styles from './CoverItem.module.css'

/** In a pocket the cover looks out above the texts. */
export type ItemLook = 'row' | 'tile' | 'pocket'

interface Props {
  look: ItemLook
  /** The cover stands upright, and is narrower in a row. */
  isUpright?: boolean
  cover: ReactNode
  /** Over the cover's corner. */
  circles?: ReactNode
  name: string | undefined
  /** Below the name. */
  facts: ReactNode
  /** How far the user has come with it. */
  progress?: ReactNode
  /** Where the whole of it leads. */
  href?: string
  /** What a press does instead, or before that page opens. */
  onTap?: () => void
  isLoading?: boolean
  analyticsEvent?: AnalyticsEvent
  menu?: ReactNode
  /** At the lower edge. */
  foot?: ReactNode
}

/** A box or a category: its cover beside or over its name, and what can be done with it. */
export function CoverItem(props: Props) {
  const { look, isUpright, cover, circles, name, facts, progress, menu, foot, ...link } = props
  const texts = (
    <>
      <strong {...cutText(name)} className={styles.name} data-private>
        {name}
      </strong>
      <span className={styles.facts}>{facts}</span>
    </>
  )
  return (
    <div
      className={styles.item}
      data-look={look}
      data-upright={isUpright || undefined}
      data-progress={!!progress || undefined}
    >
      <span className={styles.cover}>
        {cover}
        {circles && <span className={styles.circles}>{circles}</span>}
      </span>
      {link.href !== undefined || link.onTap ? (
        <TapTavikComponent {...link} clip={false} className={styles.texts}>
          {texts}
        </TapTavikComponent>
      ) : (
        <span className={styles.texts}>{texts}</span>
      )}
      {menu && <span className={styles.menu}>{menu}</span>}
      {progress && <div className={styles.progress}>{progress}</div>}
      {foot && <span className={styles.foot}>{foot}</span>}
    </div>
  )
}
