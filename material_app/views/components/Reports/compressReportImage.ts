import { madeSmaller } from '../Pictures/madeSmaller.ts'

/**
 * A photo that a slow line can carry. However small it is, it is drawn anew: the file tells where it was taken, and with
 * what. Fails when this browser can't read it.
 */
export const compressReportImage = (photo: Blob): Promise<Blob> =>
  madeSmaller(photo, { longestSide: 1920, mostBytes: 2 * 1024 * 1024 })
