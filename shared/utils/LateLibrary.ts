import { logger } from './logger.ts'

/** How many calls wait for a library that is still on its way. */
const patience = 50

/**
 * The library of an outside service. It is loaded after the first screen; what is asked of it before waits. Whatever
 * fails in it is a line in the log and never trouble for the app.
 */
export class LateLibrary<T> {
  private readonly name: string
  private library: T | undefined
  private waiting: ((library: T) => void)[] | undefined = []

  constructor(name: string) {
    this.name = name
  }

  async load(loading: Promise<T>): Promise<void> {
    try {
      this.library = await loading
    } catch (error) {
      logger.warning(`${this.name} could not be loaded:`, error)
    }
    const waiting = this.waiting ?? []
    this.waiting = undefined
    for (const action of waiting) this.use(action)
  }

  use(action: (library: T) => void): void {
    if (!this.library) {
      if (this.waiting && this.waiting.length < patience) this.waiting.push(action)
      return
    }
    try {
      action(this.library)
    } catch (error) {
      logger.warning(`${this.name} failed:`, error)
    }
  }
}
