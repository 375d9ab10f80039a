import { currentRootSegment, dropRepeatedSegments, hasPage, pageStack } from 'material_app/router/navigation.ts'

const tabs = { stages: 0, card: 2 } as const

/** Tutorials and the film about the programme lie outside the tabs of the app. */
function dashboardAddress(): string {
  const inTab = dropRepeatedSegments(`/${currentRootSegment()}/affiliateDashboardPage`)
  return hasPage(inTab) ? inTab : '/affiliateDashboardPage'
}

/** Opens a tab of the dashboard, also where the dashboard is open already. */
export const openDashboard = (tab: keyof typeof tabs): void => void pageStack().open(dashboardAddress(), tabs[tab])
