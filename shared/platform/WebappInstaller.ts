/** Only Chromium hands its question to the page; on other browsers the user installs the app by hand. */
interface BeforeInstallPromptEvent extends Event {
  prompt(): Promise<unknown>
}

let question: BeforeInstallPromptEvent | undefined
const listeners = new Set<() => void>()

function hold(next: BeforeInstallPromptEvent | undefined): void {
  question = next
  for (const listener of listeners) listener()
}

globalThis.addEventListener?.('beforeinstallprompt', event => {
  // Otherwise the browser asks by itself, wherever the user is.
  event.preventDefault()
  hold(event as BeforeInstallPromptEvent)
})

export const WebappInstaller = {
  /** The app has a window of its own. */
  isInstalled: (): boolean =>
    !matchMedia('(display-mode: browser)').matches || (navigator as { standalone?: boolean }).standalone === true,

  canPrompt: (): boolean => question !== undefined,

  /** Hears when the browser becomes ready to ask, or no longer is. */
  follow(listener: () => void): () => void {
    listeners.add(listener)
    return () => listeners.delete(listener)
  },

  /** Lets the browser ask. Resolves when the user has answered. */
  async prompt(): Promise<void> {
    const asked = question
    // A browser asks once.
    hold(undefined)
    await asked?.prompt()
  },
}
