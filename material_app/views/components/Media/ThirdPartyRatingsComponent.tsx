/*
 * Turns up to three ratings into texts in the current language and puts each beside its logo.
 * Missing values are dropped before anything is drawn, and with none left there is no element at
 * all. While loading, all three stay, with a bar for each number.
 */
import { useLanguage } from 'material_app/utils/texts.ts'
import type { RottenTomatoRate } from 'shared/models/RottenTomatoRate.ts'
import { RatingLogo } from './RatingLogo.tsx'
import styles from './ThirdPartyRatingsComponent.module.css'

interface Props {
  rottenTomatoRate?: Partial<RottenTomatoRate>
  imdbRate?: number
  isLoading?: boolean
  /** Of the logos, in pixels. */
  size?: number
}

/** What critics, audience and IMDb think of a title. What isn't known takes no place. */
export function ThirdPartyRatingsComponent({ rottenTomatoRate = {}, imdbRate, isLoading, size = 24 }: Props) {
  const language = useLanguage()
  // The share already counts to 100: 87 gives "87%". A share of 0 gives "0%" and stays, while an
  // imdbRate of 0 counts as unknown.
  const percent = (share: number | undefined) => share?.toLocaleString(language).concat(language === 'fa' ? '٪' : '%')
  const ratings = [
    { of: 'critics', value: percent(rottenTomatoRate.tomato_meter) },
    { of: 'audience', value: percent(rottenTomatoRate.audience) },
    {
      of: 'imdb',
      value: imdbRate
        ? imdbRate.toLocaleString(language, { minimumFractionDigits: 1, maximumFractionDigits: 1 })
        : undefined,
    },
  ] as const
  const shown = ratings.filter(({ value }) => value || isLoading)
  if (!shown.length) return null
  return (
    <span className={styles.ratings} style={{ gap: size }} aria-busy={isLoading}>
      {shown.map(({ of, value }) => (
        <span key={of} className={styles.rating}>
          <RatingLogo of={of} size={size} />
          {isLoading ? <span className={styles.bar} /> : value}
        </span>
      ))}
    </span>
  )
}
