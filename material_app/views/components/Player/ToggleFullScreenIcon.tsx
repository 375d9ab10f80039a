/*
 * Switches full screen on and off, as a plain icon on desktop and as a capsule with a text
 * elsewhere. Both forms share the name "fullScreen", and the actions hold the state that picks
 * icon and label.
 */
import { useScreen } from 'material_app/utils/responsive.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { fullScreen } from 'shared/platform/fullScreen.ts'
import { Pressable } from '../Buttons/Pressable.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { usePlayer } from './PlayerContext.ts'
import { SplashCircularIcon } from './SplashCircularIcon.tsx'
import styles from './ToggleFullScreenIcon.module.css'

export function ToggleFullScreenIcon() {
  const text = useText()
  const { kind } = useScreen()
  const { actions } = usePlayer()
  const isFullScreen = useBloc(actions, ({ isFullScreen }) => isFullScreen)
  // Filling the window isn't enough to hide the button: while full screen is on, it has to stay as
  // the way out, even if the device reports none as available.
  const isFilled = useBloc(actions, ({ layout }) => layout === 'filled')
  // No button where the film fills the window and the device has no full screen.
  if (isFilled && !isFullScreen && !fullScreen.isAvailable) return null
  const icon = isFullScreen ? 'ic_minimize' : 'ic_maximize'
  const label = isFullScreen ? 'full_screen_exit' : 'full_screen'
  const toggle = () => actions.toggleFullScreen()
  if (kind === 'desktop') return <SplashCircularIcon icon={icon} label={label} name="fullScreen" onTap={toggle} />
  return (
    <Pressable onPress={toggle} semanticLabel={text(label)} name="fullScreen" className={styles.capsule}>
      <span className={styles.label}>{text(label)}</span>
      <CustomAssetPicture asset={icon} size={24} />
    </Pressable>
  )
}
