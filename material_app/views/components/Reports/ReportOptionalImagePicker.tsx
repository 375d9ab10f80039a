import { useText } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import { PhotoField } from '../Pictures/PhotoField.tsx'
import { compressReportImage } from './compressReportImage.ts'
import styles from './ReportSheet.module.css'

interface Props {
  photo: Blob | undefined
  onChanged: (photo: Blob | undefined) => void
}

/** A picture says more: a line with a mistake in it, for example. */
export function ReportOptionalImagePicker({ photo, onChanged }: Props) {
  const text = useText()
  const [isBusy, setBusy] = useState(false)
  const pick = async (file: File) => {
    setBusy(true)
    onChanged(await compressReportImage(file))
    setBusy(false)
  }
  return (
    <section className={styles.part}>
      <h3 className={styles.label}>{text('report_optional_image_label')}</h3>
      <PhotoField photo={photo} onPicked={pick} onRemoved={() => onChanged(undefined)} isBusy={isBusy} />
    </section>
  )
}
