import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { PagedList } from 'shared/blocs/bloc/PagedList.ts'
import type { Leitner } from 'shared/models/Leitner.ts'
import type { LeitnerRootSection } from 'shared/models/LeitnerRootSection.ts'
import { toLeitner } from 'shared/models/LeitnerSlider.ts'
import { locator } from '../../start/locator.ts'

/**
 * Sections that change with the time alone, as the backend is asked for them. `last_activity` means the type
 * `leitner_last_activity`, and not every backend knows it by this name.
 */
const quickSections: readonly string[] = ['exam', 'last_activity', 'learning_stats']

/** The sections of the box tab, in the order of the backend. */
export class LeitnerRootBloc extends PagedList<LeitnerRootSection> {
  /** The language and the state of learning for which the held sections were read. */
  private known = stateNow()
  /** A newer refresh takes the place of an older one. */
  private refreshes = 0

  constructor() {
    super(({ page }) => Bloc.mainDataManager.getLeitnerRoot(page), {
      keyOf: ({ type, title }) => `${type} ${title}`,
      onAnswer: (sections, askedAt) => locator().boxes.noteAnswer(sections.flatMap(boxesIn), askedAt),
    })
    void this.begin()
  }

  /** To be called each time the page shows, and when language or learning have changed under it. */
  async update(): Promise<void> {
    if (!this.items.length) {
      // An empty answer may have been a mistake.
      if (this.isComplete) await this.refresh()
      return
    }
    if (this.known === stateNow()) await this.refreshQuickSections()
    else await this.refresh()
  }

  override async refresh(how?: { quiet?: boolean }) {
    const state = stateNow()
    const turn = ++this.refreshes
    const trouble = await super.refresh(how)
    if (!trouble && turn === this.refreshes) this.known = state
    return trouble
  }

  private async refreshQuickSections(): Promise<void> {
    const question = Bloc.mainDataManager.getLeitnerRoot(1, quickSections)
    const outcome = await this.read('quick', question, { quiet: true })
    if (outcome.kind !== 'done' || !outcome.data?.result?.length) return
    locator().boxes.noteAnswer(outcome.data.result.flatMap(boxesIn), outcome.askedAt)
    const read = new Map(outcome.data.result.map(section => [section.type, section]))
    // One that was asked for by its type, and that the answer lacks, has nothing to show any more.
    const left = this.items.filter(({ type }) => read.has(type) || !(type && quickSections.includes(type)))
    const held = left.map(section => read.get(section.type) ?? section)
    this.replace([...new Set([...held, ...read.values()])])
    // New ones may have their places on pages still to come, which must not begin too late.
    this.moveUp(this.items.length - held.length)
  }
}

const stateNow = () => `${locator().settings.locale} ${locator().learningChanges.taken}`

function boxesIn({ type, items }: LeitnerRootSection): readonly Leitner[] {
  if (!items) return []
  if (type === 'leitners' || type === 'leitner_last_activity') return items
  if (type === 'leitner_bank') return items.map(box => toLeitner(box, 'admin'))
  if (type === 'my_leitner') return items.leitners.map(box => toLeitner(box, 'user'))
  return type === 'all_words' ? items.flatMap(boxesIn) : []
}
