import { matchAddress } from 'material_app/router/matchAddress.ts'
import { routes } from 'material_app/router/routes/routes.ts'
import { useText } from 'material_app/utils/texts.ts'
import { type ReactNode, useEffect } from 'react'

const appName = document.title

/** Names the page on the screen in the browser's tab and in its history. */
export function WebTitleSwitcher({ address, children }: { address: string; children: ReactNode }) {
  const text = useText()
  const { title } = matchAddress(routes, address).findLast(({ route }) => route.title)?.route ?? {}
  const name = title ? `${text(title)} – ${appName}` : appName
  useEffect(() => {
    document.title = name
  }, [name])
  return children
}
