/*
 * Draws the help button of a header, logs its use and keeps it coloured until the promise of
 * `openHelpCenter` settles.
 */
import { features } from 'material_app/start/features.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useId, useState } from 'react'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { HeaderAction } from './HeaderAction.tsx'
import type { Header } from './useHeader.ts'

interface Props {
  header: Header
  id?: string
}

/** Opens the menu of the help centre beside itself. */
export function HelpCenterAction({ header, id }: Props) {
  const text = useText()
  const ownId = useId()
  const [isOpen, setOpen] = useState(false)
  // The same id goes on the button and to `openHelpCenter`, which finds the button by it.
  const buttonId = id ?? ownId
  const open = async () => {
    // Another press while it is open neither logs nor opens again.
    if (isOpen) return
    header.log('help_center')
    setOpen(true)
    try {
      await features.openHelpCenter(buttonId)
    } finally {
      // Reset on failure too, or the button would stay coloured and ignore presses.
      setOpen(false)
    }
  }
  return (
    <HeaderAction
      id={buttonId}
      semanticLabel={text('help_center')}
      onPressed={open}
      color={isOpen ? 'var(--tertiary)' : undefined}
    >
      <CustomAssetPicture asset="ic_help" />
    </HeaderAction>
  )
}
