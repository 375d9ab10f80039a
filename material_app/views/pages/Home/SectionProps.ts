import type { SectionData, SectionType } from 'shared/models/Section.ts'
import type { SectionEvents } from './sectionEvents.ts'

/** What the view of a section is given. */
export interface SectionProps<Type extends SectionType> {
  title: string
  /** Absent while they are still to come: the view draws the places of what will be there. */
  data: SectionData<Type> | undefined
  events: SectionEvents
}
