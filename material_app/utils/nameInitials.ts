/** The first letters of the first two words of a name, for the place of a missing picture. */
export const nameInitials = (name = ''): string =>
  name
    .split(' ')
    .filter(Boolean)
    .slice(0, 2)
    .map(word => [...word][0]?.toUpperCase())
    .join('')
