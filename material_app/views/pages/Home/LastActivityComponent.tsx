/*
 * Pages through the recent items that can be gone on with, one card each. While there is no data
 * the items stay undefined, and a place without an item is drawn as an empty wide picture.
 */
import { useScreen } from 'material_app/utils/responsive.ts'
import type { LastActivityItem } from 'shared/models/LastActivityItem.ts'
import { MediaPicture } from '../../components/Media/MediaPicture.tsx'
import { Pager } from '../../components/Media/Pager.tsx'
import { LastActivityCard } from './LastActivityCard.tsx'
import { playable } from './playable.ts'
import type { SectionProps } from './SectionProps.ts'
import styles from './sections.module.css'

/**
 * The type is part of the key because a film and a box may share an id: movie:4 and leitner:4.
 */
const keyOf = ({ id, type }: LastActivityItem) => `${type}:${id}`

/** What the user watched or learned last, to go on with. */
export function LastActivityComponent({ data, title, events }: SectionProps<'last_activity'>) {
  const isPhone = useScreen().kind === 'mobile'
  // Filtered before it is cut, so what can't be played takes no place: of 12 items with 4
  // unplayable, a phone shows 5 and a wider screen 8.
  const items = data && playable(data).slice(0, isPhone ? 5 : 9)
  return (
    <div className={styles.covers}>
      {/* With something new in front it begins there. */}
      <Pager key={items?.[0] && keyOf(items[0])} items={items} label={title} hasDots>
        {item => (
          <div className={styles.cover}>
            {item ? <LastActivityCard item={item} events={events} /> : <MediaPicture media={undefined} look="wide" />}
          </div>
        )}
      </Pager>
    </div>
  )
}
