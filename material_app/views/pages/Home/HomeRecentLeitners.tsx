import { lazy, Suspense } from 'react'
import type { Leitner } from 'shared/models/Leitner.ts'
import type { SectionEvents } from './sectionEvents.ts'
import styles from './sections.module.css'

/** Comes late: all that can be done with a box is more than home itself needs to begin. */
const BoxPager = lazy(() => import('../../components/Leitner/BoxPager.tsx'))

export interface RecentLeitnersProps {
  title: string
  data: readonly Leitner[] | undefined
  events: SectionEvents
  /** The statistics also hear when a box goes into the player, or out of it. */
  countsPlayer?: boolean
}

/** The boxes that the user opened last. */
export function HomeRecentLeitners({ data, title, events, countsPlayer }: RecentLeitnersProps) {
  const open = ({ id, type, name }: Leitner) =>
    events.interact('open', 'item', { item_id: String(id ?? 0), item_type: type, item_title: name })
  const pressPlayer = (action: string, { id, name }: Leitner) =>
    events.interact(action, 'item', { item_id: String(id ?? 0), item_title: name })
  return (
    <Suspense fallback={<div className={styles.boxes} />}>
      <BoxPager
        boxes={data}
        label={title}
        onOpen={open}
        onPlayerPress={countsPlayer ? pressPlayer : undefined}
        analyticsEvent={countsPlayer ? undefined : 'HomeLastActivityItemPressed'}
      />
    </Suspense>
  )
}
