/*
 * Lets the user add a picture to a report, or take it away. The bloc holds the photo as a promise,
 * set as soon as a file is picked, so others can wait for the smaller picture; the state here
 * mirrors its result for display.
 */
import type { ReportBloc } from 'material_app/blocs/social/ReportBloc.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useEffect, useEffectEvent, useState } from 'react'
import { showErrorDialog } from '../Dialogs/showErrorDialog.tsx'
import { PhotoField } from '../Pictures/PhotoField.tsx'
import { compressReportImage } from './compressReportImage.ts'
import styles from './ReportSheet.module.css'

/** A picture says more: a line with a mistake in it, for example. */
export function ReportOptionalImagePicker({ bloc }: { bloc: ReportBloc }) {
  const text = useText()
  const [photo, setPhoto] = useState<Blob>()
  const [isBusy, setBusy] = useState(false)
  /** A large photo takes its time until it can be sent. */
  const show = async () => {
    setBusy(true)
    setPhoto(await bloc.photo)
    setBusy(false)
  }
  // A bloc that already holds a photo when the picker mounts gets it shown again.
  const showHeld = useEffectEvent(() => bloc.photo && void show())
  useEffect(() => void showHeld(), [])
  const pick = (file: File) => {
    // Kept before it is replaced. If the new file can't be read, the promise resolves with this
    // one, so show brings back the earlier photo, or none if there was none.
    const before = bloc.photo
    bloc.photo = compressReportImage(file).catch(() => {
      void showErrorDialog(text('unreadable_picture'))
      return before
    })
    return show()
  }
  const remove = () => {
    bloc.photo = undefined
    setPhoto(undefined)
  }
  return (
    <section className={styles.part}>
      <h3 className={styles.label}>{text('report_optional_image_label')}</h3>
      <PhotoField photo={photo} onPicked={pick} onRemoved={remove} isBusy={isBusy} />
    </section>
  )
}
