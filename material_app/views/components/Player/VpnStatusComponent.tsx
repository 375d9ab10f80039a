/*
 * Shows a hint that can be closed, as long as the player's actions want it and the connection
 * reports a VPN. Closing it sets `showVpnHint` to false in those same actions, and the change
 * comes back through the subscription and takes the hint away.
 */
import { locator } from 'material_app/start/locator.ts'
import { useLanguage, useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { Pressable } from '../Buttons/Pressable.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { usePlayer } from './PlayerContext.ts'
import styles from './VpnStatusComponent.module.css'

/** Films play through a VPN, but slowly. */
export function VpnStatusComponent() {
  const text = useText()
  const language = useLanguage()
  const { actions } = usePlayer()
  const isWanted = useBloc(actions, ({ showVpnHint }) => showVpnHint)
  const hasVpn = useBloc(locator().connection, ({ vpnConnected }) => vpnConnected)
  // Either flag alone shows nothing. The return stands below the hooks, so that all of them run on
  // every render.
  if (!isWanted || !hasVpn) return null
  return (
    <p dir={language === 'fa' ? 'rtl' : 'ltr'} className={styles.hint}>
      <Pressable
        onPress={() => actions.change({ showVpnHint: false })}
        semanticLabel={text('close')}
        className={styles.close}
      >
        <CustomAssetPicture asset="ic_clear" size={16} />
      </Pressable>
      {text('vpn_hint')}
    </p>
  )
}
