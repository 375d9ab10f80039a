import { useText } from 'material_app/utils/texts.ts'
import { useRef } from 'react'
import { AppIconButton } from '../Buttons/AppIconButton.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './HelpCenterOverlay.module.css'

/** The help button of wide screens, with its entries above it. */
export function HelpCenterOverlay() {
  const text = useText()
  const button = useRef<HTMLSpanElement>(null)
  const open = async () => {
    const { openHelpAbove } = await import('./openHelpAbove.tsx')
    await openHelpAbove(button)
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
