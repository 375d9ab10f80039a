import type { PageRef } from './entries.ts'

interface ShownPage {
  readonly ref: PageRef
  result: unknown
  /** It leaves as soon as nothing lies over it. */
  isFinished: boolean
  readonly left: (result: unknown) => void
  readonly disposals: (() => void)[]
}

/** The pages that have been on the screen and are still open, and who waits for what they leave behind. */
export class ShownPages {
  private readonly pages = new Map<string, ShownPage>()
  /** The openers of pages that have not been shown yet. */
  private readonly openers = new Map<string, (result: unknown) => void>()

  /** In their order of opening. */
  get refs(): readonly PageRef[] {
    return [...this.pages.values()].map(page => page.ref)
  }

  has(id: string): boolean {
    return this.pages.has(id)
  }

  /** `left` hears what the page leaves behind, once it has been shown and left. */
  expect(id: string, left: (result: unknown) => void): void {
    this.openers.set(id, left)
  }

  /** An expected page does not open after all. */
  giveUp(id: string): void {
    this.openers.get(id)?.(undefined)
    this.openers.delete(id)
  }

  show(ref: PageRef): void {
    if (this.pages.has(ref.id)) return
    const left = this.openers.get(ref.id) ?? (() => undefined)
    this.openers.delete(ref.id)
    this.pages.set(ref.id, { ref, result: undefined, isFinished: false, left, disposals: [] })
  }

  setResult(id: string, result: unknown): void {
    const page = this.pages.get(id)
    if (page) page.result = result
  }

  onLeave(id: string, dispose: () => void): void {
    this.pages.get(id)?.disposals.push(dispose)
  }

  setFinished(id: string, isFinished: boolean): void {
    const page = this.pages.get(id)
    if (page) page.isFinished = isFinished
  }

  isFinished(id: string): boolean {
    return this.pages.get(id)?.isFinished ?? false
  }

  /** Hands over the results of all but these. */
  leaveOthers(kept: readonly PageRef[]): void {
    for (const [id, page] of this.pages) {
      if (kept.some(ref => ref.id === id)) continue
      this.pages.delete(id)
      page.left(page.result)
      for (const dispose of page.disposals) dispose()
    }
  }
}
