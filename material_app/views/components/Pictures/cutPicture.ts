import type { Area } from 'react-easy-crop'

/** A part of a picture as a JPEG, its longer side at most so many pixels long. */
export async function cutPicture(
  picture: CanvasImageSource,
  { x, y, width, height }: Area,
  longestSide = 1280,
  quality = 0.9,
): Promise<Blob> {
  const scale = Math.min(1, longestSide / Math.max(width, height))
  // A picture of one long line has a thin side, too.
  const [wide, high] = [width, height].map(side => Math.max(1, Math.round(side * scale))) as [number, number]
  const canvas = new OffscreenCanvas(wide, high)
  const context = canvas.getContext('2d')
  if (!context) throw new Error('there is no memory for the picture')
  // What was transparent would turn black.
  context.fillStyle = '#fff'
  context.fillRect(0, 0, canvas.width, canvas.height)
  context.imageSmoothingQuality = 'high'
  context.drawImage(picture, x, y, width, height, 0, 0, canvas.width, canvas.height)
  return canvas.convertToBlob({ type: 'image/jpeg', quality })
}
