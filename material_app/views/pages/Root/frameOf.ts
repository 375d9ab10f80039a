import { tabRoots } from 'material_app/router/entries.ts'
import { matchAddress } from 'material_app/router/matchAddress.ts'
import { routes } from 'material_app/router/routes/routes.ts'

/**
 * What stands around a page: the navigation at the root of a tab, margins elsewhere. The result of an exam and the pages
 * outside the tabs take the whole width. Some take the whole screen, and keep clear of notch and home bar themselves.
 */
export type Frame = 'navigation' | 'margins' | 'width' | 'outside' | 'screen'

export function frameOf(address: string, showsExamResult = false): Frame {
  const passed = matchAddress(routes, address)
  const isTab = tabRoots.includes(passed[0]?.location.path ?? '')
  if (isTab && passed.length === 1) return 'navigation'
  if (passed.findLast(({ route }) => route.frame)?.route.frame === 'screen') return 'screen'
  if (!isTab) return 'outside'
  return showsExamResult && passed.some(({ route }) => route.path === 'exam') ? 'width' : 'margins'
}
