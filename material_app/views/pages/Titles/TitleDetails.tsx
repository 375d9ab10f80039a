/*
 * Lists the facts about a film or a series, then its cast, then whatever children the page adds.
 * The same list of facts serves for waiting and for showing: without a title it gives skeleton
 * tiles, and with one it is filtered down to the facts that have a value. The cast follows the
 * same switch, as undefined items mean that they are still to come.
 */
import { type TextKey, useLanguage, useText } from 'material_app/utils/texts.ts'
import type { ReactNode } from 'react'
import type { Movie } from 'shared/models/Movie.ts'
import type { Series } from 'shared/models/Series.ts'
import { listed } from 'shared/utils/texts.ts'
import { MediaCard } from '../../components/Media/MediaCard.tsx'
import { MediaRow } from '../../components/Media/MediaRow.tsx'
import { DescriptionTile } from './DescriptionTile.tsx'
import styles from './TitleDetails.module.css'

interface Props {
  /** Absent while it is still to come. */
  title: Movie | Series | undefined
  description: string | undefined
  genres: readonly string[]
  children?: ReactNode
}

/** What a film or a series is about, and who made it. What isn't known takes no place. */
export function TitleDetails({ title, description, genres, children }: Props) {
  const text = useText()
  const language = useLanguage()
  // The order counts: while waiting, the first four are shown as skeletons. The writer stands last
  // because films have none here, so it gets no skeleton that might vanish again.
  const facts: readonly (readonly [TextKey, string | undefined])[] = [
    ['story_summary', description],
    ['studio', title?.studio?.title],
    ['director', title?.director?.name],
    ['genres', listed(genres, language)],
    ['writer', title?.kind === 'series' ? title.writer?.name : undefined],
  ]
  // Values of blanks alone are dropped like missing ones. With a studio and genres but no
  // description or director, a film shows two tiles.
  const shown = title ? facts.filter(([, value]) => value?.trim()) : facts.slice(0, 4)
  // Gives the actors the shape of media, so that the common card can draw them. A title without
  // actors leads to an empty row, not to a waiting one.
  const cast = title?.actors?.map(({ name, role, photos }) => ({ media: { title: name, photos }, role }))
  return (
    <div className={styles.details}>
      {shown.map(([key, value = '']) => (
        <div key={key} className={styles.fact}>
          <DescriptionTile
            title={text(key)}
            value={value}
            isLoading={!title}
            skeletonLines={key === 'story_summary' ? 4 : 1}
          />
        </div>
      ))}
      <MediaRow title={`${text('top_cast')}:`} items={title ? (cast ?? []) : undefined}>
        {actor => <MediaCard media={actor?.media} look="round" lines={[actor?.role]} href={null} />}
      </MediaRow>
      {children && <div className={styles.fact}>{children}</div>}
    </div>
  )
}
