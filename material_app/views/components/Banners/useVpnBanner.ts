import { pageStack } from 'material_app/router/navigation.ts'
import { locator } from 'material_app/start/locator.ts'
import { useEffect, useState } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { isRootTabLocation } from '../AppBars/pageTitle.ts'

/** Whether the VPN banner shows now: only on the roots of the tabs, and not on the day on which it was closed. */
export function useVpnBanner(): boolean {
  const { banners, connection } = locator()
  const address = useBloc(pageStack(), ({ top }) => top.address)
  const bannerVersion = useBloc(banners, ({ bannerVersion }) => bannerVersion)
  const vpnConnected = useBloc(connection, ({ vpnConnected }) => vpnConnected)
  const [isDue, setDue] = useState(false)

  // biome-ignore lint/correctness/useExhaustiveDependencies: asked anew on every page and after each closing
  useEffect(() => {
    let isCurrent = true
    banners.isVpnBannerDue().then(isDue => isCurrent && setDue(isDue))
    return () => {
      isCurrent = false
    }
  }, [banners, address, bannerVersion])

  return isDue && vpnConnected && isRootTabLocation(address)
}
