/*
 * Shows boxes one by one in a pager, each as an item with its actions and progress, or a skeleton
 * where there is no box to draw yet. The boxes passed in are a selection, and the shared boxes
 * bloc decides which of them still show. Taps and player presses go back to the caller together
 * with their box.
 */
import { locator } from 'material_app/start/locator.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Leitner } from 'shared/models/Leitner.ts'
import { Pager } from '../Media/Pager.tsx'
import { LandscapeRowSkeleton } from '../Skeletons/rowSkeletons.tsx'
import styles from './BoxPager.module.css'
import { type BoxEvent, LeitnerItem } from './LeitnerItem.tsx'
import type { PlayerPress } from './leitnerCommands.ts'

interface Props {
  /** Absent while they are still to come. */
  boxes: readonly Leitner[] | undefined
  /** What they are, for those who can't see it. */
  label: string
  onOpen?: (box: Leitner) => void
  onPlayerPress?: (action: PlayerPress, box: Leitner) => void
  analyticsEvent?: BoxEvent
}

/** One box at a time, with all that can be done with it. */
export default function BoxPager({ boxes: read, label, onOpen, onPlayerPress, analyticsEvent }: Props) {
  // A box for which the bloc has nothing drops out, even while the caller's list still holds it.
  // The lookup serves only as a test here, as LeitnerItem fetches the current state itself.
  // Undefined stays undefined and isn't turned into an empty list.
  const boxes = useBloc(locator().boxes, boxes => read?.filter(box => boxes.of(box)))
  return (
    <div className={styles.boxes}>
      <Pager items={boxes} label={label} hasDots hasArrows arrowSize={30}>
        {box => (
          <div className={styles.card}>
            {box ? (
              <LeitnerItem
                leitner={box}
                hasActions
                hasProgress
                onTap={() => onOpen?.(box)}
                onPlayerPress={action => onPlayerPress?.(action, box)}
                analyticsEvent={analyticsEvent}
              />
            ) : (
              <LandscapeRowSkeleton />
            )}
          </div>
        )}
      </Pager>
    </div>
  )
}
