import type { IconName } from 'material_app/assets/icons.ts'
import { type TextKey, useText } from 'material_app/utils/texts.ts'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { TavikPopupMenuButton } from './TavikPopupMenuButton.tsx'

/** Something that the user can do with a thing, however it is drawn. */
export interface Command {
  readonly name: string
  readonly icon: IconName
  readonly label: TextKey
  run(): void
}

/** Three dots that open what can be done. */
export function CommandMenu({ commands, isLoading }: { commands: () => readonly Command[]; isLoading?: boolean }) {
  const text = useText()
  return (
    <TavikPopupMenuButton
      entryBuilder={() =>
        commands().map(command => ({ value: command, label: text(command.label), iconAsset: command.icon }))
      }
      onEntrySelected={command => command.run()}
      buttonPadding={8}
      isLoading={isLoading}
    >
      <CustomAssetPicture asset="ic_dots" />
    </TavikPopupMenuButton>
  )
}
