import { showErrorDialog } from 'material_app/utils/apiErrors.ts'
import { translate } from 'material_app/utils/texts.ts'
import { createElement } from 'react'
import type { Area } from 'react-easy-crop'
import { showAppDialog } from '../Sheets/showAdaptiveDialog.ts'

export interface CropOptions {
  /** Width by height. */
  readonly aspect: number
  /** It will be shown in a circle. */
  readonly isRound?: boolean
  /** Of what is kept, in pixels. */
  readonly longestSide?: number
}

/**
 * Lets the user choose the part of a picture that is kept, and gives it as a JPEG of moderate size. Resolves with
 * nothing when the user turned away, or when this browser can't read the picture: then the user is told.
 */
export async function cropPicture(file: File, options: CropOptions): Promise<Blob | undefined> {
  const picture = new Image()
  picture.src = URL.createObjectURL(file)
  try {
    const [{ CropSheet }] = await Promise.all([import('./CropSheet.tsx'), picture.decode()])
    const area = await showAppDialog<Area>(close => createElement(CropSheet, { ...options, picture, onDone: close }))
    return area && (await cut(picture, area, options.longestSide))
  } catch {
    void showErrorDialog(translate('unreadable_picture'))
    return undefined
  } finally {
    URL.revokeObjectURL(picture.src)
  }
}

async function cut(picture: HTMLImageElement, { x, y, width, height }: Area, longestSide = 1280): Promise<Blob> {
  const scale = Math.min(1, longestSide / Math.max(width, height))
  const canvas = new OffscreenCanvas(Math.round(width * scale), Math.round(height * scale))
  const context = canvas.getContext('2d')
  if (!context) throw new Error('there is no memory for the picture')
  // What was transparent would turn black.
  context.fillStyle = '#fff'
  context.fillRect(0, 0, canvas.width, canvas.height)
  context.imageSmoothingQuality = 'high'
  context.drawImage(picture, x, y, width, height, 0, 0, canvas.width, canvas.height)
  return canvas.convertToBlob({ type: 'image/jpeg', quality: 0.9 })
}
