/*
 * Covers the film with its photo and a message while the player needs another IP address, and lets
 * the viewer check again. A retry first fetches the boot data, then looks at the VPN state, and
 * reloads the player if the VPN is off.
 */
import { locator } from 'material_app/start/locator.ts'
import { useScreen } from 'material_app/utils/responsive.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { photoUrlForRatio } from 'shared/models/Photo.ts'
import { ElevatedButtonTavikComponent } from '../Buttons/ElevatedButtonTavikComponent.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { NetworkPicture } from '../Pictures/NetworkPicture.tsx'
import { usePlayer } from './PlayerContext.ts'
import styles from './PlayerVpnBanner.module.css'

/** The backend withholds the film from addresses abroad: it plays once the VPN is off. */
export function PlayerVpnBanner() {
  const text = useText()
  const { kind } = useScreen()
  const player = usePlayer()
  const [isRetrying, setRetrying] = useState(false)
  const media = useBloc(player.media, ({ currentMedia }) => currentMedia)
  const retry = async () => {
    // The button shows that it is loading through both awaits, so it comes to rest after the
    // reload and not after the check.
    setRetrying(true)
    const { connection } = locator()
    await connection.fetchBoot()
    // Read after the fetch has been awaited, so that this tap is judged by the state that follows
    // it. While the VPN is still on, no reload is tried.
    if (!connection.vpnConnected) await player.reload()
    setRetrying(false)
  }
  return (
    <div className={styles.place}>
      <span className={styles.picture}>
        <NetworkPicture url={media && photoUrlForRatio(mediaInfo(media).photos, 'horizontal', kind)} />
      </span>
      <div role="alert" className={styles.banner}>
        <CustomAssetPicture asset="ic_danger" size={32} />
        <p className={styles.message}>{text('vpn_dialog_content')}</p>
        <ElevatedButtonTavikComponent
          label={text('vpn_retry')}
          size="small"
          isLoading={isRetrying}
          onPressed={() => void retry()}
        />
      </div>
    </div>
  )
}
