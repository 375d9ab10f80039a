/** In seconds. Whoever leaves a title before has only looked into it. */
export const shortLook = 30
