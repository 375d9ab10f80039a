import { useText } from 'material_app/utils/texts.ts'
import { Pressable } from 'material_app/views/components/Buttons/Pressable.tsx'
import { CustomAssetPicture } from 'material_app/views/components/Pictures/CustomAssetPicture.tsx'
import { useSpeaker } from 'material_app/views/components/Words/useSpeaker.ts'
import { useState } from 'react'
import styles from './AnimatedVolumeSpeedButton.module.css'

interface Props {
  spoken: string | undefined
  /** Whether it can also be heard slowly. */
  hasSlow?: boolean
}

/** Reads a word or a sentence aloud, as often as it is pressed. */
export function AnimatedVolumeSpeedButton({ spoken = '', hasSlow = true }: Props) {
  const text = useText()
  const speak = useSpeaker()
  const [playing, setPlaying] = useState({ isSlow: false, count: 0 })
  const buttonOf = (isSlow: boolean) => (
    <Pressable
      onPress={() => {
        setPlaying({ isSlow, count: playing.count + 1 })
        speak(spoken, { isSlow })
      }}
      semanticLabel={text(isSlow ? 'read_slowly' : 'read_aloud')}
      // Who types the answer next checks it with Enter.
      takesFocus={false}
      className={styles.button}
    >
      {playing.count > 0 && playing.isSlow === isSlow && <span key={playing.count} className={styles.waves} />}
      <CustomAssetPicture asset={isSlow ? 'ic_snail' : 'ic_volume'} className={styles.icon} />
    </Pressable>
  )
  return (
    <div dir="ltr" className={styles.buttons}>
      {hasSlow && buttonOf(true)}
      {buttonOf(false)}
    </div>
  )
}
