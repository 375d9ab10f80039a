/*
 * Fills the shared `features` object with functions that import their code when called and with
 * views that load when first shown, so callers need not import any of it. Where a result is tied
 * to a page, the id of that page is taken before the code loads and handed on afterwards. Code
 * from `codeFor` may be missing, and each caller allows for that; code from `awaitFile` is used
 * without such a check.
 */
import { type ComponentType, type FunctionComponent, lazy, Suspense } from 'react'
import type { NotificationDataModel } from 'shared/models/Notification.ts'
import { awaitFile } from 'shared/utils/lateFiles.ts'
import { pageStack } from '../router/navigation.ts'
import { codeFor } from '../utils/codeFor.ts'
import { CodeOnItsWay } from '../views/components/Loading/CodeOnItsWay.tsx'
import { showAdaptiveDialog } from '../views/components/Sheets/showAdaptiveDialog.ts'
import { type Features, features } from './features.ts'

/** A view whose code comes when it first shows. */
function loadedLate(load: () => Promise<ComponentType>): FunctionComponent {
  // Made once for each slot, outside the component: a new lazy view at each render would be
  // another type to React and lose its state. `lazy` wants a module with a default, so the bare
  // component is wrapped in one.
  const View = lazy(async () => ({ default: await load() }))
  return () => (
    <Suspense fallback={<CodeOnItsWay />}>
      <View />
    </Suspense>
  )
}

const playerSheets = () => import('../views/components/Player/PlayerMediaSheets.tsx')

const AffiliateGreeting = lazy(() => import('../views/components/Affiliate/AffiliateGreeting.tsx'))

/**
 * The placeholder stands inside the sheet, which can therefore open before the code of the
 * greeting has arrived.
 */
const Greeting = ({ data }: { data: NotificationDataModel }) => (
  <Suspense fallback={<CodeOnItsWay fullHeight />}>
    <AffiliateGreeting data={data} />
  </Suspense>
)

/** What comes late belongs to the page on which it was asked for. */
const seenPage = () => pageStack().top.id

const all: Features = {
  // When the code doesn't come, the caller gets nothing, just as when the user turned away.
  createCategory: async leitnerId => {
    const code = await codeFor('createCategory', () => import('../views/components/Categories/editCategory.ts'))
    return code?.editCategory(leitnerId)
  },
  giveFeedback: async (source, about = {}) => {
    // A caller that knows its page names it; otherwise the page on top counts.
    const pageId = about.pageId ?? seenPage()
    const load = () => import('../views/components/Feedback/giveFeedback.tsx')
    const code = await codeFor('giveFeedback', load, pageId)
    await code?.giveFeedback(source, about, pageId)
  },
  notificationSheets: {
    affiliate_friend_active: Greeting,
    affiliate_friend_connect: Greeting,
    affiliate_friend_reach_point: Greeting,
    affiliate_user_stage_up: Greeting,
  },
  openHelpCenter: async targetKey => {
    // Read before the wait: once the code is there, the user may have gone to another page.
    const pageId = seenPage()
    const { openHelpCenter } = await awaitFile(import('../views/components/HelpCenter/showHelpCenter.tsx'))
    await openHelpCenter(targetKey, pageId)
  },
  openSharedBox: async link => {
    const pageId = seenPage()
    const { openSharedBox } = await awaitFile(import('../views/components/Leitner/openSharedBox.tsx'))
    await openSharedBox(link, pageId)
  },
  openMenu: async () => {
    const pageId = seenPage()
    const code = await codeFor('openMenu', () => import('../views/components/UserItemsSheet/UserItemsSheet.tsx'))
    if (code) await showAdaptiveDialog(() => <code.UserItemsSheet />, { pageId })
  },
  playerSheets: {
    comments: loadedLate(
      async () => (await import('../views/components/Comments/VideoCommentSheet.tsx')).VideoCommentSheet,
    ),
    report: loadedLate(async () => (await playerSheets()).PlayerReportSheet),
    share: loadedLate(async () => (await playerSheets()).PlayerShareSheet),
  },
  report: async (item, source, path) => {
    const pageId = seenPage()
    const code = await codeFor('report', () => import('../views/components/Reports/report.tsx'))
    // Missing code means that nothing was sent, so it counts as false.
    return (await code?.report(item, source, path, pageId)) ?? false
  },
  share: async item => {
    const pageId = seenPage()
    const code = await codeFor('share', () => import('../views/components/Share/share.tsx'))
    await code?.share(item, pageId)
  },
  startExam: async (start, from, showAdminLeitner) => {
    const pageId = seenPage()
    const { startExam } = await awaitFile(import('../views/pages/Exam/startExam.tsx'))
    // The page goes second here, while `report` takes it last.
    await startExam(start, pageId, from, showAdminLeitner)
  },
}

/** Puts all features into their places. */
export const installFeatures = (): void => void Object.assign(features, all)
