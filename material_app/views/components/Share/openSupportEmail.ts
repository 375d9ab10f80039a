import { launchExternalUrl } from 'material_app/utils/launchExternalUrl.ts'
import { currentEnvironment } from 'shared/utils/Environment.ts'
import { showWebMailBanner } from '../Banners/showMiniBanner.tsx'

/** In milliseconds. */
const patience = 2000

/** No browser tells whether there is a mail program, but one that opens takes the focus. */
export async function openSupportEmail(address: string): Promise<void> {
  const to = address.replace(/^mailto:|[?].*/g, '')
  await launchExternalUrl(`mailto:${to}?subject=Support`)
  const { webMailHost } = currentEnvironment()
  if (!webMailHost) return
  const letter = new URLSearchParams({ view: 'cm', fs: '1', to, su: 'Support' })
  const openWebMail = () => void launchExternalUrl(`https://${webMailHost}/mail/?${letter}`)
  setTimeout(() => document.hasFocus() && showWebMailBanner(openWebMail), patience)
}
