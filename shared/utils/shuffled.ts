/** The same things in an order of chance. */
export function shuffled<T>(items: readonly T[], chance: () => number = Math.random): readonly T[] {
  const drawn = items.map(item => ({ item, place: chance() }))
  return drawn.sort((a, b) => a.place - b.place).map(({ item }) => item)
}
