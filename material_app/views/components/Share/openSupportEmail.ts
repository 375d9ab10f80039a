import { pageStack } from 'material_app/router/navigation.ts'
import { launchExternalUrl } from 'material_app/utils/launchExternalUrl.ts'
import { currentEnvironment } from 'shared/utils/Environment.ts'
import { showWebMailBanner } from '../Banners/showMiniBanner.tsx'

/** In milliseconds. */
const patience = 2000

export async function openSupportEmail(address: string): Promise<void> {
  const to = address.replace(/^mailto:|[?].*/g, '')
  const { webMailHost } = currentEnvironment()
  const letter = new URLSearchParams({ view: 'cm', fs: '1', to, su: 'Support' })
  const openWebMail = () => void launchExternalUrl(`https://${webMailHost}/mail/?${letter}`)
  if (webMailHost) whenNothingOpens(() => showWebMailBanner(openWebMail))
  await launchExternalUrl(`mailto:${to}?subject=Support`)
}

/**
 * No browser tells whether there is a mail program, but one that opens takes the focus, if only for a moment. Who has gone
 * on to another page meanwhile is left alone.
 */
function whenNothingOpens(offer: () => void): void {
  const { id: pageId } = pageStack().top
  let hasLeft = false
  const leave = () => {
    hasLeft = true
  }
  addEventListener('blur', leave)
  document.addEventListener('visibilitychange', leave)
  setTimeout(() => {
    removeEventListener('blur', leave)
    document.removeEventListener('visibilitychange', leave)
    if (!hasLeft && document.hasFocus() && pageStack().top.id === pageId) offer()
  }, patience)
}
