/*
 * Shows a ring of picks over a backdrop taken from the current one. The pager reports each change
 * through `setCurrent`, and the new index picks the photo for the next render. Until the data
 * comes there is no backdrop address, and the pager gets no items.
 */
import { useScreen } from 'material_app/utils/responsive.ts'
import { counted, useText } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import { photoUrlForRatio } from 'shared/models/Photo.ts'
import { MediaCard } from '../../components/Media/MediaCard.tsx'
import { Pager } from '../../components/Media/Pager.tsx'
import { NetworkPicture } from '../../components/Pictures/NetworkPicture.tsx'
import type { SectionProps } from './SectionProps.ts'
import styles from './WatchTodayComponent.module.css'

/**
 * The cut starts at the first pick, so an index from the pager, 0 to 8, means the same pick in the
 * uncut `data` that the backdrop is read from.
 */
const most = 9

/** A few picks for today, before the picture of the one in the middle. */
export function WatchTodayComponent({ data, title, events }: SectionProps<'watch_today'>) {
  const text = useText()
  const { kind } = useScreen()
  const [current, setCurrent] = useState(0)
  const backdrop = photoUrlForRatio(data?.[current]?.photos, 'horizontal', kind)
  // The address is the key of the backdrop, so another picture mounts a new element in place of
  // changing the old one. Two picks with the same address keep the element.
  return (
    <div className={styles.panel}>
      <div key={backdrop} className={styles.backdrop}>
        <NetworkPicture url={backdrop} />
      </div>
      <p className={styles.description}>{text('watch_today_description')}</p>
      <Pager
        items={data?.slice(0, most)}
        label={title}
        share={0.34}
        isRing
        hasDots
        movesOnAfter={7}
        effect="shrink"
        onChange={setCurrent}
      >
        {(pick, isCurrent) => (
          <MediaCard
            media={pick}
            width="100%"
            isCentered
            isDimmed={!isCurrent}
            badge={pick?.type === 'series' && counted(text, 'x_seasons', pick.seasons_count)}
            analyticsEvent="HomeWatchTodayItemPressed"
            onPress={() => pick && events.press(pick)}
          />
        )}
      </Pager>
    </div>
  )
}
