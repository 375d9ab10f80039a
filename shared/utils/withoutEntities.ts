const signs: ReadonlyMap<string, string> = new Map(
  Object.entries({
    amp: '&',
    apos: "'",
    gt: '>',
    hellip: '…',
    laquo: '«',
    ldquo: '“',
    lrm: '\u200e',
    lsquo: '‘',
    lt: '<',
    mdash: '—',
    nbsp: ' ',
    ndash: '–',
    quot: '"',
    raquo: '»',
    rdquo: '”',
    rlm: '\u200f',
    rsquo: '’',
    zwnj: '\u200c',
  }),
)

/** "Tom &amp; Jerry" as it is meant. What is no sign stays as it was written. */
export const withoutEntities = (text: string): string => text.replace(/&(?:#(\d+|x[\da-f]+)|([a-z]+));/gi, decode)

function decode(written: string, number: string | undefined, name = ''): string {
  if (!number) return signs.get(name.toLowerCase()) ?? written
  const code = Number(/^x/i.test(number) ? `0${number}` : number)
  return code <= 0x10ffff ? String.fromCodePoint(code) : written
}
