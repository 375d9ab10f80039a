/*
 * Lists the controller's playback speeds, marks the current one and sets the one tapped, then
 * closes the sheet.
 */
import { useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { SheetToolbar } from '../Sheets/SheetToolbar.tsx'
import { PlaybackSheetOptionTile } from './PlaybackSheetOptionTile.tsx'
import { usePlayer } from './PlayerContext.ts'

export function PlaybackSpeedSheet() {
  const text = useText()
  const { controller, actions, events } = usePlayer()
  const { speeds } = controller
  const speed = useBloc(controller, ({ speed }) => speed)
  const choose = (value: number) => {
    // The current speed is neither logged nor set again.
    if (value !== speed) {
      // The log gets one decimal as text, the controller the exact value: 1.25 is logged as "1.3".
      events.log('change_playback_speed', { speed: value.toFixed(1) })
      controller.setPlaybackSpeed(value)
    }
    actions.closeMediaSheet()
  }
  return (
    <>
      <SheetToolbar title={text('speed')} onClose={() => actions.closeMediaSheet()} />
      {speeds.map(value => (
        <PlaybackSheetOptionTile
          key={value}
          label={value === 1 ? '1x' : `${value} x`}
          selected={value === speed}
          onTap={() => choose(value)}
        />
      ))}
    </>
  )
}
