import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { SectionType } from 'shared/models/Section.ts'

/** One kind of section, or the whole page. */
export type StaleSection = SectionType | 'everything'

/** Sections of the home page that say something outdated since other pages have changed it. */
export class StaleSections extends Bloc {
  private readonly sections = new Set<StaleSection>()

  get all(): readonly StaleSection[] {
    return [...this.sections]
  }

  add(section: StaleSection): void {
    this.sections.add(section)
    this.notifyChanged()
  }

  /** To be called when they are being read anew. */
  clear(): void {
    this.sections.clear()
    this.notifyChanged()
  }
}
