import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { type MenuEntries, TavikPopupMenuButton } from './TavikPopupMenuButton.tsx'

/** The three dots of a word box or one of its categories. */
export const LeitnerPopupMenu = <T,>(entries: MenuEntries<T>) => (
  <TavikPopupMenuButton {...entries} buttonPadding={8}>
    <CustomAssetPicture asset="ic_dots" size={16} />
  </TavikPopupMenuButton>
)
