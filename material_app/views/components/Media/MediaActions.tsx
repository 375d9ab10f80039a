import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import { type ReactNode, useState } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Media } from 'shared/models/Media.ts'
import { Pressable } from '../Buttons/Pressable.tsx'
import { LoadingWidget } from '../Loading/LoadingWidget.tsx'
import { CommandMenu } from '../Menus/CommandMenu.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { ProgressIcon } from '../Progress/ProgressIcon.tsx'
import { AnimatedLabel } from '../Transitions/AnimatedLabel.tsx'
import { MediaActionButton } from './MediaActionButton.tsx'
import styles from './MediaActions.module.css'
import { type MediaCommand, markCommands, mediaCommands, shareCommand } from './mediaCommands.ts'
import { useMarked } from './useMarked.ts'

interface Props {
  media: Media
  /** Tiles below a title, round buttons beside one, chips on a picture, or a menu behind three dots. */
  look: 'tiles' | 'buttons' | 'chips' | 'menu'
  /** Further ones: each a `MediaAction`. */
  children?: ReactNode
}

/** What can be done with a media, as it is marked by now. */
export function MediaActions({ media, look, children }: Props) {
  // Renders also when a mark begins to wait for the backend, which changes nothing of the media yet.
  useBloc(locator().marks, marks => marks.isToggling(media))
  const marked = useMarked(media)
  if (look === 'menu') {
    return <CommandMenu commands={() => mediaCommands(marked).map(command => ({ ...command, label: command.hint }))} />
  }
  const View = looks[look]
  const marks = markCommands(marked)
  const share = look === 'chips' ? [] : shareCommand(marked)
  const view = (command: MediaCommand) => <View key={command.name} {...command} />
  return (
    <span className={styles[look]}>
      {(look === 'buttons' ? [...share, ...marks.toReversed()] : marks).map(view)}
      {children}
      {look === 'tiles' && share.map(view)}
    </span>
  )
}

export function MediaAction({ look, ...command }: MediaCommand & { look: keyof typeof looks }) {
  const View = looks[look]
  return <View {...command} />
}

function Tile({ icon, label, hint, mark, isOn, isWaiting, progress, run }: MediaCommand) {
  const text = useText()
  return (
    <Pressable
      onPress={run}
      isLoading={isWaiting}
      loadingWidget={<LoadingWidget radius={10} strokeWidth={3} color="currentColor" />}
      semanticLabel={text(mark ?? hint)}
      isSelected={mark && isOn}
      className={styles.tile}
    >
      <ProgressIcon asset={icon} progress={progress} className={isOn ? styles.on : undefined} />
      {text(label)}
    </Pressable>
  )
}

function RoundButton({ icon, hint, mark, isOn, isWaiting, progress, run }: MediaCommand) {
  const text = useText()
  return (
    <MediaActionButton
      icon={icon}
      label={text(hint)}
      semanticLabel={mark && text(mark)}
      onTap={run}
      isSelected={isOn}
      isLoading={isWaiting}
      progress={progress}
    />
  )
}

/** Opens up to its label under the mouse. On an unmarked media it shows only there, and to the keyboard. */
function Chip({ icon, hint, mark, isOn, run }: MediaCommand) {
  const text = useText()
  const [isHovered, setHovered] = useState(false)
  return (
    <span
      className={styles.chipPlace}
      data-on={isOn || undefined}
      onPointerEnter={({ pointerType }) => setHovered(pointerType === 'mouse')}
      onPointerLeave={() => setHovered(false)}
    >
      <Pressable onPress={run} semanticLabel={text(mark ?? hint)} isSelected={mark && isOn} className={styles.chip}>
        <CustomAssetPicture asset={icon} size={16} className={isOn ? styles.on : undefined} />
        <AnimatedLabel show={isHovered} label={text(hint)} />
      </Pressable>
    </span>
  )
}

const looks = { tiles: Tile, buttons: RoundButton, chips: Chip }
