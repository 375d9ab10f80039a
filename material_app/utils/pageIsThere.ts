import { pause } from 'shared/utils/pause.ts'

/** In milliseconds: some pages never come to rest. */
const patience = 10_000

/** Pictures, and whatever stands for something that is still to come. */
const parts = 'img, [aria-busy=true], [role=progressbar]:not([aria-valuenow])'

const isOnScreen = (element: Element): boolean => {
  const { width, top, right, bottom, left } = element.getBoundingClientRect()
  return width > 0 && bottom > 0 && top < innerHeight && right > 0 && left < innerWidth
}

const hasCome = (element: Element): boolean => element instanceof HTMLImageElement && element.complete

/** Waits until all that can be seen of the page has come, with its pictures: before what may be wanted next. */
export async function pageIsThere(): Promise<void> {
  const start = performance.now()
  const isThere = () => [...document.querySelectorAll(parts)].filter(isOnScreen).every(hasCome)
  while (!isThere() && performance.now() - start < patience) await pause(250)
}
