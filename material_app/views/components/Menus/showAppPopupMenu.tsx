import { overlays } from '../Sheets/overlays.ts'
import { PopupMenu, type PopupMenuOptions, type TavikPopupMenuEntry } from './PopupMenu.tsx'

/** Opens a menu at an element. Resolves with the chosen value, or with nothing when the user turned away. */
export async function showAppPopupMenu<T>(
  anchor: Element,
  entries: readonly TavikPopupMenuEntry<T>[],
  options: PopupMenuOptions<T> = {},
): Promise<T | undefined> {
  if (entries.length === 0) return undefined
  return overlays.show<T>(close => ({
    kind: 'menu',
    content: isOpen => (
      <PopupMenu anchor={anchor} entries={entries} options={options} isOpen={isOpen} onClose={close} />
    ),
  }))
}
