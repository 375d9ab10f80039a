import { type TextKey, useText } from 'material_app/utils/texts.ts'
import { type ComponentType, memo } from 'react'
import type { LeitnerRootSection, LeitnerRootType } from 'shared/models/LeitnerRootSection.ts'
import { SectionFrame } from '../../components/Media/SectionFrame.tsx'
import { BreakBoundary } from '../../components/Pages/BreakBoundary.tsx'
import { DailyCheckInComponent } from './DailyCheckInComponent.tsx'
import { HowToStartLeitnerComponent } from './HowToStartLeitnerComponent.tsx'
import { LearningLeitnerComponent } from './LearningLeitnerComponent.tsx'
import { LeitnerCardComponent } from './LeitnerCardComponent.tsx'
import { LeitnerLastActivityComponent } from './LeitnerLastActivityComponent.tsx'
import { LeitnerRootWordStateComponent } from './LeitnerRootWordStateComponent.tsx'
import { LeitnerStartLearningCardComponent } from './LeitnerStartLearningCardComponent.tsx'
import { LeitnerTiltSlider } from './LeitnerTiltSlider.tsx'
import { MyLeitnerSliderComponent } from './MyLeitnerSliderComponent.tsx'
import { LeitnerConcept, MyLeitnerComponent } from './PromoCard.tsx'
import styles from './sections.module.css'
import { LeitnerBankButton, TimeToReviewButton } from './TimeToReviewButton.tsx'
import { VocabWithTitleComponent } from './VocabWithTitleComponent.tsx'

export type SectionOf<Type extends LeitnerRootType> = Extract<LeitnerRootSection, { readonly type: Type }>

interface View<Type extends LeitnerRootType> {
  readonly View: ComponentType<{ section: SectionOf<Type> }>
  /** The heading where the backend sends none. */
  readonly title?: TextKey
  /** It draws its title itself. */
  readonly hasOwnTitle?: boolean
  /** A heading above the one that the view draws. */
  readonly heading?: TextKey
  /** A rule parts it from what follows. */
  readonly endsPart?: boolean
  /** There is something to show without any items. */
  readonly needsNoItems?: boolean
}

const views: { readonly [Type in LeitnerRootType]?: View<Type> } = {
  exam: { View: LeitnerStartLearningCardComponent, needsNoItems: true, endsPart: true },
  learning_stats: {
    View: LeitnerRootWordStateComponent,
    title: 'total_learning_progress',
    needsNoItems: true,
    endsPart: true,
  },
  leitner_last_activity: { View: LeitnerLastActivityComponent, title: 'recent_leitners', endsPart: true },
  review_time: { View: TimeToReviewButton, hasOwnTitle: true },
  daily_check_in: { View: DailyCheckInComponent, hasOwnTitle: true, needsNoItems: true },
  my_leitner: { View: MyLeitnerSliderComponent, hasOwnTitle: true },
  leitner_bank: { View: LeitnerTiltSlider, hasOwnTitle: true, heading: 'all_words' },
  leitner_bank_button: { View: LeitnerBankButton, hasOwnTitle: true, needsNoItems: true },
  how_to_start: { View: HowToStartLeitnerComponent },
  start_learning: { View: LearningLeitnerComponent, hasOwnTitle: true },
  leitner_concept: { View: LeitnerConcept },
  my_leitners: { View: MyLeitnerComponent, needsNoItems: true },
  leitners: { View: LeitnerCardComponent, hasOwnTitle: true },
  knowledge_map: { View: VocabWithTitleComponent },
}

/** Whether the view has nothing to show of this section. */
function isEmpty({ type, items }: LeitnerRootSection): boolean {
  if (type === 'review_time') return false
  // A single box is no choice.
  if (type === 'my_leitner') return (items?.leitners.length ?? 0) < 2
  if (type === 'knowledge_map') return !items?.vocab_count
  return items ? Array.isArray(items) && !items.length : !(type && views[type]?.needsNoItems)
}

/**
 * A section inside another one shows like all others, unless the page has one of its kind already. Of the outer one a
 * rule is left, below them.
 */
export function sectionsIn(section: LeitnerRootSection, page: readonly LeitnerRootSection[]) {
  if (section.type !== 'all_words') return [section]
  const inner = section.items?.filter(inner => !isEmpty(inner) && !page.some(({ type }) => type === inner.type)) ?? []
  return inner.length ? [...inner, section] : []
}

/** A section of the box tab, if there is a view for it and something to show. */
export const LeitnerSliderSectionComponent = memo(function LeitnerSliderSectionComponent({
  section,
}: {
  section: LeitnerRootSection
}) {
  const text = useText()
  if (section.type === 'all_words') return <hr className={styles.rule} />
  // The compiler can't see that a view in the table takes sections of its own type.
  const known = section.type && (views[section.type] as View<never> | undefined)
  if (!known || isEmpty(section)) return null
  const { View, hasOwnTitle, heading, endsPart } = known
  const title = hasOwnTitle ? heading && text(heading) : section.title || (known.title && text(known.title))
  return (
    <BreakBoundary>
      <SectionFrame title={title}>
        <View section={section as never} />
      </SectionFrame>
      {endsPart && <hr className={styles.rule} />}
    </BreakBoundary>
  )
})
