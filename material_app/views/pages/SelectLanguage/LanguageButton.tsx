/*
 * Draws one language choice as a radio row: the flag and a check mark share a span, and the label
 * carries the row's value as its lang, so that a screen reader can pronounce it in that language.
 */
import type { Language } from 'material_app/utils/texts.ts'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { RadioRow } from '../../components/Selection/RadioRow.tsx'
import styles from './LanguageButton.module.css'

interface Props {
  value: Language
  flagAsset: string
  label: string
}

/** A round flag with the name that its language has for itself. */
export function LanguageButton({ value, flagAsset, label }: Props) {
  return (
    <RadioRow value={value} className={styles.button}>
      <span className={styles.flag}>
        <img src={flagAsset} alt="" />
        <CustomAssetPicture asset="ic_single_accept" size={32} className={styles.check} />
      </span>
      <span lang={value}>{label}</span>
    </RadioRow>
  )
}
