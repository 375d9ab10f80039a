import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { PagedList } from 'shared/blocs/bloc/PagedList.ts'
import { homeSectionKey, type Section, type SectionType } from 'shared/models/Section.ts'
import { pause } from 'shared/utils/pause.ts'
import { PostHogAnalyticsEventRepository } from '../../repositories/PostHogAnalyticsEventRepository.ts'
import { locator } from '../../start/locator.ts'
import { noteSections } from './noteSections.ts'
import type { StaleSection } from './StaleSections.ts'

/** In milliseconds. */
const patienceWithBoot = 5000

/** The sections of the home page, in the order of the backend. */
export class HomeBloc extends PagedList<Section> {
  /** Sections that could not be read anew: it is tried again. */
  private readonly outdated = new Set<StaleSection>()
  /** The language in which the sections were read. */
  private language = locator().settings.locale
  /** A newer refresh takes the place of an older one. */
  private refreshes = 0
  /** Sections that came alone since the last refresh began: it may bring them as they were before. */
  private readonly cameAlone = new Set<SectionType>()

  constructor() {
    super(({ page }) => Bloc.mainDataManager.getHomeSections(page), {
      keyOf: homeSectionKey,
      onAnswer: noteSections,
    })
    locator().staleSections.clear()
    void this.during('loading', this.fetchHomeSections())
  }

  /** Follows what other pages change while this one is on the screen. Ends with the returned function. */
  show(): () => void {
    if (!this.items.length) {
      // An empty answer may have been a mistake.
      if (this.isComplete) void this.refreshHomeSections({ quiet: true })
      return () => undefined
    }
    const { settings, staleSections } = locator()
    for (const section of this.outdated) staleSections.add(section)
    this.outdated.clear()
    if (settings.locale !== this.language) staleSections.add('everything')
    this.askForSubscriptions()
    this.reloadStale()
    return staleSections.subscribe(this.reloadStale)
  }

  /** Reads again all pages that the reader has come past, and swaps them in one step: the reader keeps their place. */
  async refreshHomeSections({ quiet = false } = {}): Promise<void> {
    const { settings, staleSections } = locator()
    const language = settings.locale
    const turn = ++this.refreshes
    const stale = [...staleSections.all, ...this.outdated]
    staleSections.clear()
    this.outdated.clear()
    this.cameAlone.clear()
    if ((await this.refresh({ quiet })) || turn !== this.refreshes) {
      for (const section of stale) this.outdated.add(section)
      return
    }
    this.language = language
    for (const section of this.cameAlone) staleSections.add(section)
    // The user may have chosen another one meanwhile, or gone back to it.
    if (settings.locale !== language) staleSections.add('everything')
    this.askForSubscriptions()
  }

  override async loadNext(): Promise<void> {
    if (this.isComplete) return
    if (this.items.length && !this.loading) PostHogAnalyticsEventRepository.logEvent('HomeScrolled')
    await super.loadNext()
    if (this.isComplete) this.askForSubscriptions()
  }

  /** A link may have laid this page over another one like it, which has missed what was read and seen here. */
  override dispose(): void {
    super.dispose()
    locator().staleSections.add('everything')
  }

  /** The backend's first answer says which of its addresses serves this user. */
  private async fetchHomeSections(): Promise<void> {
    await Promise.race([locator().connection.waitForFirstBoot(), pause(patienceWithBoot)])
    if (this.disposed) return
    // That first answer may have brought another language.
    this.language = locator().settings.locale
    await this.begin()
  }

  /** Some backends leave out the subscriptions, unless they are asked for nothing else. */
  private askForSubscriptions(): void {
    const { staleSections, user } = locator()
    const isMissing = this.isComplete && !this.items.some(({ type }) => type === 'subscribed_content')
    if (isMissing && user.token) staleSections.add('subscribed_content')
  }

  private readonly reloadStale = (): void => {
    const { staleSections } = locator()
    const stale = staleSections.all
    if (!stale.length) return
    if (stale.includes('everything')) return void this.refreshHomeSections({ quiet: true })
    staleSections.clear()
    for (const section of stale) if (section !== 'everything') void this.loadHomeSection(section)
  }

  /** Puts a new one into the place of a section. */
  private async loadHomeSection(type: SectionType): Promise<void> {
    const outcome = await this.read(type, Bloc.mainDataManager.getHomeSections(1, [type]), { quiet: true })
    if (outcome.kind === 'failed' || outcome.kind === 'refused') this.outdated.add(type)
    if (outcome.kind !== 'done') return
    this.cameAlone.add(type)
    // Without the section in the answer, there is none any more.
    const read = (outcome.data?.result ?? []).filter(section => section.type === type).slice(0, 1)
    noteSections(read, outcome.askedAt)
    const isHeld = this.items.some(section => section.type === type)
    if (isHeld) return this.replace(this.items.flatMap(section => (section.type === type ? read : section)))
    // It must not stand at the end, and comes with the page that holds its place.
    if (type === 'affiliate_marketing' && !this.isComplete) return
    this.replace([...this.items, ...read])
    // It may have its place on a page still to come, which must not begin too late.
    this.moveUp(read.length)
  }
}
