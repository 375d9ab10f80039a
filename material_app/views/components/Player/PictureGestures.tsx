/*
 * Turns pointer events on the picture into player commands: show the bars, play or pause, jump,
 * change the volume. Each event is measured in follow and passed with the last gesture state to
 * followPicture, which returns the next state and perhaps an effect for act to carry out. Ripple
 * and VolumeBar only display what the actions and the controller report.
 */
import type { RippleSide } from 'material_app/blocs/player/ActionsRepository.ts'
import { digits, useLanguage, useText } from 'material_app/utils/texts.ts'
import { type PointerEvent, useEffect, useRef } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './PictureGestures.module.css'
import { usePlayer } from './PlayerContext.ts'
import { doubleTapTime, followPicture, type PictureEffect, type PictureGesture } from './pictureGesture.ts'

/**
 * In seconds, both for the seek and for the number shown in the ripple.
 */
const jump = 20

/** Takes what fingers and mouse do to the picture. */
export function PictureGestures() {
  const { controller, actions, media } = usePlayer()
  // Kept in refs, as a drag sends many events and none of this is drawn here.
  const gesture = useRef<PictureGesture>({})
  const start = useRef({ x: 0, y: 0 })
  // Where the device keeps the volume to its own keys, all the way down still mutes.
  const volume = useRef(1)
  const waiting = useRef<ReturnType<typeof setTimeout>>(undefined)
  // A tap that still waits for a second one must not toggle the bars after the view is gone.
  useEffect(() => () => clearTimeout(waiting.current), [])

  const seek = (side: RippleSide, seconds: number) => {
    actions.showRipple(side)
    controller.seekTo(controller.position + seconds, { forceSeek: true })
  }
  const act = (effect: PictureEffect) => {
    // Every effect ends the wait for a second tap. A double tap that seeks thus doesn't toggle the
    // bars as well.
    clearTimeout(waiting.current)
    if (effect.do === 'toggleBars') actions.toggleBars()
    if (effect.do === 'seekBack') seek('left', -jump)
    if (effect.do === 'seekOn') seek('right', jump)
    // A single tap can only be told from a double one once this time has passed.
    if (effect.do === 'waitForSecondTap') waiting.current = setTimeout(() => actions.toggleBars(), doubleTapTime)
    if (effect.do === 'togglePlay') {
      void controller.togglePlayPause()
      actions.showBars()
    }
    if (effect.do === 'changeVolume') {
      // Clamped at each step: from 0.9 a change of 0.2 gives 1, and 0.1 back gives 0.9 at once,
      // without first undoing the excess.
      volume.current = Math.min(Math.max(volume.current + effect.by, 0), 1)
      controller.setVolume(volume.current)
      media.saveVolumeDebounced(volume.current)
      actions.showVolumeBar()
    }
  }
  const follow = (step: 'press' | 'move' | 'release' | 'cancel') => (event: PointerEvent<HTMLElement>) => {
    // Further fingers are ignored, and so are presses of other mouse buttons. The button is only
    // checked on a press, since it is -1 in move events.
    if (!event.isPrimary || (step === 'press' && event.button)) return
    const { left, top, width, height } = event.currentTarget.getBoundingClientRect()
    if (step === 'press') {
      start.current = { x: event.clientX, y: event.clientY }
      // A muted film counts as silent, so a drag raises the volume from 0 and not from the level
      // before muting.
      volume.current = controller.isMuted ? 0 : controller.volume
      // The moves and the release keep coming here even when the pointer leaves the area.
      event.currentTarget.setPointerCapture(event.pointerId)
    }
    const [right, down] = [event.clientX - start.current.x, event.clientY - start.current.y]
    // x and y are shares of the area: 100 pixels from the left of a 400 pixel area gives 0.25. The
    // height is a share of the window, counted from its bottom. Travel is the straight distance
    // from the press: 3 right and 4 down give 5.
    const pointer = {
      do: step,
      x: (event.clientX - left) / width,
      y: (event.clientY - top) / height,
      height: 1 - event.clientY / innerHeight,
      at: event.timeStamp,
      travel: Math.hypot(right, down),
      isUpright: Math.abs(down) > Math.abs(right),
    }
    const [next, effect] = followPicture(gesture.current, pointer, actions.layout)
    // Stored before the effect runs, also when there is none: the next event builds on this state.
    gesture.current = next
    if (effect) act(effect)
  }
  return (
    <div
      className={styles.area}
      onPointerDown={follow('press')}
      onPointerMove={follow('move')}
      onPointerUp={follow('release')}
      onPointerCancel={follow('cancel')}
    >
      <Ripple side="left" />
      <Ripple side="right" />
      <VolumeBar />
    </div>
  )
}

function Ripple({ side }: { side: RippleSide }) {
  const text = useText()
  const { actions } = usePlayer()
  const isActive = useBloc(actions, ({ rippleActive }) => rippleActive[side])
  return (
    <span className={`${styles.ripple} ${styles[side]}`} data-active={isActive || undefined} aria-hidden="true">
      <CustomAssetPicture asset={side === 'left' ? 'ic_rewind' : 'ic_fast_forward'} size={32} />
      {text('x_seconds', { x: jump })}
    </span>
  )
}

function VolumeBar() {
  const language = useLanguage()
  const { controller, actions } = usePlayer()
  const isVisible = useBloc(actions, ({ isVolumeBarVisible }) => isVolumeBarVisible)
  // Whole percent, so 0.456 shows as 46. Muted shows as 0, which also picks the mute icon.
  const volume = useBloc(controller, ({ volume, isMuted }) => Math.round((isMuted ? 0 : volume) * 100))
  if (!isVisible) return null
  return (
    <span className={styles.volume} aria-hidden="true">
      <CustomAssetPicture asset={volume ? 'ic_volume' : 'ic_mute'} size={20} />
      <span className={styles.level}>
        <span style={{ width: `${volume}%` }} />
      </span>
      {digits(volume, language)}
    </span>
  )
}
