/*
 * Draws one caption language as a checkbox row and hands the whole new selection to onChanged; the
 * caller owns that selection.
 */
import type { ActiveCaption } from 'shared/models/Subtitle.ts'
import { CheckBoxComponent } from '../Selection/CheckBoxComponent.tsx'
import styles from './SubtitleLanguageBadge.module.css'
import { mostCaptions, toggledCaptions } from './toggledCaptions.ts'

interface Props {
  caption: ActiveCaption
  activeCaptions: readonly ActiveCaption[]
  onChanged: (captions: readonly ActiveCaption[]) => void
}

/** A row of the player's list of caption languages. */
export function SubtitleLanguageBadge({ caption, activeCaptions, onChanged }: Props) {
  // Matched by language, so another object for the same language still counts. At mostCaptions
  // only chosen rows stay enabled, which lets one be given up.
  const isSelected = activeCaptions.some(({ language }) => language === caption.language)
  return (
    <CheckBoxComponent
      isChecked={isSelected}
      onChanged={() => onChanged(toggledCaptions(activeCaptions, caption))}
      enabled={isSelected || activeCaptions.length < mostCaptions}
      className={styles.row}
    >
      {caption.label}
    </CheckBoxComponent>
  )
}
