/** The first letters of the first two words of a name that have one, for the place of a missing picture. */
export const nameInitials = (name = ''): string =>
  name
    .split(' ')
    .flatMap(word => /[\p{L}\p{N}]/u.exec(word) ?? [])
    .slice(0, 2)
    .join('')
    .toUpperCase()
