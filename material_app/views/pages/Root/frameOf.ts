import { isRootTabLocation, normaliseLocation } from '../../components/AppBars/pageTitle.ts'

/**
 * What stands around a page: the navigation at the root of a tab, margins elsewhere. The result of an exam and the pages
 * outside the tabs take the whole width. Some take the whole screen, and keep clear of notch and home bar themselves.
 */
export type Frame = 'navigation' | 'margins' | 'width' | 'outside' | 'screen'

/** Opened from the player, these lie in a frame like everywhere else. */
const framed = /userLeitners|tavikLeitners|knowledgeMap/

export function frameOf(address: string, showsExamResult = false): Frame {
  const path = normaliseLocation(address)
  if (isRootTabLocation(path)) return 'navigation'
  const isPlayer = path.includes('/videoPlayer') && !framed.test(path)
  if (isPlayer || /^\/(learnTutorial\w*|affiliatePlayer)$/.test(path)) return 'screen'
  if (!isRootTabLocation(`/${path.split('/')[1]}`)) return 'outside'
  return showsExamResult && path.includes('exam') ? 'width' : 'margins'
}
