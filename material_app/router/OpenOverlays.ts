interface OpenOverlay {
  result: unknown
  /** Closed, but something still lies over it. */
  isFinished: boolean
  /** The result when its tab comes back without it. */
  readonly dropped: unknown
  readonly closed: (result: unknown) => void
}

/** An overlay that belongs to a page which is not on the screen. */
interface LateOverlay {
  readonly id: string
  readonly pageId: string
  open(): void
  giveUp(result?: unknown): void
}

/** The sheets, dialogs and the like that lie over pages, and who waits for their results. */
export class OpenOverlays {
  private readonly overlays = new Map<string, OpenOverlay>()
  private late: readonly LateOverlay[] = []

  add(id: string, dropped: unknown, closed: (result: unknown) => void): void {
    this.overlays.set(id, { result: undefined, isFinished: false, dropped, closed })
  }

  /** It opens when its page is seen. */
  addLate(overlay: LateOverlay): void {
    this.late = [...this.late, overlay]
  }

  /** A press outside may still follow the answer: the first one counts. */
  finish(id: string, result: unknown): void {
    const waiting = this.late.find(overlay => overlay.id === id)
    // It is over before anybody has seen it.
    this.late = this.late.filter(overlay => overlay !== waiting)
    waiting?.giveUp(result)
    const overlay = this.overlays.get(id)
    if (!overlay || overlay.isFinished) return
    overlay.result = result
    overlay.isFinished = true
  }

  /** It is over, or its content is gone after a reload or a step forward. */
  isOver(id: string): boolean {
    return this.overlays.get(id)?.isFinished ?? true
  }

  /** This page is seen now. What belongs to a page that was left comes to nothing. */
  openLate(seenId: string, isOpen: (pageId: string) => boolean): void {
    const { late } = this
    this.late = late.filter(({ pageId }) => pageId !== seenId && isOpen(pageId))
    for (const overlay of late) {
      if (overlay.pageId === seenId) overlay.open()
      else if (!isOpen(overlay.pageId)) overlay.giveUp()
    }
  }

  /** Hands over the results of all but these. */
  leaveOthers(kept: readonly string[], isOtherTab: boolean): void {
    for (const [id, overlay] of this.overlays) {
      if (kept.includes(id)) continue
      this.overlays.delete(id)
      overlay.closed(isOtherTab && !overlay.isFinished ? overlay.dropped : overlay.result)
    }
  }
}
