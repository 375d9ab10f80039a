/** A stored flag. One that is missing or damaged takes its default and spoils no other. */
export function parseBoolText(text: string | undefined, fallback = false): boolean {
  const lower = text?.toLowerCase()
  return lower === 'true' || (lower !== 'false' && fallback)
}

/** What a stored JSON text says; undefined when it is missing or damaged. */
export function parseStored<T>(text: string | undefined, read: (json: unknown) => T): T | undefined {
  try {
    return text === undefined ? undefined : read(JSON.parse(text))
  } catch {
    return undefined
  }
}
