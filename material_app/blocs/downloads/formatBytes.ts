/*
 * Turns a number of bytes into a short text in the reader's language.
 */
import type { Language } from 'shared/utils/texts.ts'

const units = ['B', 'KB', 'MB', 'GB', 'TB']

/** "1.5 KB", which never breaks in the middle. */
export function formatBytes(bytes: number, language: Language): string {
  // For 1536 log2 is about 10.58, so the power is 1 and the text "1.5 KB". Below 1 the logarithm
  // would be negative or no finite number.
  const power = bytes < 1 ? 0 : Math.min(Math.floor(Math.log2(bytes) / 10), units.length - 1)
  const digits = bytes < 1 ? 0 : 1
  const value = Math.max(bytes, 0) / 1024 ** power
  const options = { minimumFractionDigits: digits, maximumFractionDigits: digits, useGrouping: false }
  return `${value.toLocaleString(language, options)}\u00A0${units[power]}`
}
