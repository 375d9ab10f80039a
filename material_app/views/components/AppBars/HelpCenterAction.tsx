import { useId, useState } from 'react'
import { useText } from '../../../utils/texts.ts'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { HeaderAction } from './HeaderAction.tsx'
import type { HeaderFeatures } from './headerFeatures.ts'
import type { Header } from './useHeader.ts'

interface Props {
  HelpCenter: NonNullable<HeaderFeatures['HelpCenter']>
  header: Header
  id?: string
}

/** Opens the menu of the help centre beside itself. */
export function HelpCenterAction({ HelpCenter, header, id }: Props) {
  const text = useText()
  const ownId = useId()
  const [isOpen, setOpen] = useState(false)
  const open = () => {
    header.log('help_center')
    setOpen(true)
  }
  return (
    <>
      <HeaderAction
        id={id ?? ownId}
        semanticLabel={text('help_center')}
        onPressed={open}
        color={isOpen ? 'var(--tertiary)' : undefined}
      >
        <CustomAssetPicture asset="ic_help" />
      </HeaderAction>
      {isOpen && <HelpCenter targetKey={id ?? ownId} onClose={() => setOpen(false)} />}
    </>
  )
}
