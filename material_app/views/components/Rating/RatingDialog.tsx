import { useText } from 'material_app/utils/texts.ts'
import { TitledSheet } from '../Sheets/TitledSheet.tsx'
import { useCloseSheet } from '../Sheets/useCloseSheet.ts'
import { RatingBarComponent } from './RatingBarComponent.tsx'
import styles from './RatingDialog.module.css'

interface Props {
  /** A film is rated, otherwise a word box. */
  isVideo: boolean
  /** Gets 1 to 5 stars. */
  onRate: (rating: number) => void
}

/** Long enough to see the chosen stars. */
const pauseBeforeClose = 400

export function RatingDialog({ isVideo, onRate }: Props) {
  const text = useText()
  const close = useCloseSheet()
  const rate = (rating: number) => {
    onRate(rating)
    setTimeout(close, pauseBeforeClose)
  }
  return (
    <TitledSheet title={text(isVideo ? 'rating_videos' : 'rating_leitner')}>
      <p className={styles.message}>{text('simple_rating_msg')}</p>
      <RatingBarComponent onRatingUpdate={rate} />
    </TitledSheet>
  )
}
