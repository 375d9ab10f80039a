import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { PostHogAnalyticsEventRepository } from '../../repositories/PostHogAnalyticsEventRepository.ts'
import { homeTab, leitnerTab, type Tab, tabRoots } from '../../router/entries.ts'
import type { PageStack } from '../../router/PageStack.ts'

/** As the analytics call them. */
const tabNames = ['home', 'search', 'download', 'video', 'leitner'] as const

/** A place on the screen that the hints of the first visit explain. */
export interface HelpEntry {
  /** The id of the element. */
  readonly id: string
  readonly title: string
  readonly hint: string
}

/** The selected tab, and what the hints point at. */
export class RootBloc extends Bloc {
  helpEntries: readonly HelpEntry[] = []
  /** Set by an exam while it shows its result. */
  examResultRoute = false
  private shellEntries: readonly HelpEntry[] = []
  private pageEntries: readonly HelpEntry[] = []
  private readonly stack: PageStack
  private readonly isSignedIn: () => boolean
  private shownTab: Tab | undefined
  private hasLoggedOpening = false

  constructor(stack: PageStack, isSignedIn: () => boolean) {
    super()
    this.stack = stack
    this.isSignedIn = isSignedIn
    this.shownTab = stack.entry.tab
    // Tabs also change by the browser's buttons and by links.
    stack.subscribe(() => this.logTabChange(stack.entry.tab))
  }

  selectTab(index: Tab): Promise<void> {
    return this.stack.selectTab(index, tabRoots[index])
  }

  /** The first page of a tab, whatever was open in it. */
  async openTab(index: Tab): Promise<void> {
    await this.selectTab(index)
    await this.stack.open(tabRoots[index])
  }

  /** Leaves the pages that lie over the tabs, such as tutorials, for one of them. */
  async openShellBranchOrRoute(index: Tab): Promise<void> {
    const { pages } = this.stack.entry
    const last = pages.findLastIndex(({ address }) => tabRoots.some(root => address.startsWith(root)))
    for (const _ of pages.slice(last + 1)) await this.stack.back()
    await this.selectTab(index)
  }

  /** The hints for the navigation, which come before those of the page. New ones replace the old. */
  registerShellHelpEntries(entries: readonly HelpEntry[]): void {
    this.shellEntries = entries
    this.mergeHelpEntries()
  }

  registerPageHelpEntries(entries: readonly HelpEntry[]): void {
    this.pageEntries = entries
    this.mergeHelpEntries()
  }

  setExamResultRoute(isShown: boolean): void {
    this.examResultRoute = isShown
    this.notifyChanged()
  }

  private mergeHelpEntries(): void {
    this.helpEntries = [...this.shellEntries, ...this.pageEntries]
    this.notifyChanged()
  }

  private logTabChange(tab: Tab | undefined): void {
    const before = this.shownTab
    this.shownTab = tab
    // Coming from the sign-in is no change of tab.
    if (tab === before || tab === undefined || before === undefined) return
    PostHogAnalyticsEventRepository.logBottomNavTabOpened(tabNames[tab])
    if (tab === leitnerTab) PostHogAnalyticsEventRepository.logLeitnerTabOpened()
    if (tab === homeTab && !this.hasLoggedOpening && this.isSignedIn()) {
      this.hasLoggedOpening = true
      PostHogAnalyticsEventRepository.logUserOpenedApp()
    }
  }
}
