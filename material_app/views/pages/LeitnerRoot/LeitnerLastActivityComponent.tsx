/*
 * Hands the section's boxes to BoxPager, along with a label and the event to report.
 */
import { useText } from 'material_app/utils/texts.ts'
import BoxPager from '../../components/Leitner/BoxPager.tsx'
import type { SectionOf } from './LeitnerSliderSectionComponent.tsx'

/** The boxes that the user opened last. */
export function LeitnerLastActivityComponent({ section }: { section: SectionOf<'leitner_last_activity'> }) {
  const text = useText()
  // An empty title counts as none, so the general text takes its place too.
  const label = section.title || text('recent_leitners')
  return <BoxPager boxes={section.items} label={label} analyticsEvent="LeitnerLastActivityItemPressed" />
}
