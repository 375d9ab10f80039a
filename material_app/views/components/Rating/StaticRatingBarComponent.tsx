import { digits, useLanguage } from 'material_app/utils/texts.ts'
import { Pressable } from '../Buttons/Pressable.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './RatingBarComponent.module.css'

interface Props {
  /** From 0 to 5. */
  rating: number
  onTap: () => void
  /** What a press does. */
  label: string
  isSmall?: boolean
}

/** Five stars that show a score. A press anywhere on them leads on, for example to the user's own rating. */
export function StaticRatingBarComponent({ rating, onTap, label, isSmall }: Props) {
  const language = useLanguage()
  const score = digits(Math.round(rating * 10) / 10, language)
  return (
    <Pressable
      onPress={onTap}
      semanticLabel={rating ? `${label}: ${score}` : label}
      className={isSmall ? styles.smallBar : styles.bar}
    >
      {[0, 1, 2, 3, 4].map(star => (
        <span
          key={star}
          className={styles.star}
          data-filled={star < Math.floor(rating) ? 'whole' : star < rating ? 'half' : undefined}
        >
          <CustomAssetPicture asset="ic_rating_border" size={isSmall ? 22 : 32} />
          <CustomAssetPicture asset="ic_rating" size={isSmall ? 22 : 32} className={styles.filling} />
        </span>
      ))}
    </Pressable>
  )
}
