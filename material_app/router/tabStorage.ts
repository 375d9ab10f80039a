/** What the browser refuses to keep: some messengers allow no storage at all. It lasts until the next reload. */
const unkept = new Map<string, string>()

/** What lasts as long as the browser's tab, also through a reload. */
export const tabStorage = {
  read(key: string): string | undefined {
    try {
      return unkept.get(key) ?? sessionStorage.getItem(key) ?? undefined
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
      unkept.delete(key)
    } catch {
      unkept.set(key, text)
    }
  },
}
