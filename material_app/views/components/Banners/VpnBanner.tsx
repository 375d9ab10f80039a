import { useText } from 'material_app/utils/texts.ts'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './Banners.module.css'

/** Videos play badly through a VPN. A browser can't open the device's settings, so this only tells. */
export function VpnBanner({ onClose }: { onClose: () => void }) {
  const text = useText()
  return (
    <div className={styles.vpn}>
      <CustomAssetPicture asset="ic_danger" />
      <p className={styles.vpnText}>{text('vpn_banner_content')}</p>
      <TapTavikComponent
        onTap={onClose}
        semanticLabel={text('close')}
        minimumSize={{ width: 40, height: 40 }}
        color="#000"
      >
        <CustomAssetPicture asset="ic_clear" />
      </TapTavikComponent>
    </div>
  )
}
