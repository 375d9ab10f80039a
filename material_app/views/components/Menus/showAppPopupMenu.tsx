import { pageStack } from '../../../router/navigation.ts'
import { overlays } from '../Sheets/overlays.ts'
import { PopupMenu, type PopupMenuOptions, type TavikPopupMenuEntry } from './PopupMenu.tsx'

/** Opens a menu at an element. Resolves with the chosen value, or with nothing when the user turned away. */
export async function showAppPopupMenu<T>(
  anchor: Element,
  entries: readonly TavikPopupMenuEntry<T>[],
  options: PopupMenuOptions<T> = {},
): Promise<T | undefined> {
  if (entries.length === 0) return undefined
  const id = crypto.randomUUID()
  const close = (value?: T) => void pageStack().closeOverlay(id, value)
  const content = (isOpen: boolean) => (
    <PopupMenu anchor={anchor} entries={entries} options={options} isOpen={isOpen} onClose={close} />
  )
  return overlays.show<T>({ kind: 'menu', content }, id)
}
