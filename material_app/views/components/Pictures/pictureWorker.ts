import { cutPicture } from './cutPicture.ts'

/** Makes a picture smaller and sends it back, or nothing when it can't be read. */
addEventListener('message', async ({ data: { file, widest } }: MessageEvent<{ file: File; widest: number }>) => {
  try {
    const picture = await createImageBitmap(file)
    const { width, height } = picture
    const scale = widest / width
    postMessage(await cutPicture(picture, { x: 0, y: 0, width, height }, Math.max(width, height) * scale))
  } catch {
    postMessage(undefined)
  }
})
