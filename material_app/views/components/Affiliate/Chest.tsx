import bronze from 'material_app/assets/Images/img_bronze_box.svg'
import gold from 'material_app/assets/Images/img_gold_box.svg'
import silver from 'material_app/assets/Images/img_silver_box.svg'
import { useState } from 'react'
import type { AffiliateRewardType } from 'shared/models/Affiliate.ts'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './Chest.module.css'

const pictures: Readonly<Record<AffiliateRewardType, string>> = { bronze, silver, gold }

interface Props {
  /** Absent: of a kind that the app doesn't know. */
  type: AffiliateRewardType | undefined
  /** As the backend draws it. Ours takes its place where there is none. */
  icon?: string
  /** In pixels. */
  size: number
}

export function Chest({ type, icon, size }: Props) {
  const [isBroken, setBroken] = useState(false)
  const picture = icon && !isBroken ? icon : type && pictures[type]
  if (!picture) return <CustomAssetPicture asset="ic_gift" size={size} className={styles.unknown} />
  return (
    <img src={picture} alt="" width={size} height={size} className={styles.chest} onError={() => setBroken(true)} />
  )
}
