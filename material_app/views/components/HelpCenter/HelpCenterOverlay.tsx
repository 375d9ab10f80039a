/*
 * A press on the help button loads the code for its entries on demand, then hands it the button's
 * ref and the id of the page on top.
 */
import { pageStack } from 'material_app/router/navigation.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useRef } from 'react'
import { awaitFile } from 'shared/utils/lateFiles.ts'
import { AppIconButton } from '../Buttons/AppIconButton.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './HelpCenterOverlay.module.css'

/** The help button of wide screens, with its entries above it. */
export function HelpCenterOverlay() {
  const text = useText()
  const button = useRef<HTMLSpanElement>(null)
  // A ref changes at once, without a render, so a second press during the load is already turned
  // away.
  const isOpen = useRef(false)
  const open = async () => {
    if (isOpen.current) return
    isOpen.current = true
    // Read before the wait: another page may be on top once the file has come.
    const { id: pageId } = pageStack().top
    try {
      const { openHelpAbove } = await awaitFile(import('./openHelpAbove.tsx'))
      await openHelpAbove(button, pageId)
    } finally {
      // Also reached when the load fails, or the button would stay dead.
      isOpen.current = false
    }
  }
  return (
    <span ref={button} id="helpCenter" className={styles.button}>
      <AppIconButton
        icon={<CustomAssetPicture asset="ic_help" size={32} />}
        semanticLabel={text('help_center')}
        onPressed={open}
      />
    </span>
  )
}
