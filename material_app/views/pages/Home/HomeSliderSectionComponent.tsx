import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import { memo, Suspense } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Section, SectionType } from 'shared/models/Section.ts'
import { SectionFrame } from '../../components/Media/SectionFrame.tsx'
import { BreakBoundary } from '../../components/Pages/BreakBoundary.tsx'
import { type HomeSection, homeSections } from './homeSections.ts'
import { sectionEvents } from './sectionEvents.ts'

/** The compiler can't see that a view in the table takes the data of its own type. */
const viewOf = (type: SectionType | undefined) => type && (homeSections[type] as HomeSection<never> | undefined)

/** Whether one of these has a view and something to show in it. */
export function useHasContent(sections: readonly Section[]): boolean {
  const isFilled = ({ type, data }: Section) => data !== undefined && viewOf(type)?.isEmpty(data as never) === false
  // Some are empty or not by the user's level, or by boxes that may be deleted meanwhile.
  const areFilled = () => sections.some(isFilled)
  return [useBloc(locator().user, areFilled), useBloc(locator().boxes, areFilled)].every(Boolean)
}

interface Props {
  section: Section
  /** Its place on the page, from 1. */
  position: number
}

/** A section of the home page, if there is a view for it and something to show. */
export const HomeSliderSectionComponent = memo(function HomeSliderSectionComponent({ section, position }: Props) {
  const text = useText()
  const known = viewOf(section.type)
  const hasContent = useHasContent([section])
  if (!known || !hasContent) return null
  const { View, hasOwnTitle } = known
  const title = section.title || (known.title ? text(known.title) : '')
  const events = sectionEvents(section, position)
  return (
    <BreakBoundary>
      <SectionFrame title={hasOwnTitle ? undefined : title} onSeen={events.seen}>
        <Suspense>
          <View title={title} data={section.data as never} events={events} />
        </Suspense>
      </SectionFrame>
    </BreakBoundary>
  )
})

/** The place of a section that is still to come. */
export function SectionToCome({ type }: { type: SectionType }) {
  const View = viewOf(type)?.View
  return (
    View && (
      <SectionFrame isLoading>
        <Suspense>
          <View title="" data={undefined} events={sectionEvents({ type, title: '' }, 0)} />
        </Suspense>
      </SectionFrame>
    )
  )
}
