/*
 * Sets out the affiliate dashboard as three tabs. The chosen friend type is held here, above the
 * tabs, because two of them share it: the stage tracker sets it, and the friends tab both shows
 * and changes it.
 */
import { useState } from 'react'
import type { AffiliateFriendType } from 'shared/models/Affiliate.ts'
import { useRewardText } from '../../components/Affiliate/useRewardText.ts'
import { TabbedPage } from '../../components/Pages/TabbedPage.tsx'
import { AffiliateFriendStatusTab } from './AffiliateFriendStatusTab.tsx'
import { AffiliateSettingPage } from './AffiliateSettingPage.tsx'
import { AffiliateStageTrackerPage } from './AffiliateStageTrackerPage.tsx'

/**
 * The order counts, since the page's tab argument is an index into it: 1 opens 'friends', while 7
 * or -1 finds nothing and falls back to 'stages'.
 */
const tabs = ['stages', 'friends', 'settings'] as const

/** All about the friends whom the user has brought, and what that earns. */
export default function AffiliateDashboardPage({ args: { tab } }: { args: { readonly tab: number } }) {
  const text = useRewardText()
  // Until something is picked, the friends tab opens on the active friends.
  const [friendType, setFriendType] = useState<AffiliateFriendType>('active')
  return (
    <TabbedPage
      title={text('rewards_dashboard')}
      first={tabs[tab] ?? 'stages'}
      tabs={{
        stages: {
          label: text('affiliate_stageTracker'),
          content: <AffiliateStageTrackerPage onFriendTypeSelected={setFriendType} />,
        },
        friends: {
          label: text('friends_status'),
          content: <AffiliateFriendStatusTab type={friendType} onTypeSelected={setFriendType} />,
        },
        settings: { label: text('affiliate_setting'), content: <AffiliateSettingPage /> },
      }}
    />
  )
}
