/** The browser keeps nothing for the app, because its user wants it so: what can't be read was never stored. */
export function blocksSiteData(): boolean {
  try {
    void globalThis.localStorage
    return false
  } catch {
    return true
  }
}
