/*
 * Draws the buttons and the slider for pause, mute and volume of a story. What shows is read from
 * the state of the bloc, and presses and moves go back to it as events. The slider sends `volume`
 * while it moves and `volumeChosen` once it is let go, so that passing values and the final choice
 * can be told apart.
 */
import type { StoryViewerBloc } from 'material_app/blocs/stories/StoryViewerBloc.ts'
import { isMuted } from 'material_app/blocs/stories/storyState.ts'
import { useText } from 'material_app/utils/texts.ts'
import { type CSSProperties, useRef } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { canSetVolume } from 'shared/platform/volume.ts'
import { StoryControlButton } from './StoryButtons.tsx'
import styles from './StorySoundControls.module.css'

/** Pause, volume and mute of a video. */
export function StorySoundControls({ viewer }: { viewer: StoryViewerBloc }) {
  const text = useText()
  const { isPaused, isSilent, showsVolume } = useBloc(viewer, ({ state }) => ({
    isPaused: state.isPaused,
    isSilent: isMuted(state),
    showsVolume: state.showsVolume,
  }))
  return (
    <>
      <StoryControlButton
        icon={isPaused ? 'ic_play_rounded' : 'ic_pause'}
        label={text(isPaused ? 'story_resume' : 'story_pause')}
        onPress={() => viewer.send({ is: 'togglePause' })}
      />
      <div className={styles.sound} data-open={showsVolume || undefined}>
        {canSetVolume() && (
          <div className={styles.room} inert={!showsVolume}>
            <StoryVolumeControl viewer={viewer} />
          </div>
        )}
        <StoryControlButton
          icon={isSilent ? 'ic_volume_off' : 'ic_volume'}
          label={text(isSilent ? 'story_unmute' : 'story_mute')}
          onPress={() => viewer.send({ is: 'toggleMute' })}
        />
      </div>
    </>
  )
}

function StoryVolumeControl({ viewer }: { viewer: StoryViewerBloc }) {
  const text = useText()
  // A muted story stands at 0 whatever volume it has, and one whose state holds no sound yet at 1,
  // the upper end of the slider.
  const volume = useBloc(viewer, ({ state }) => (isMuted(state) ? 0 : (state.sound?.volume ?? 1)))
  const isMoved = useRef(false)
  const choose = () => {
    // This is also called for keys that move nothing, such as Tab.
    if (isMoved.current) viewer.send({ is: 'volumeChosen', volume })
    // Without this, a later Tab on the slider would report the same choice again.
    isMoved.current = false
  }
  return (
    <input
      type="range"
      aria-label={text('story_volume')}
      min={0}
      max={1}
      step={0.01}
      value={volume}
      onChange={({ target }) => {
        // A ref and not state: it must be set by the time the key or pointer comes up, and nothing
        // drawn depends on it.
        isMoved.current = true
        viewer.send({ is: 'volume', volume: target.valueAsNumber })
      }}
      onPointerUp={choose}
      onKeyUp={choose}
      className={styles.slider}
      style={{ '--volume': volume } as CSSProperties}
    />
  )
}
