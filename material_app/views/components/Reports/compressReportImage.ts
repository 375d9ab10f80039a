import { logger } from 'shared/utils/logger.ts'
import { madeSmaller } from '../Pictures/madeSmaller.ts'

/** In bytes: smaller ones are sent as they are. */
const smallEnough = 150 * 1024

/** A photo that a slow line can carry. One that this browser can't read stays as it is. */
export async function compressReportImage(photo: Blob): Promise<Blob> {
  if (photo.size <= smallEnough) return photo
  try {
    return await madeSmaller(photo, { longestSide: 1920, mostBytes: 2 * 1024 * 1024 })
  } catch (error) {
    logger.warning('a photo could not be made smaller', error)
    return photo
  }
}
