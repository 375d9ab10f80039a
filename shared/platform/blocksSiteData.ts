/**
 * The browser keeps nothing for the app, because its user wants it so, or because a messenger shows the page and allows
 * no storage: what can't be read was never stored.
 */
export function blocksSiteData(): boolean {
  try {
    return globalThis.localStorage === null
  } catch {
    return true
  }
}
