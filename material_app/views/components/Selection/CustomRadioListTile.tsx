import { isMixed } from 'material_app/utils/textDirection.ts'
import { SkeletonContent } from '../Loading/SkeletonContent.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './CustomRadioListTile.module.css'
import { RadioDot, RadioRow } from './RadioRow.tsx'

interface Props {
  title: string
  value: string
  /** Without it the row is a thing already done: a check mark stands for the dot. */
  enabled?: boolean
  /** It can't be chosen yet. A title that is known already shows. */
  isLoading?: boolean
}

/** A choice with its dot at the end of the row. */
export function CustomRadioListTile({ title, value, enabled = true, isLoading = false }: Props) {
  return (
    <RadioRow value={value} isDisabled={!enabled || isLoading} className={styles.row}>
      <SkeletonContent isLoading={isLoading && !title} width="50vw" height={20}>
        <span data-mixed={isMixed(title)} className={styles.title}>
          {title}
        </span>
      </SkeletonContent>
      {enabled ? (
        <SkeletonContent isLoading={isLoading} width={20} height={20} decoration={styles.round}>
          <RadioDot />
        </SkeletonContent>
      ) : (
        <CustomAssetPicture asset="ic_single_accept" size={18} />
      )}
    </RadioRow>
  )
}
