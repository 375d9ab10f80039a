import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { PagedList } from 'shared/blocs/bloc/PagedList.ts'
import type { Leitner } from 'shared/models/Leitner.ts'
import type { LeitnerRootSection } from 'shared/models/LeitnerRootSection.ts'
import { toLeitner } from 'shared/models/LeitnerSlider.ts'
import { locator } from '../utils/locator.ts'

/** What is due by the clock, though nothing was learned meanwhile. */
const quickSections = ['exam', 'last_activity', 'learning_stats']

/** The sections of the box tab, in the order of the backend. */
export class LeitnerRootBloc extends PagedList<LeitnerRootSection> {
  /** What the held sections were read for. */
  private known = stateNow()

  constructor() {
    super(({ page }) => Bloc.mainDataManager.getLeitnerRoot(page), {
      keyOf: ({ type, title }) => `${type} ${title}`,
      learn: (sections, askedAt) => locator().boxes.learnFrom(sections.flatMap(boxesIn), askedAt),
    })
    void this.begin()
  }

  /** To be called each time the page shows, and when language or learning have changed under it. */
  async update(): Promise<void> {
    if (!this.items.length) return
    if (this.known === stateNow()) await this.refreshQuickSections()
    else await this.refresh()
  }

  override async refresh(how?: { quiet?: boolean }) {
    const state = stateNow()
    const trouble = await super.refresh(how)
    if (!trouble) this.known = state
    return trouble
  }

  private async refreshQuickSections(): Promise<void> {
    const outcome = await this.read('quick', Bloc.mainDataManager.getLeitnerRoot(1, quickSections), { quiet: true })
    if (outcome.kind !== 'done') return
    const read = new Map(outcome.data?.result?.map(section => [section.type, section]))
    this.replace(this.items.map(section => read.get(section.type) ?? section))
  }
}

const stateNow = () => `${locator().settings.locale} ${locator().learningChanges.taken}`

function boxesIn({ type, items }: LeitnerRootSection): readonly Leitner[] {
  if (!items) return []
  if (type === 'leitners' || type === 'leitner_last_activity') return items
  if (type === 'leitner_bank') return items.map(toLeitner)
  if (type === 'my_leitner') return items.leitners.map(toLeitner)
  return type === 'all_words' ? items.flatMap(boxesIn) : []
}
