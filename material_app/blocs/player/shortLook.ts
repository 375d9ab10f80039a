/** In seconds. Whoever leaves a title before has only looked into it. A clip may be over by then. */
export const shortLook = (duration: number): number => Math.min(30, duration / 2 || 30)
