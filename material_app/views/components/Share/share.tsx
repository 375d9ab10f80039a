/*
 * Opens the share sheet for an item on the given page, with a bloc that is disposed once the sheet
 * has been closed.
 */
import { SharableItemBloc } from 'material_app/blocs/social/SharableItemBloc.ts'
import type { SharableItem } from 'material_app/models/SharableItem.ts'
import { showAdaptiveDialog } from '../Sheets/showAdaptiveDialog.ts'
import { ShareSheet } from './ShareSheet.tsx'

/** See `features.share`. */
export async function share(item: SharableItem, pageId: string): Promise<void> {
  const bloc = new SharableItemBloc(item)
  await showAdaptiveDialog(() => <ShareSheet bloc={bloc} />, { pageId })
  bloc.dispose()
}
