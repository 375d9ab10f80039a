/*
 * Draws the ratings of a media in one of two forms: those of several sources below the texts, or
 * the critics' percentage alone beside them. It draws nothing while the media is still to come.
 */
import { mediaOf, type ShownMedia } from 'material_app/models/ShownMedia.ts'
import { useText } from 'material_app/utils/texts.ts'
import styles from './MediaRatings.module.css'
import { RatingLogo } from './RatingLogo.tsx'
import { ThirdPartyRatingsComponent } from './ThirdPartyRatingsComponent.tsx'

interface Props {
  media: ShownMedia | undefined
  /** Below the texts of a card, or that of the critics alone beside them. */
  at: 'below' | 'beside'
}

export function MediaRatings({ media, at }: Props) {
  const text = useText()
  const shown = media && mediaOf(media)
  // The key may be there without a value, which is why the next line falls back to an empty
  // object.
  if (!shown || !('rotten_tomato_rate' in shown)) return null
  const { tomato_meter } = shown.rotten_tomato_rate ?? {}
  if (at === 'below') {
    return (
      <span className={styles.below}>
        <ThirdPartyRatingsComponent
          rottenTomatoRate={{ tomato_meter: tomato_meter || undefined }}
          imdbRate={shown.imdb_rate}
          size={16}
        />
      </span>
    )
  }
  // A meter of 0 passes this check and shows as a percentage.
  if (tomato_meter === undefined) return null
  return (
    <span className={styles.beside}>
      <RatingLogo of="critics" size={24} />
      {text('percent', { percent: tomato_meter })}
    </span>
  )
}
