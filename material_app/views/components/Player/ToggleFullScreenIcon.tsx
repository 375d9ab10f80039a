import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { usePlayer } from './PlayerContext.ts'
import { SplashCircularIcon } from './SplashCircularIcon.tsx'

export function ToggleFullScreenIcon() {
  const { actions } = usePlayer()
  const isFullScreen = useBloc(actions, ({ isFullScreen }) => isFullScreen)
  return (
    <SplashCircularIcon
      icon={isFullScreen ? 'ic_minimize' : 'ic_maximize'}
      name="fullScreen"
      label={isFullScreen ? 'full_screen_exit' : 'full_screen'}
      onTap={() => actions.toggleFullScreen()}
    />
  )
}
