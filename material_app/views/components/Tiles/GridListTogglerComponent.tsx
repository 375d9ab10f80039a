/*
 * Draws a button for each of the two view types and writes the tapped one into the settings bloc.
 * It keeps no state of its own: the bloc hands the new type back through useBloc, so every mounted
 * switch follows, as does useIsGrid.
 */
import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { ToggleIconButton } from '../Buttons/ToggleButton.tsx'
import styles from './GridListTogglerComponent.module.css'

/** Shows the lists of all pages as grids or as rows. */
export function GridListTogglerComponent() {
  const text = useText()
  const { settings } = locator()
  const shown = useBloc(settings, ({ wordListViewType }) => wordListViewType)
  return (
    <div className={styles.toggler}>
      {(['grid', 'list'] as const).map(type => (
        <ToggleIconButton
          key={type}
          icon={`ic_${type}_view`}
          semanticLabel={text(`${type}_view`)}
          isSelected={type === shown}
          onTap={() => settings.update({ wordListViewType: type })}
        />
      ))}
    </div>
  )
}
