import { type MenuEntries, TavikPopupMenuButton } from '../../components/Menus/TavikPopupMenuButton.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'

/** The three dots of a download. */
export const DownloaderItemActions = <T,>(entries: MenuEntries<T>) => (
  <TavikPopupMenuButton {...entries} buttonPadding={12} constraints={{ maxWidth: 190 }}>
    <CustomAssetPicture asset="ic_dots" size={16} />
  </TavikPopupMenuButton>
)
