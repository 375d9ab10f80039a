import { followAppLifecycle } from './appLifecycle.ts'

/** In milliseconds. */
const pause = 500

/** Writes quick changes once, after the last of them, or as the app leaves the screen: it may end there. */
export class LateSave {
  private save: (() => unknown) | undefined
  private timer: ReturnType<typeof setTimeout> | undefined
  private unfollow: (() => void) | undefined

  soon(save: () => unknown): void {
    this.drop()
    this.save = save
    this.timer = setTimeout(this.now, pause)
    this.unfollow = followAppLifecycle({ paused: this.now })
  }

  /** Writes what still waits. */
  readonly now = (): void => {
    const { save } = this
    this.drop()
    save?.()
  }

  drop(): void {
    this.save = undefined
    clearTimeout(this.timer)
    this.unfollow?.()
  }
}
