/*
 * Covers the chat with a picture and a sentence for the current step, all of it one button. The
 * page decides which step is on and moves ahead through onTap, while this component looks up what
 * to show. It takes the focus when it appears and gives it back when it goes, and Escape goes back
 * in the page stack.
 */
import first from 'material_app/assets/Images/img_second_leitner_tutorial_first_overlay.webp'
import fourth from 'material_app/assets/Images/img_second_leitner_tutorial_fourth_overlay.webp'
import second from 'material_app/assets/Images/img_second_leitner_tutorial_second_overlay.webp'
import third from 'material_app/assets/Images/img_second_leitner_tutorial_third_overlay.webp'
import type { OverlayStep } from 'material_app/blocs/tutorials/secondLeitnerScript.ts'
import { pageStack } from 'material_app/router/navigation.ts'
import { useEffect, useRef } from 'react'
import { Pressable } from '../../components/Buttons/Pressable.tsx'
import styles from './LearnTutorialSecondLeitnerOverlay.module.css'

/** The page of a word box, with one of its buttons in the light. */
const pictures: Readonly<Record<OverlayStep, { picture: string; text: string }>> = {
  blurOverlay: { picture: first, text: 'اینجا خودت رو محک می‌زنی.' },
  secondBlurOverlay: { picture: second, text: 'از اینجا جعبه رو برای دوستات می‌فرستی.' },
  thirdBlurOverlay: { picture: third, text: 'با این دکمه یادگیری جعبه رو از اول شروع می‌کنی.' },
  fourthBlurOverlay: { picture: fourth, text: 'با این یکی، زیرنویس‌ها لغت‌های جعبه رو رنگی نشون می‌دن.' },
}

interface Props {
  step: OverlayStep
  onTap: () => void
}

/** Lies over the chat, which has nothing to say meanwhile. A tap on the picture leads on. */
export function LearnTutorialSecondLeitnerOverlay({ step, onTap }: Props) {
  const layer = useRef<HTMLDivElement>(null)
  // Runs once for the overlay and not for each step: while the same instance stays mounted, a new
  // step leaves the focus on the button. Escape is heard on the layer, so it works only with the
  // focus inside, and this brings it there.
  useEffect(() => {
    // Has to be read before the button is focused, or the cleanup would return to the overlay's
    // own button.
    const before = document.activeElement
    layer.current?.querySelector('button')?.focus({ preventScroll: true })
    return () => {
      // The active element can also be null or an SVG element, and then the focus is left alone.
      if (before instanceof HTMLElement) before.focus({ preventScroll: true })
    }
  }, [])
  // The image is keyed by step, so each step mounts a new one. The text keeps its element, which
  // lets the live region announce the change.
  const { picture, text } = pictures[step]
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only hears the key that leads back
    <div
      ref={layer}
      lang="fa"
      className={styles.layer}
      onKeyDown={({ key }) => key === 'Escape' && void pageStack().back()}
    >
      <Pressable onPress={onTap} className={styles.picture}>
        <img key={step} src={picture} alt="" className={styles.page} />
        <span dir="rtl" aria-live="polite" className={styles.text}>
          {text}
        </span>
      </Pressable>
    </div>
  )
}
