/*
 * Shows the ready-made boxes in a row, each in a pocket with a link and its number of categories.
 * The number of boxes goes to useTilted, and the places that come back mark the pockets that lean.
 * This needs a TiltOnScroll further up; without one no pocket leans.
 */
import { boxesLink } from 'material_app/router/openPages.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { counted, useText } from 'material_app/utils/texts.ts'
import { LeitnerItem } from '../../components/Leitner/LeitnerItem.tsx'
import { useSliderBoxes } from '../../components/Leitner/useBoxes.ts'
import { MediaRow } from '../../components/Media/MediaRow.tsx'
import type { SectionOf } from './LeitnerSliderSectionComponent.tsx'
import styles from './sections.module.css'
import { useTilted } from './tilt.tsx'

/** The ready-made boxes, each in its pocket. */
export function LeitnerTiltSlider({ section: { title, items } }: { section: SectionOf<'leitner_bank'> }) {
  const text = useText()
  const { address } = usePage()
  const boxes = useSliderBoxes(items, 'admin')
  // At most three places, picked at random once for each tilt and then kept across renders. With
  // two boxes, both lean.
  const tilted = useTilted(boxes.length, 3)
  return (
    <MediaRow title={title || text('leitner_bank')} {...boxesLink(address, 'admin')} items={boxes} gap={16}>
      {(box, place) =>
        box && (
          <div className={styles.pocket} data-tilted={tilted.has(place) || undefined}>
            <LeitnerItem
              leitner={box}
              look="pocket"
              hasLink
              note={counted(text, 'x_categories', box.categories_count || undefined)}
              analyticsEvent="LeitnerRootLeitnerBankItemPressed"
            />
          </div>
        )
      }
    </MediaRow>
  )
}
