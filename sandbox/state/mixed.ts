import { createHash } from 'node:crypto'
import { shuffled } from 'shared/utils/shuffled.ts'

/** The same things in an order that nobody can guess, though it is the same each time for the same seed. */
export function mixed<T>(items: readonly T[], seed: string): readonly T[] {
  const drawn = createHash('shake256', { outputLength: 4 * items.length })
    .update(seed)
    .digest()
  let place = 0
  return shuffled(items, () => drawn.readUInt32BE(4 * place++))
}
