/*
 * Draws a round arrow button inside a ring and passes a press on to onTap. The ring is hidden from
 * assistive technology, so the button is announced by its label alone, without the progress.
 */
import { useText } from 'material_app/utils/texts.ts'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './AnimatedCircularProgressBar.module.css'

interface Props {
  /** The pages reached, out of all. */
  value: number
  onTap: () => void
  progressColor?: string
  iconColor?: string
  buttonColor?: string
}

/** Leads to the next page of an introduction; the ring shows how far one has come. */
export function AnimatedCircularProgressBar(props: Props) {
  const {
    value,
    onTap,
    progressColor = 'var(--secondary)',
    iconColor = 'var(--on-primary)',
    buttonColor = 'var(--secondary)',
  } = props
  const text = useText()
  // With a pathLength of 1 the whole circle counts as 1, so value is the dash length itself: 0.25
  // draws a quarter, whatever the radius. The gap of 1 is as long as the circle and keeps a second
  // dash from showing.
  return (
    <TapTavikComponent onTap={onTap} borderRadius="50%" semanticLabel={text('move_to_next')}>
      <svg className={styles.ring} viewBox="0 0 58 58" aria-hidden="true" style={{ stroke: progressColor }}>
        <circle cx="29" cy="29" r="27.5" pathLength="1" strokeDasharray={`${value} 1`} />
      </svg>
      <span className={styles.button} style={{ color: iconColor, background: buttonColor }}>
        <CustomAssetPicture asset="ic_arrow_right2" size={18} />
      </span>
    </TapTavikComponent>
  )
}
