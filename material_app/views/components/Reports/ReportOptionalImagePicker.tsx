import { useText } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import { PhotoField } from '../Pictures/PhotoField.tsx'
import { compressReportImage } from './compressReportImage.ts'
import styles from './ReportSheet.module.css'

interface Props {
  /** A large photo takes its time until it can be sent. */
  onChanged: (photo: Promise<Blob> | undefined) => void
}

/** A picture says more: a line with a mistake in it, for example. */
export function ReportOptionalImagePicker({ onChanged }: Props) {
  const text = useText()
  const [photo, setPhoto] = useState<Blob>()
  const [isBusy, setBusy] = useState(false)
  const pick = async (file: File) => {
    const made = compressReportImage(file)
    onChanged(made)
    setBusy(true)
    setPhoto(await made)
    setBusy(false)
  }
  const remove = () => {
    onChanged(undefined)
    setPhoto(undefined)
  }
  return (
    <section className={styles.part}>
      <h3 className={styles.label}>{text('report_optional_image_label')}</h3>
      <PhotoField photo={photo} onPicked={pick} onRemoved={remove} isBusy={isBusy} />
    </section>
  )
}
