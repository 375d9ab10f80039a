/*
 * Tells the user, with a picture, a title and a message, that something can't be kept for lack of
 * room. The caller picks the wording by passing two text keys, which are translated here. Closing
 * comes from `useCloseSheet` instead of a prop, so this belongs inside a sheet.
 */
import picture from 'material_app/assets/Images/img_web_download.svg'
import { type TextKey, useText } from 'material_app/utils/texts.ts'
import { Heading } from 'react-aria-components'
import { OutlineButtonTavikComponent } from '../Buttons/OutlineButtonTavikComponent.tsx'
import { useCloseSheet } from '../Sheets/useCloseSheet.ts'
import styles from './FreeSpaceWarningSheet.module.css'

/** The device has no room for a film. */
export function FreeSpaceWarningSheet({ title, message }: { title: TextKey; message: TextKey }) {
  const text = useText()
  const close = useCloseSheet()
  return (
    <div className={styles.sheet}>
      <img src={picture} alt="" width={240} height={200} className={styles.picture} />
      <Heading slot="title" className={styles.title}>
        {text(title)}
      </Heading>
      <p>{text(message)}</p>
      <OutlineButtonTavikComponent label={text('close')} onPressed={close} />
    </div>
  )
}
