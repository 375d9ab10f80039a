import type { Page } from 'playwright'

/** Browsers write pictures of this kind, but no screenshots: `page` may be any. */
export async function asWebp(page: Page, screenshot: Buffer): Promise<Buffer> {
  const webp = await page.evaluate(async png => {
    const picture = await createImageBitmap(await (await fetch(`data:image/png;base64,${png}`)).blob())
    const canvas = new OffscreenCanvas(picture.width, picture.height)
    canvas.getContext('2d')?.drawImage(picture, 0, 0)
    const webp = await canvas.convertToBlob({ type: 'image/webp', quality: 0.8 })
    return btoa(String.fromCharCode(...new Uint8Array(await webp.arrayBuffer())))
  }, screenshot.toString('base64'))
  return Buffer.from(webp, 'base64')
}
