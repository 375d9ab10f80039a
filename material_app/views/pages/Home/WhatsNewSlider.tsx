/*
 * Draws a heading and a `SelectionRow` for each group with something to show. The row follows its
 * own scrolling and tells each card whether it is selected or near, so no selection is kept here.
 */
import { HomeSubsectionTitleHeader } from '../../components/Media/HomeSubsectionTitleHeader.tsx'
import type { SectionProps } from './SectionProps.ts'
import { shownGroups, useFullList } from './SectionRow.tsx'
import { SelectionRow } from './SelectionRow.tsx'
import styles from './sections.module.css'
import { WhatsNewSliderItem } from './WhatsNewSliderItem.tsx'

/** The latest of each kind. The card at the start of its row tells more. */
export function WhatsNewSlider({ data, events }: SectionProps<'whats_new'>) {
  // Called once for the whole section, as a hook may not be called in the loop below; each loaded
  // group then gets its link from `fullList`.
  const fullList = useFullList('whats_new', events)
  return shownGroups(data).map((group, row) => (
    <div key={group?.name ?? row} className={styles.row}>
      <div className={styles.inset}>
        <HomeSubsectionTitleHeader title={group?.title} isLoading={!group} {...(group && fullList(group))} />
      </div>
      <SelectionRow items={group?.items}>
        {(media, isSelected, isNear) => (
          <WhatsNewSliderItem
            media={media}
            lines={group?.name === 'only_in_tavik' ? 'ownVideo' : 'summary'}
            isSelected={isSelected}
            isNear={isNear}
            analyticsEvent="WhatsNewSliderItemPressed"
            onPress={() => media && events.press(media)}
          />
        )}
      </SelectionRow>
    </div>
  ))
}
