/*
 * Draws the numbered instructions for putting the app on the home screen by hand, from a fixed
 * list of pictures and text keys.
 */
import { useText } from 'material_app/utils/texts.ts'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import styles from './InstallSteps.module.css'

/**
 * The order here gives the numbers, so the first entry becomes step 1. `as const` keeps the keys
 * as literal types rather than plain strings.
 */
const steps = [
  { picture: <CustomAssetPicture asset="ic_share_rounded" size={32} />, text: 'click_on_share' },
  { picture: <CustomAssetPicture asset="ic_add_to_home" size={32} />, text: 'add_to_home_screen_desc' },
  { picture: <img src="/icon.svg" alt="" width={32} height={32} />, text: 'add_desc' },
] as const

/** For browsers that leave the installing to their user. */
export function InstallSteps() {
  const text = useText()
  // The text key doubles as the React key, so each step needs a different one.
  return (
    <ol className={styles.steps}>
      {steps.map((step, index) => (
        <li key={step.text} className={styles.step}>
          {step.picture}
          <div className={styles.texts}>
            <h2 className={styles.label}>{text('step', { number: index + 1 })}</h2>
            <p className={styles.text}>{text(step.text)}</p>
          </div>
        </li>
      ))}
    </ol>
  )
}
