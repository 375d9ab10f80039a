/*
 * One button that plays, pauses or replays the film, with an icon and label that follow the
 * controller. Every press calls togglePlayPause, whatever face is shown.
 */
import { useText } from 'material_app/utils/texts.ts'
import type { PlaydeckController } from 'playdeck/domain/PlaydeckController.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { Pressable } from '../Buttons/Pressable.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './PlayAndPause.module.css'

const faces = {
  replay: { icon: 'ic_retry', label: 'play_again' },
  play: { icon: 'ic_play_rounded', label: 'play' },
  pause: { icon: 'ic_pause', label: 'pause' },
} as const

/** The name of the buttons that play the film: the focus of one that leaves goes on to the next. */
export const playButton = 'play'

export function PlayAndPause({ controller }: { controller: PlaydeckController }) {
  const text = useText()
  // The end is asked first, so a finished film offers replay whatever isPlaying says. The face is
  // also the key of the icon's element, which is therefore built anew with each change.
  const face = useBloc(controller, ({ isAtEnd, isPlaying }) => (isAtEnd ? 'replay' : isPlaying ? 'pause' : 'play'))
  const { icon, label } = faces[face]
  return (
    <Pressable
      onPress={() => void controller.togglePlayPause()}
      semanticLabel={text(label)}
      name={playButton}
      className={styles.button}
    >
      <span key={face} className={styles.face}>
        <CustomAssetPicture asset={icon} />
      </span>
    </Pressable>
  )
}
