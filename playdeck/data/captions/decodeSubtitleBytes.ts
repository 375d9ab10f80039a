import { isPersianLanguageCode } from '../../domain/captions/captionLanguages.ts'

/** The text of a subtitle file in whichever encoding its maker happened to use. */
export function decodeSubtitleBytes(bytes: Uint8Array, language: string): string {
  const encoding = markedEncodingOf(bytes) ?? wideEncodingOf(bytes)
  // Half a letter at the end means that the file was cut off on its way.
  if (encoding?.startsWith('utf-16') && bytes.length % 2) throw new Error('Invalid UTF-16 subtitle bytes')
  const text = new TextDecoder(encoding).decode(bytes)
  if (encoding || isUnicode(text)) return text
  return new TextDecoder(isPersianLanguageCode(language) ? 'windows-1256' : 'windows-1252').decode(bytes)
}

function markedEncodingOf([first, second, third]: Uint8Array): string | undefined {
  if (first === 0xff && second === 0xfe) return 'utf-16le'
  if (first === 0xfe && second === 0xff) return 'utf-16be'
  return first === 0xef && second === 0xbb && third === 0xbf ? 'utf-8' : undefined
}

/** With two bytes for each letter, one of them is 0 in figures, spaces and English letters. */
function wideEncodingOf(bytes: Uint8Array): string | undefined {
  const start = bytes.subarray(0, 1000)
  const zerosAt = (side: number) => start.filter((byte, at) => !byte && at % 2 === side).length
  const [high, low] = [zerosAt(0), zerosAt(1)]
  if (high + low <= start.length / 20) return undefined
  return high > low ? 'utf-16be' : 'utf-16le'
}

/** A few broken bytes cost their own letters. In a file of another encoding hardly one letter beyond "z" is whole. */
function isUnicode(text: string): boolean {
  if (!text.includes('\ufffd')) return true
  const letters = text.match(/[^\0-\x7f]/g) ?? []
  return letters.filter(letter => letter === '\ufffd').length <= letters.length / 10
}
