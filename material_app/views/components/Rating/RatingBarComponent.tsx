/*
 * Shows five star buttons and keeps the chosen number in its own state. A press on a star other
 * than the current one stores its number and then hands it to onRatingUpdate, so a changed mind is
 * reported again.
 */
import { digits, useLanguage } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import { Button } from 'react-aria-components'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './RatingBarComponent.module.css'

/** Five stars to be pressed: the backend takes one to five whole ones. */
export function RatingBarComponent({ onRatingUpdate }: { onRatingUpdate: (rating: number) => void }) {
  const language = useLanguage()
  // 0 stands for no choice yet. No star has that number, so the first press is not taken for a
  // repeat.
  const [rating, setRating] = useState(0)

  const rate = (star: number) => {
    // The second tap of a double tap.
    if (star === rating) return
    setRating(star)
    onRatingUpdate(star)
  }

  // With a rating of 3 the stars 1 to 3 are filled, but only the third counts as pressed.
  return (
    <div className={styles.bar}>
      {[1, 2, 3, 4, 5].map(star => (
        <Button
          key={star}
          className={styles.star}
          aria-label={digits(star, language)}
          aria-pressed={rating === star}
          data-filled={rating >= star ? 'whole' : undefined}
          onPress={() => rate(star)}
        >
          <CustomAssetPicture asset="ic_rating_border" size={40} />
          <span className={styles.number}>{digits(star, language)}</span>
          <CustomAssetPicture asset="ic_rating" size={40} className={styles.filling} />
        </Button>
      ))}
    </div>
  )
}
