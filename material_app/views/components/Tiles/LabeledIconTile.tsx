import type { IconName } from 'material_app/assets/icons.ts'
import { isMixed } from 'material_app/utils/textDirection.ts'
import { digits, type TextKey, useLanguage, useText } from 'material_app/utils/texts.ts'
import { useId } from 'react'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { CustomSwitch } from '../Selection/CustomSwitch.tsx'
import { CrossFade } from '../Transitions/CrossFade.tsx'
import styles from './LabeledIconTile.module.css'

export interface LabeledIconTileProps {
  iconAsset: IconName
  title: TextKey
  /** What a tap does, on the switch too. */
  onTap?: () => void
  /** The address of the page that a tap opens, and plain data for it. */
  href?: string
  extra?: unknown
  /** In a badge after the title. */
  count?: number
  showDivider?: boolean
  /** The value that is set now. */
  trailingText?: string
  /** Makes the tile a switch, which takes the place of that value. */
  switchValue?: boolean
}

/** A row of the settings and of the menus that look like them. */
export function LabeledIconTile(props: LabeledIconTileProps) {
  const { iconAsset, title, onTap, href, extra, count, showDivider, trailingText, switchValue } = props
  const text = useText()
  const language = useLanguage()
  const titleId = useId()
  const start = (
    <>
      <CrossFade value={iconAsset} builder={asset => <CustomAssetPicture asset={asset} />} duration={370} />
      <span id={titleId} className={styles.title}>
        {text(title)}
      </span>
      {count !== undefined && <span className={styles.count}>{digits(count, language)}</span>}
    </>
  )
  return (
    <div className={styles.tile} data-divided={showDivider || undefined}>
      {switchValue === undefined ? (
        <TapTavikComponent onTap={onTap} href={href} extra={extra} className={styles.row} borderRadius={0} hoverEffect>
          {start}
          <span data-mixed={isMixed(trailingText)} className={styles.value}>
            {trailingText}
          </span>
          <CustomAssetPicture asset="ic_arrow_right2" size={14} className={styles.arrow} />
        </TapTavikComponent>
      ) : (
        <div className={styles.row} data-switch>
          {start}
          <span className={styles.switch}>
            <CustomSwitch value={switchValue} onToggle={() => onTap?.()} labelledBy={titleId} />
          </span>
        </div>
      )}
    </div>
  )
}
