/*
 * Shows a message where a translation would otherwise be expected, with no state of its own: the
 * toolbar's close button and the button below the text both end in closeMediaSheet, so the sheet
 * goes the same way whichever is pressed.
 */
import { useText } from 'material_app/utils/texts.ts'
import { FilledButtonTavikComponent } from '../Buttons/FilledButtonTavikComponent.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { SheetToolbar } from '../Sheets/SheetToolbar.tsx'
import { usePlayer } from './PlayerContext.ts'
import styles from './SecondaryCaptionErrorSheet.module.css'

/** A word of the second language was tapped. */
export function SecondaryCaptionErrorSheet() {
  const text = useText()
  const { actions } = usePlayer()
  return (
    <>
      <SheetToolbar title={text('translate')} onClose={() => actions.closeMediaSheet()} />
      <div className={styles.message}>
        <CustomAssetPicture asset="ic_language" size={72} />
        <p>{text('caption_click_error')}</p>
        <FilledButtonTavikComponent label={text('i_got_it')} onPressed={() => actions.closeMediaSheet()} />
      </div>
    </>
  )
}
