/*
 * Lists the qualities that the controller offers, marks the active one and switches to the one
 * tapped. The list follows the controller while the sheet is open.
 */
import { useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { SheetToolbar } from '../Sheets/SheetToolbar.tsx'
import { PlaybackSheetOptionTile } from './PlaybackSheetOptionTile.tsx'
import { usePlayer } from './PlayerContext.ts'

export function PlaybackQualitySheet() {
  const text = useText()
  const { controller, actions, events } = usePlayer()
  const { qualities, activeSourceName } = useBloc(controller, ({ qualities, activeSourceName }) => ({
    qualities,
    activeSourceName,
  }))
  const choose = (name: string) => {
    // A tap on the active quality only closes the sheet: nothing is logged and the source isn't
    // switched.
    if (name !== activeSourceName) {
      events.log('ChangeVideoQuality', { quality: name })
      void controller.switchToQuality(name)
    }
    actions.closeMediaSheet()
  }
  return (
    <>
      <SheetToolbar title={text('quality_msg')} onClose={() => actions.closeMediaSheet()} />
      {qualities.map(name => (
        <PlaybackSheetOptionTile
          key={name}
          label={name}
          selected={name === activeSourceName}
          onTap={() => choose(name)}
        />
      ))}
    </>
  )
}
