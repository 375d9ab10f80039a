import { matchAddress } from 'material_app/router/matchAddress.ts'
import { routes } from 'material_app/router/routes/routes.ts'
import { useText } from 'material_app/utils/texts.ts'
import { type ReactNode, useEffect, useState } from 'react'
import { WebappInstaller } from 'shared/platform/WebappInstaller.ts'
import { PageNameContext } from '../../components/Pages/PageName.ts'

const appName = document.title
// The window of an installed app names it already.
const ending = WebappInstaller.isInstalled() ? '' : ` – ${appName}`

/** Names the page on the screen in the browser's tab and in its history. */
export function WebTitleSwitcher({ address, children }: { address: string; children: ReactNode }) {
  const text = useText()
  const { title } = matchAddress(routes, address).findLast(({ route }) => route.title)?.route ?? {}
  const [own, setOwn] = useState<string>()
  const name = own || (title && text(title))
  useEffect(() => {
    // Some browsers draw the marks around names as boxes.
    document.title = name ? name.replace(/\p{Bidi_Control}/gu, '') + ending : appName
  }, [name])
  return <PageNameContext value={setOwn}>{children}</PageNameContext>
}
