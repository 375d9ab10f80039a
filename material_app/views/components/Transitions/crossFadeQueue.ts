export interface Layer<T> {
  readonly id: number
  readonly value: T
}

/** The value on screen, the one that fades in over it, and at most one that waits. Never empty. */
export type Layers<T> = readonly [Layer<T>, ...Layer<T>[]]

/** Takes a new value in. Of those that come while a fade runs, only the last one waits for its end. */
export function enqueue<T>(layers: Layers<T>, value: T, equals: (a: T, b: T) => boolean): Layers<T> {
  const [shown, incoming, waiting] = layers
  const last = waiting ?? incoming ?? shown
  if (equals(last.value, value)) return layers
  if (!incoming) return [shown, { id: last.id + 1, value }]
  return equals(incoming.value, value) ? [shown, incoming] : [shown, incoming, { id: last.id + 1, value }]
}

/** The view of this id has come in: it is the one on screen. */
export function settle<T>(layers: Layers<T>, id: number): Layers<T> {
  const [, incoming, ...waiting] = layers
  return incoming?.id === id ? [incoming, ...waiting] : layers
}
