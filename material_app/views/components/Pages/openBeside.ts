import { pushRoute } from 'material_app/router/navigation.ts'
import { currentScreen } from 'material_app/utils/responsive.ts'
import { createElement } from 'react'
import { showAppDialog } from '../Sheets/showAdaptiveDialog.ts'
import { PageInFront } from './PageInFront.tsx'

/**
 * Opens a page of its own on phones, and in front of the current one where there is room. Resolves with what the page
 * leaves behind.
 */
export async function openBeside(address: string, extra?: unknown): Promise<unknown> {
  if (currentScreen().kind === 'mobile') return pushRoute(address, extra)
  const disposals: (() => void)[] = []
  let result: unknown
  await showAppDialog(close => {
    const page = {
      id: crypto.randomUUID(),
      address,
      extra,
      onLeave: (dispose: () => void) => void disposals.push(dispose),
      setResult: (left: unknown) => {
        result = left
      },
      close: () => close(),
    }
    return createElement(PageInFront, { page })
  })
  for (const dispose of disposals) dispose()
  return result
}
