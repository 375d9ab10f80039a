import { logger } from '../utils/logger.ts'

/** Only some browsers can lock it. */
interface LockableOrientation {
  lock?(orientation: 'landscape'): Promise<void>
}

/** The browser takes its time to enter, and the viewer may have left by then. */
let isWanted = false

/**
 * The whole document in full screen: an element alone would hide the sheets, which stand beside it. Phones without full
 * screen refuse quietly, and the caller fills the window instead.
 */
export const fullScreen = {
  get isAvailable(): boolean {
    return Boolean(document.fullscreenEnabled)
  },

  enter(): void {
    isWanted = true
    document.documentElement
      .requestFullscreen?.({ navigationUI: 'hide' })
      .then(() =>
        isWanted ? (screen.orientation as LockableOrientation).lock?.('landscape') : document.exitFullscreen(),
      )
      .catch(error => logger.info(`The browser keeps its own way: ${error}`))
  },

  leave(): void {
    isWanted = false
    if (document.fullscreenElement) document.exitFullscreen().catch(() => undefined)
  },

  /** Hears when the browser itself enters or leaves it, by Escape for example. */
  follow(listener: (isOn: boolean) => void): () => void {
    const tell = () => listener(document.fullscreenElement !== null)
    document.addEventListener('fullscreenchange', tell)
    return () => document.removeEventListener('fullscreenchange', tell)
  },
}
