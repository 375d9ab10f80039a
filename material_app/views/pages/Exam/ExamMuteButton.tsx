/*
 * Mutes and unmutes the sounds of exams and can draw attention to itself. The state lives in the
 * shared sounds object; while mounted, the button also lends it a function that plays the hint.
 */
import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useEffect, useRef } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { TTSUtils } from 'shared/platform/speech.ts'
import { AppIconButton } from '../../components/Buttons/AppIconButton.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { prefersReducedMotion } from '../../components/Transitions/prefersReducedMotion.ts'

/** In so many exams it shows by itself where it is. */
const hintedExams = 3

/** Silences exams, also in the middle of a sentence. */
export function ExamMuteButton() {
  const text = useText()
  const { sounds } = locator()
  const isMuted = useBloc(sounds, ({ isMuted }) => isMuted)
  const place = useRef<HTMLSpanElement>(null)
  useEffect(() => {
    const drawAttention = () => {
      // The hint may be asked for when there is no element, and those who prefer less motion get
      // none.
      if (!place.current || prefersReducedMotion()) return
      place.current.animate({ scale: [1, 1.2, 1] }, { duration: 1000, iterations: 3, easing: 'ease-in-out' })
      place.current.animate({ translate: ['0', '8px', '-6px', '3px', '0'] }, { duration: 500, delay: 500 })
    }
    // There is one slot for this, so a second button mounted at once would take it over.
    sounds.onMuteHint = drawAttention
    // Counts up to and including 3 show the hint on mounting, 4 no longer does.
    if (sounds.muteHintCount <= hintedExams) drawAttention()
    return () => {
      sounds.onMuteHint = undefined
    }
  }, [sounds])

  const toggle = () => {
    // Asked before the toggle, which turns the answer round: speech stops when muting, not when
    // unmuting.
    if (!sounds.isMuted) TTSUtils.stop()
    sounds.toggleMute()
    // Once it is pressed, a hint still running has done its work.
    for (const animation of place.current?.getAnimations() ?? []) animation.cancel()
  }
  return (
    <span ref={place}>
      <AppIconButton
        icon={<CustomAssetPicture asset={isMuted ? 'ic_voice_mute' : 'ic_voice_unmute'} />}
        semanticLabel={text(isMuted ? 'unmute' : 'mute')}
        onPressed={toggle}
      />
    </span>
  )
}
