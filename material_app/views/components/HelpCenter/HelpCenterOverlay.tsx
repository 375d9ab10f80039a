import { useState } from 'react'
import { Dialog, DialogTrigger, Popover } from 'react-aria-components'
import { useText } from '../../../utils/texts.ts'
import { AppIconButton } from '../Buttons/AppIconButton.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './HelpCenter.module.css'
import { HelpEntries } from './HelpEntries.tsx'

/** The help button of wide screens, with its entries above it. */
export function HelpCenterOverlay() {
  const text = useText()
  const [isOpen, setOpen] = useState(false)
  return (
    <DialogTrigger isOpen={isOpen} onOpenChange={setOpen}>
      <span id="helpCenter" className={styles.button}>
        <AppIconButton
          icon={<CustomAssetPicture asset="ic_help" size={32} />}
          semanticLabel={text('help_center')}
          onPressed={() => setOpen(true)}
        />
      </span>
      <Popover placement="top" offset={10} containerPadding={12} className={styles.popover}>
        <Dialog aria-label={text('help_center')} className={styles.list}>
          <HelpEntries isReversed onClose={() => setOpen(false)} />
        </Dialog>
      </Popover>
    </DialogTrigger>
  )
}
