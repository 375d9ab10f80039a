/** In milliseconds: whoever has waited so long for a file of the app is offered to load it anew. */
export const longWait = 20_000

/** The event of the window by which the app hears of such a file. */
export const lateFile = 'latefile'

export const tellOfLateFile = (): void => void dispatchEvent(new Event(lateFile))

/** For code that somebody waits for. The browser asks for a file only once, however often it is imported. */
export async function awaitFile<Code>(file: Promise<Code>, isAwaited = () => true): Promise<Code> {
  const timer = setTimeout(() => isAwaited() && tellOfLateFile(), longWait)
  try {
    return await file
  } finally {
    clearTimeout(timer)
  }
}
