/*
 * Draws rows of title cards under their headings, or a single line of text when there is nothing
 * to show.
 */
import { useText } from 'material_app/utils/texts.ts'
import type { Movie } from 'shared/models/Movie.ts'
import type { Series } from 'shared/models/Series.ts'
import { MediaCard } from '../../components/Media/MediaCard.tsx'
import { MediaRow } from '../../components/Media/MediaRow.tsx'
import styles from './TitleDetails.module.css'

interface Props {
  /** Titles by the heading over them; absent while they are still to come. */
  rows: readonly (readonly [heading: string, titles: readonly (Movie | Series)[] | undefined])[]
}

export function SimilarTitles({ rows }: Props) {
  const text = useText()
  // An absent row has no length of 0, so the text waits for the last one: `[]` and `undefined`
  // still draw rows, `[]` and `[]` give the text.
  if (rows.every(([, titles]) => titles?.length === 0)) {
    return <p className={styles.fact}>{text('no_similar_titles')}</p>
  }
  // The heading is the key of its row, so two rows must not share one.
  return (
    <div className={styles.details}>
      {rows.map(([heading, titles]) => (
        <MediaRow key={heading} title={heading} items={titles}>
          {title => <MediaCard media={title} lines="similar" showsProgress={false} />}
        </MediaRow>
      ))}
    </div>
  )
}
