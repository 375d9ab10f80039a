/** What lasts as long as the browser's tab, also through a reload. */
export const tabStorage = {
  read(key: string): string | undefined {
    try {
      return sessionStorage.getItem(key) ?? undefined
    } catch {
      return undefined
    }
  },

  /** Nothing damaged may keep the app from starting. */
  readRecord(key: string): object {
    try {
      return JSON.parse(tabStorage.read(key) ?? '{}') ?? {}
    } catch {
      return {}
    }
  },

  write(key: string, text: string): void {
    try {
      sessionStorage.setItem(key, text)
    } catch {
      // It is full, or not allowed.
    }
  },
}
