import { PageContext } from 'material_app/router/PageHost.tsx'
import { use, useState } from 'react'
import { PinnedTabBar } from '../../components/Pages/PinnedTabBar.tsx'
import { SliverPage } from '../../components/Pages/SliverPage.tsx'
import { AdvancedTabBar } from '../../components/Tabs/AdvancedTabBar.tsx'

const tabs = new Map([
  ['films', 'فیلم‌ها'],
  ['series', 'Series'],
])

/** The root of a tab with every action that its header can have, and tabs in the middle of the page. */
export default function KitRootPage() {
  const [tab, setTab] = useState('films')
  const page = use(PageContext)
  return (
    // A header looks at its address.
    <PageContext value={page && { ...page, address: '/home' }}>
      <SliverPage title="خانه" isMainPage useSliverHeader>
        <p style={{ padding: '48px 16px' }}>Scroll on, and back: the header gives way, the tabs stay.</p>
        <PinnedTabBar>
          <AdvancedTabBar tabs={tabs} selected={tab} onChanged={setTab} semanticLabel="Content" />
        </PinnedTabBar>
        {Array.from({ length: 40 }, (_, row) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the rows never change
          <p key={row} style={{ padding: 16 }}>
            {tabs.get(tab)} {row + 1}
          </p>
        ))}
      </SliverPage>
    </PageContext>
  )
}
