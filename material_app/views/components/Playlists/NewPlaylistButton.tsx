import { useText } from 'material_app/utils/texts.ts'
import type { StreamPlayList } from 'shared/models/StreamChannel.ts'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { editPlaylist } from './playlistCommands.ts'
import styles from './playlists.module.css'

/** Asks for the name of a playlist and makes it. */
export function NewPlaylistButton({ onMade }: { onMade: (made: StreamPlayList) => void }) {
  const text = useText()
  const make = async () => {
    const made = await editPlaylist()
    // The answer to the making of a list does not say whose it is.
    if (made) onMade({ ...made, type: 'playlist' })
  }
  return (
    <TapTavikComponent onTap={() => void make()} borderRadius={8} padding="8px 12px">
      <span className={styles.new}>
        {text('new')}
        <CustomAssetPicture asset="ic_add" size={20} />
      </span>
    </TapTavikComponent>
  )
}
