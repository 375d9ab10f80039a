import { cutText } from 'material_app/utils/textDirection.ts'
import { type TextKey, useText } from 'material_app/utils/texts.ts'
import type { ReactNode } from 'react'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import styles from './AccountItem.module.css'

interface Props {
  title: TextKey
  value: ReactNode
  /** The address of the page that changes it. */
  href?: string
  onTap?: () => void
  /** It is missing, and the app needs it. */
  isMissing?: boolean
  isLoading?: boolean
  /** Stands at the end of the row, with a button of its own if need be. */
  children?: ReactNode
}

/** One thing that the account knows of its owner. */
export function AccountItem({ title, value, href, onTap, isMissing, isLoading, children }: Props) {
  const text = useText()
  const canChange = href !== undefined || onTap !== undefined
  const content = (
    <span className={styles.content}>
      <span className={styles.title}>{text(title)}</span>
      <span className={styles.value} {...(typeof value === 'string' && cutText(value))} data-private>
        {value}
      </span>
      {isMissing && <span className={styles.missing}>!</span>}
      {canChange && <CustomAssetPicture asset="ic_edit" size={14} className={styles.edit} />}
    </span>
  )
  return (
    <div className={styles.row}>
      <TapTavikComponent
        href={href}
        onTap={onTap}
        isLoading={isLoading}
        className={styles.tap}
        borderRadius={0}
        hoverEffect
      >
        {content}
      </TapTavikComponent>
      {children}
    </div>
  )
}
