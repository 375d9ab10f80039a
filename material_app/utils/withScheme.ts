/** Editors write links as browsers show them, "instagram.com/tavik", and leave blanks and invisible marks around them. */
export function withScheme(written: string): string {
  const link = written.replace(/^[\s\p{Cf}]+|[\s\p{Cf}]+$/gu, '')
  if (/^[^\s\\/?#:@]+@[^\s\\/?#:@]+\.[^\s\\/?#:@.]+$/.test(link)) return `mailto:${link}`
  return /^[^\s\\/?#:@.]+(\.[^\s\\/?#:@.]+)+(:\d+)?([/?#]|$)/.test(link) ? `https://${link}` : link
}
