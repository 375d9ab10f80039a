/**
 * The first letters of the first two words of a name that have one, for the place of a missing picture. Those of Persian
 * stand apart: together they would be a word, some of them rude.
 */
export const nameInitials = (name = ''): string =>
  name
    .split(' ')
    .flatMap(word => /[\p{L}\p{N}]/u.exec(word) ?? [])
    .slice(0, 2)
    .join('')
    .replace(/(\p{Script=Arabic})(?=\p{Script=Arabic})/u, '$1\u00A0')
    .toUpperCase()
