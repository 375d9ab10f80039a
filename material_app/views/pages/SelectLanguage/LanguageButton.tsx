import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { RadioRow } from '../../components/Selection/RadioRow.tsx'
import styles from './LanguageButton.module.css'

interface Props {
  value: string
  flagAsset: string
  label: string
}

/** A round flag with the name of its language. */
export function LanguageButton({ value, flagAsset, label }: Props) {
  return (
    <RadioRow value={value} className={styles.button}>
      <span className={styles.flag}>
        <img src={flagAsset} alt="" />
        <CustomAssetPicture asset="ic_single_accept" size={32} className={styles.check} />
      </span>
      {label}
    </RadioRow>
  )
}
