/** The text of a subtitle file in whichever encoding its maker happened to use. */
export function decodeSubtitleBytes(bytes: Uint8Array): string {
  const [first, second, third] = bytes
  if (first === 0xff && second === 0xfe) return decodeWide('utf-16le', bytes)
  if (first === 0xfe && second === 0xff) return decodeWide('utf-16be', bytes)
  // The mark settles it: a broken byte then costs its own letter, not the whole file.
  if (first === 0xef && second === 0xbb && third === 0xbf) return new TextDecoder().decode(bytes)
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(bytes)
  } catch {
    return new TextDecoder('windows-1252').decode(bytes)
  }
}

function decodeWide(encoding: string, bytes: Uint8Array): string {
  // Half a letter at the end means that the file was cut off on its way.
  if (bytes.length % 2) throw new Error('Invalid UTF-16 subtitle bytes')
  return new TextDecoder(encoding).decode(bytes)
}
