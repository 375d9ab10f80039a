/*
 * Draws the commands of one box as a menu, as circles or as a pill for the player, all from the
 * same leitnerCommands call. LeitnerItem uses the three looks side by side for one box, so each
 * picks its own share of the commands.
 */
import { locator } from 'material_app/start/locator.ts'
import { cssColor } from 'material_app/styles/colors.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { isInPlayer, type Leitner } from 'shared/models/Leitner.ts'
import { Pressable } from '../Buttons/Pressable.tsx'
import { LoadingWidget } from '../Loading/LoadingWidget.tsx'
import { CommandMenu } from '../Menus/CommandMenu.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { CoverCircle } from './CoverCircle.tsx'
import styles from './LeitnerActions.module.css'
import { leitnerCommands, type PlayerPress } from './leitnerCommands.ts'

interface Props {
  /** As it stands now. */
  leitner: Leitner
  /** A menu behind three dots, a pill for the player, or circles on the cover. */
  look: 'menu' | 'player' | 'circles'
  onCopied?: (copy?: Leitner) => void
  onPlayerPress?: (action: PlayerPress) => void
}

/** What can be done with a box. */
export function LeitnerActions({ leitner, look, onCopied, onPlayerPress }: Props) {
  const text = useText()
  // Read for every look, because hooks must run in the same order on each render, though only the
  // pill shows the waiting.
  const isWaiting = useBloc(locator().boxes, boxes => boxes.isWaiting(leitner.id ?? 0))
  const commands = leitnerCommands(leitner, { isInMenu: look === 'menu', onCopied, onPlayerPress })
  if (look === 'menu') {
    // A ready-made box has one command beside the pill: no menu for that.
    const [only, ...others] = commands.filter(({ name }) => leitner.type !== 'admin' || name !== 'player')
    // The filter only serves the count. For an admin box with player and share, share alone is
    // left and becomes a direct button. With player, share and clone two are left, and the menu
    // opens with all three.
    return others.length || !only ? (
      <CommandMenu commands={() => commands} />
    ) : (
      <Pressable onPress={only.run} semanticLabel={text(only.label)} className={styles.single}>
        <CustomAssetPicture asset={only.icon} size={20} />
      </Pressable>
    )
  }
  if (look === 'circles') {
    return commands
      .filter(({ name }) => name === 'share' || name === 'clone')
      .map(command => <CoverCircle key={command.name} {...command} />)
  }
  // Takes the first command for the player's without looking at its name, so leitnerCommands has
  // to put that one in front when isInMenu is false.
  const [player] = commands
  // Compared with undefined below, so a color of 0 would still get its mark.
  const color = isInPlayer(leitner) ? leitner.color : undefined
  return (
    player && (
      <Pressable
        onPress={player.run}
        isLoading={isWaiting}
        loadingWidget={<LoadingWidget radius={8} strokeWidth={2} color="currentColor" />}
        className={styles.player}
      >
        {color !== undefined && <span className={styles.color} style={{ background: cssColor(color) }} />}
        {text(player.label)}
      </Pressable>
    )
  )
}
