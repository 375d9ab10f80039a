import { Bloc } from 'shared/blocs/bloc/Bloc.ts'

/** In milliseconds: how often the backend is asked at first. Later it is a fifth of the time that has been waited. */
const interval = 10_000
/** In milliseconds: whoever waits again sooner than that has waited all the while. */
const newWait = 120_000

/** Each tells whether its user sees what waits. */
const waiting = new Set<() => boolean>()
let since = 0
let leftAt = Number.NEGATIVE_INFINITY
let timer: ReturnType<typeof setTimeout> | undefined

/**
 * For what waits until the backend can be reached again, of which the browser says nothing: any answer tells of it. What
 * it gives back ends the wait.
 */
export function keepAsking(isSeen = () => true): () => void {
  if (!waiting.size && performance.now() - leftAt > newWait) since = performance.now()
  waiting.add(isSeen)
  timer ??= askLater()
  return () => {
    waiting.delete(isSeen)
    leftAt = performance.now()
    if (waiting.size) return
    clearTimeout(timer)
    timer = undefined
  }
}

const askLater = () => setTimeout(ask, Math.max(interval, (performance.now() - since) / 5))

async function ask(): Promise<void> {
  timer = undefined
  const isSeen = !document.hidden && [...waiting].some(isSeen => isSeen())
  // `connection` would report each failure.
  if (isSeen) await Bloc.mainDataManager.getBoot().catch(() => undefined)
  if (waiting.size) timer ??= askLater()
}
