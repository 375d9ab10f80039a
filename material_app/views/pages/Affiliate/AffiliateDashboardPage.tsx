import type { PageProps } from 'material_app/router/PageRoute.ts'
import { useText } from 'material_app/utils/texts.ts'
import { TabbedPage } from '../../components/Pages/TabbedPage.tsx'
import { AffiliateStageTrackerPage } from './AffiliateStageTrackerPage.tsx'

/** All about the friends whom the user has brought, and what that earns. */
export default function AffiliateDashboardPage(_: PageProps<{ readonly tab: number }>) {
  const text = useText()
  return (
    <TabbedPage
      title={text('rewards_dashboard')}
      first="stages"
      tabs={{
        stages: { label: text('affiliate_stageTracker'), content: <AffiliateStageTrackerPage /> },
      }}
    />
  )
}
