/*
 * Decodes one photo, works out how large it may stay, encodes it and posts the answer.
 */
import { cutPicture } from './cutPicture.ts'
import type { PhotoLimits } from './madeSmaller.ts'

const infinite = Number.POSITIVE_INFINITY

/** Makes a picture smaller and sends it back, or nothing when it can't be read. */
addEventListener('message', async ({ data }: MessageEvent<PhotoLimits & { file: Blob }>) => {
  const { file, widest = infinite, longestSide = infinite, mostBytes = infinite } = data
  try {
    const picture = await createImageBitmap(file)
    const { width, height } = picture
    const longest = Math.max(width, height)
    // The width limit becomes a limit on the longer side, as cutPicture expects: 3000 × 4000 with
    // widest 1500 gives 4000 × 0.5 = 2000.
    const side = Math.min(longest, longestSide, longest * (widest / width))
    let made: Blob | undefined
    for (const quality of [0.85, 0.7, 0.55, 0.4]) {
      made = await cutPicture(picture, { x: 0, y: 0, width, height }, side, quality)
      if (made.size <= mostBytes) break
    }
    postMessage(made)
  } catch {
    postMessage(undefined)
  }
})
