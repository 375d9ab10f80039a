import { type ComponentType, type FunctionComponent, lazy, Suspense } from 'react'
import type { NotificationDataModel } from 'shared/models/Notification.ts'
import { pageStack } from '../router/navigation.ts'
import { LoadingWidget } from '../views/components/Loading/LoadingWidget.tsx'
import { showAdaptiveDialog } from '../views/components/Sheets/showAdaptiveDialog.ts'
import { type Features, features } from './features.ts'

/** A view whose code comes when it first shows. */
function loadedLate(load: () => Promise<ComponentType>): FunctionComponent {
  const View = lazy(async () => ({ default: await load() }))
  return () => (
    <Suspense fallback={<LoadingWidget />}>
      <View />
    </Suspense>
  )
}

const playerSheets = () => import('../views/components/Player/PlayerMediaSheets.tsx')

const AffiliateGreeting = lazy(() => import('../views/components/Affiliate/AffiliateGreeting.tsx'))

const Greeting = ({ data }: { data: NotificationDataModel }) => (
  <Suspense fallback={<LoadingWidget />}>
    <AffiliateGreeting data={data} />
  </Suspense>
)

/** What comes late belongs to the page on which it was asked for. */
const seenPage = () => pageStack().top.id

const all: Features = {
  createCategory: async leitnerId => {
    const { editCategory } = await import('../views/components/Categories/editCategory.ts')
    return editCategory(leitnerId)
  },
  giveFeedback: async (source, about = {}) => {
    const pageId = about.pageId ?? seenPage()
    const { giveFeedback } = await import('../views/components/Feedback/giveFeedback.tsx')
    await giveFeedback(source, about, pageId)
  },
  notificationSheets: {
    affiliate_friend_active: Greeting,
    affiliate_friend_connect: Greeting,
    affiliate_friend_reach_point: Greeting,
    affiliate_user_stage_up: Greeting,
  },
  openHelpCenter: async targetKey => {
    const { openHelpCenter } = await import('../views/components/HelpCenter/showHelpCenter.tsx')
    await openHelpCenter(targetKey)
  },
  openSharedBox: async link => {
    const { openSharedBox } = await import('../views/components/Leitner/openSharedBox.tsx')
    await openSharedBox(link)
  },
  openMenu: async () => {
    const { UserItemsSheet } = await import('../views/components/UserItemsSheet/UserItemsSheet.tsx')
    await showAdaptiveDialog(() => <UserItemsSheet />)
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
    const { report } = await import('../views/components/Reports/report.tsx')
    return report(item, source, path, pageId)
  },
  share: async item => {
    const pageId = seenPage()
    const { share } = await import('../views/components/Share/share.tsx')
    await share(item, pageId)
  },
  startExam: async (start, from, showAdminLeitner) => {
    const pageId = seenPage()
    const { startExam } = await import('../views/pages/Exam/startExam.tsx')
    await startExam(start, pageId, from, showAdminLeitner)
  },
}

/** Puts all features into their places. */
export const installFeatures = (): void => void Object.assign(features, all)
