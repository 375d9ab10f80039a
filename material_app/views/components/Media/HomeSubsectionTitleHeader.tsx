import { cutText } from 'material_app/utils/textDirection.ts'
import { type ReactNode, use } from 'react'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './HomeSubsectionTitleHeader.module.css'
import { InSectionContext } from './SectionFrame.tsx'

export interface HeadingProps {
  title?: string
  isLoading?: boolean
  icon?: ReactNode
  /** The full list. Without one there is no arrow. */
  href?: string
  /** Plain data for its page. */
  extra?: unknown
  /** Heard before the full list opens. */
  onPress?: () => void
}

/** The heading of a row, which leads to everything that belongs there. */
export function HomeSubsectionTitleHeader({ title, isLoading, icon, href, extra, onPress }: HeadingProps) {
  const Heading = use(InSectionContext) ? 'h3' : 'h2'
  if (isLoading) return <span className={styles.bar} />
  if (!title) return null
  const content = (
    <>
      {icon}
      <bdi {...cutText(title)} className={styles.title}>
        {title}
      </bdi>
    </>
  )
  return (
    <Heading className={styles.header}>
      {href !== undefined ? (
        <TapTavikComponent href={href} extra={extra} onTap={onPress} borderRadius={8} className={styles.content}>
          {content}
          <CustomAssetPicture asset="ic_arrow_right2" size={20} />
        </TapTavikComponent>
      ) : (
        <span className={styles.content}>{content}</span>
      )}
    </Heading>
  )
}
