/*
 * Puts the page stack into the shell and decides what stands around it. The address on top of the
 * stack goes through frameOf, whose answer styles the root element and, together with isOpen,
 * decides whether there is navigation. The same address marks the selected tab and names the page
 * in the browser.
 */
import { tabRoots } from 'material_app/router/entries.ts'
import { PageHost } from 'material_app/router/PageHost.tsx'
import type { PageStack } from 'material_app/router/PageStack.ts'
import { routes } from 'material_app/router/routes/routes.ts'
import { locator } from 'material_app/start/locator.ts'
import { useScreen } from 'material_app/utils/responsive.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useEffect } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { normaliseLocation } from '../../components/AppBars/pageTitle.ts'
import { CustomDrawer } from './CustomDrawer.tsx'
import { CustomNavBar } from './CustomNavBar.tsx'
import { frameOf } from './frameOf.ts'
import styles from './RootPage.module.css'
import { hintedItems, tabItems } from './tabItems.ts'
import { useShellStart } from './useShellStart.ts'
import { WebTitleSwitcher } from './WebTitleSwitcher.tsx'

/** The frame around all pages: on the roots of the tabs it shows the navigation. */
export function RootPage({ stack }: { stack: PageStack }) {
  const text = useText()
  const isPhone = useScreen().kind === 'mobile'
  const address = useBloc(stack, ({ top }) => top.address)
  // For an entry without a tab the navigation stays hidden, and the effect of useShellStart
  // returns before it starts anything.
  const isOpen = useBloc(stack, ({ entry }) => entry.tab !== undefined)
  const showsExamResult = useBloc(locator().root, ({ examResultRoute }) => examResultRoute)
  const frame = frameOf(address, showsExamResult)
  useShellStart(stack, isOpen)

  // The entries are translated before they are handed over, and phones have others than wide
  // screens, so a change of either registers them anew.
  useEffect(() => {
    locator().root.registerShellHelpEntries(
      hintedItems(isPhone).map(({ id, title, hint }) => ({ id, title: text(title), hint: text(hint) })),
    )
  }, [text, isPhone])

  // Tabs and their roots are matched by position, so tabItems and tabRoots must keep the same
  // order.
  const items = tabItems.map((item, index) => ({
    ...item,
    title: text(item.title),
    address: tabRoots[index] ?? '/home',
  }))
  const showsNavigation = frame === 'navigation' && isOpen
  // A link may have laid the root of another tab over the pages of this one.
  const selectedIndex = tabRoots.indexOf(normaliseLocation(address))
  // The pages keep their place among the children whether or not navigation is drawn beside them,
  // so React leaves them mounted when it comes and goes.
  return (
    <div className={styles.root} data-frame={frame}>
      {showsNavigation && !isPhone && <CustomDrawer items={items} selectedIndex={selectedIndex} />}
      <div className={styles.pages}>
        <WebTitleSwitcher address={address}>
          <PageHost stack={stack} routes={routes} />
        </WebTitleSwitcher>
      </div>
      {showsNavigation && isPhone && <CustomNavBar items={items} selectedIndex={selectedIndex} />}
    </div>
  )
}
