import { digits, useLanguage } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import { Button, type PressEvent } from 'react-aria-components'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './RatingBarComponent.module.css'

/** Five stars to be pressed. The left half of one stands for half a star. */
export function RatingBarComponent({ onRatingUpdate }: { onRatingUpdate: (rating: number) => void }) {
  const language = useLanguage()
  const [rating, setRating] = useState(0)

  const rate = (star: number, { x, pointerType }: PressEvent) => {
    const isHalf = x <= 20 && pointerType !== 'keyboard' && pointerType !== 'virtual'
    // The only star that shines goes out again.
    const chosen = star === 1 && rating > 0 && rating <= 1 ? 0 : isHalf ? star - 0.5 : star
    setRating(chosen)
    onRatingUpdate(chosen)
  }

  return (
    <div className={styles.bar}>
      {[1, 2, 3, 4, 5].map(star => (
        <Button
          key={star}
          className={styles.star}
          aria-label={digits(star, language)}
          aria-pressed={rating >= star}
          data-filled={rating >= star ? 'whole' : rating > star - 1 ? 'half' : undefined}
          onPress={event => rate(star, event)}
        >
          <CustomAssetPicture asset="ic_rating_border" size={40} />
          <span className={styles.number}>{digits(star, language)}</span>
          <CustomAssetPicture asset="ic_rating" size={40} className={styles.filling} />
        </Button>
      ))}
    </div>
  )
}
