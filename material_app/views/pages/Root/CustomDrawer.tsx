/*
 * Draws the side column from a ready list of tabs, whose titles and addresses the caller has
 * already filled in, and keeps no state of its own. The tab at selectedIndex gets its other icon
 * and is marked as current; an index of -1 marks none. Tabs are links to their address, while the
 * avatar opens the account page under the root segment that is current at the moment of the tap.
 * Each id sits on a wrapper around its tab.
 */
import { currentRootSegment } from 'material_app/router/navigation.ts'
import { textButtonPadding, useScreen } from 'material_app/utils/responsive.ts'
import { useText } from 'material_app/utils/texts.ts'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { HelpCenterOverlay } from '../../components/HelpCenter/HelpCenterOverlay.tsx'
import { openBeside } from '../../components/Pages/openBeside.ts'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { UserAvatar } from '../../components/Pictures/UserAvatar.tsx'
import styles from './CustomDrawer.module.css'
import type { BarItem } from './CustomNavBar.tsx'

/** The tabs of wide screens, with the way to the account above and help below. */
export function CustomDrawer({ items, selectedIndex }: { items: readonly BarItem[]; selectedIndex: number }) {
  const text = useText()
  // Worked out once for all tabs, since each of them has an icon before its label.
  const padding = textButtonPadding(useScreen().kind, { hasPrefixIcon: true })
  return (
    <aside className={styles.drawer}>
      <TapTavikComponent
        onTap={() => void openBeside(`/${currentRootSegment()}/account`)}
        semanticLabel={text('account')}
        borderRadius="50%"
      >
        <UserAvatar radius={24} />
      </TapTavikComponent>
      <nav className={styles.tabs}>
        {items.map((item, index) => (
          <div key={item.id} id={item.id}>
            <TapTavikComponent
              href={item.address}
              isCurrent={index === selectedIndex}
              className={styles.tab}
              padding={padding}
              hoverEffect
            >
              <CustomAssetPicture asset={index === selectedIndex ? item.selectedIcon : item.unselectedIcon} />
              <span className={styles.label}>{item.title}</span>
            </TapTavikComponent>
          </div>
        ))}
      </nav>
      <HelpCenterOverlay />
    </aside>
  )
}
