/** Written in plain English letters: others would fall apart one by one. */
export const isMagnifiableText = (text: string): boolean =>
  /^[\t-\r -~\u2010-\u2014\u2018\u2019\u201c\u201d\u2026]*$/.test(text) && /[a-z]/i.test(text)
