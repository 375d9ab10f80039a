import { pageStack } from 'material_app/router/navigation.ts'
import { translate } from 'material_app/utils/texts.ts'
import { createElement } from 'react'
import type { Area } from 'react-easy-crop'
import { awaitFile } from 'shared/utils/lateFiles.ts'
import { showErrorDialog } from '../Dialogs/showErrorDialog.tsx'
import { showAppDialog } from '../Sheets/showAdaptiveDialog.ts'
import { cutPicture } from './cutPicture.ts'
import { madeSmaller } from './madeSmaller.ts'

export interface CropOptions {
  /** Width by height. */
  readonly aspect: number
  /** It will be shown in a circle. */
  readonly isRound?: boolean
  /** Of what is kept, in pixels. */
  readonly longestSide?: number
}

/** In pixels: with room to make a part of it larger. */
const widest = 2560

/**
 * Lets the user choose the part of a picture that is kept, and gives it as a JPEG of moderate size. Resolves with
 * nothing when the user turned away, or when this browser can't read the picture: then the user is told.
 */
export async function cropPicture(file: File, options: CropOptions): Promise<Blob | undefined> {
  // Getting a large one ready takes a while, and the user may have gone on.
  const { id: pageId } = pageStack().top
  const addresses: string[] = []
  const load = async (source: Blob) => {
    const picture = new Image()
    picture.src = URL.createObjectURL(source)
    addresses.push(picture.src)
    await new Promise((resolve, reject) => {
      picture.onload = resolve
      picture.onerror = reject
    })
    return picture
  }
  try {
    const [{ CropSheet }, whole] = await Promise.all([awaitFile(import('./CropSheet.tsx')), load(file)])
    const picture = whole.naturalWidth > widest ? await load(await madeSmaller(file, { widest })) : whole
    const sheet = (close: (area?: Area) => void) => createElement(CropSheet, { ...options, picture, onDone: close })
    const area = await showAppDialog<Area>(sheet, { pageId })
    return area && (await cutPicture(picture, area, options.longestSide))
  } catch {
    void showErrorDialog(translate('unreadable_picture'))
    return undefined
  } finally {
    for (const address of addresses) URL.revokeObjectURL(address)
  }
}
