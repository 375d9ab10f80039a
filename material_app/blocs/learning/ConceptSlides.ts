/*
 * Provides concept slides either from a list handed in or from the backend's root sections, which
 * it then loads on construction. Readers use one getter for both cases.
 */
import { Answer } from 'shared/blocs/bloc/Answer.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { ConceptItem, LeitnerRootSection } from 'shared/models/LeitnerRootSection.ts'
import type { PageAbleContent } from 'shared/models/PageAbleContent.ts'

type Sections = PageAbleContent<LeitnerRootSection>

/**
 * Undefined sections stay undefined, so waiting differs from an answer without slides, which gives
 * an empty list.
 */
const slidesIn = (sections: Sections | undefined): readonly ConceptItem[] | undefined =>
  sections &&
  (sections.result ?? []).flatMap(section => (section.type === 'leitner_concept' ? (section.items ?? []) : []))

/** The slides that explain how the boxes work. The box tab hands over its own. */
export class ConceptSlides extends Answer<Sections> {
  private readonly given: readonly ConceptItem[] | undefined

  constructor(given: readonly ConceptItem[] | undefined) {
    super(() => Bloc.mainDataManager.getLeitnerRoot(1, ['leitner_concept']))
    this.given = given
    // Even an empty given list prevents the request.
    if (!given) void this.load()
  }

  get slides(): readonly ConceptItem[] | undefined {
    return this.given ?? slidesIn(this.data)
  }
}
