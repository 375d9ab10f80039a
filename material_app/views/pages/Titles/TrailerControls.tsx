/*
 * Two buttons for a trailer, one for its sound and one to pause it. They keep no state: each press
 * hands the parent a complete new value, with one field flipped and the other copied, and the
 * parent passes the result back as props.
 */
import { useText } from 'material_app/utils/texts.ts'
import { Pressable } from '../../components/Buttons/Pressable.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import styles from './TitleHead.module.css'

interface Sound {
  readonly isMuted: boolean
  readonly isPaused: boolean
}

interface Props extends Sound {
  /**
   * Gets both fields each time, so the parent can put the value in place of its state without
   * merging.
   */
  onChange: (sound: Sound) => void
  /** Nothing plays yet. */
  isIdle: boolean
}

/**
 * The sound button keeps one label and tells its state through isSelected, whereas the pause
 * button changes its label with what a press will do. Being idle is just an attribute for the
 * style sheet; the presses still work.
 */
export function TrailerControls({ isMuted, isPaused, onChange, isIdle }: Props) {
  const text = useText()
  return (
    <div className={styles.controls} data-idle={isIdle || undefined}>
      <Pressable
        onPress={() => onChange({ isMuted: !isMuted, isPaused })}
        semanticLabel={text('trailer_sound')}
        isSelected={!isMuted}
        className={styles.control}
      >
        <CustomAssetPicture asset={isMuted ? 'ic_volume_off' : 'ic_volume'} />
      </Pressable>
      <Pressable
        onPress={() => onChange({ isMuted, isPaused: !isPaused })}
        semanticLabel={text(isPaused ? 'play_trailer' : 'pause_trailer')}
        className={styles.control}
      >
        <CustomAssetPicture asset={isPaused ? 'ic_play_linear' : 'ic_pause'} />
      </Pressable>
    </div>
  )
}
