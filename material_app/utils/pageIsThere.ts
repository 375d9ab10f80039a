import { pause } from 'shared/utils/pause.ts'

/** In milliseconds: some pages never come to rest. */
const patience = 10_000

/** Pictures, and whatever stands for something that is still to come. */
const parts = 'img, [aria-busy=true], [role=progressbar]:not([aria-valuenow])'

/** With its middle: browsers may never load what only a row of pictures reaches over the edge. */
const isOnScreen = (element: Element): boolean => {
  const { width, height, top, left } = element.getBoundingClientRect()
  const [x, y] = [left + width / 2, top + height / 2]
  return width > 0 && x > 0 && x < innerWidth && y > 0 && y < innerHeight
}

const hasCome = (element: Element): boolean => element instanceof HTMLImageElement && element.complete

/** Waits until all that can be seen of the page has come, with its pictures: before what may be wanted next. */
export async function pageIsThere(): Promise<void> {
  const start = performance.now()
  const isThere = () => [...document.querySelectorAll(parts)].filter(isOnScreen).every(hasCome)
  while (!isThere() && performance.now() - start < patience) await pause(100)
}
