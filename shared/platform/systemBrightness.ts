/**
 * Tells whether the device prefers dark or light and reports each change until the returned
 * function is called; without `matchMedia`, it stays 'light'.
 */
export type Brightness = 'dark' | 'light'

const dark = globalThis.matchMedia?.('(prefers-color-scheme: dark)')

/** What the device itself shows. */
export const systemBrightness = (): Brightness => (dark?.matches ? 'dark' : 'light')

export function followSystemBrightness(changed: () => void): () => void {
  dark?.addEventListener('change', changed)
  return () => dark?.removeEventListener('change', changed)
}
