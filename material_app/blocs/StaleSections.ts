import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { SectionType } from 'shared/models/Section.ts'

/** Sections of the home page that say something outdated since other pages have changed it. */
export class StaleSections extends Bloc {
  private readonly sections = new Set<SectionType>()

  get all(): readonly SectionType[] {
    return [...this.sections]
  }

  add(section: SectionType): void {
    this.sections.add(section)
    this.notifyChanged()
  }

  /** They are read anew. */
  clear(): void {
    this.sections.clear()
    this.notifyChanged()
  }
}
