/*
 * Draws the side navigation: the account button on top, a link for each tab in the middle and the
 * help center at the bottom. The tabs and the selected index come from the caller, so the drawer
 * holds no selection of its own. The account opens as a side page through a press, whereas tabs
 * are links with an address.
 */
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { locator } from '../../../utils/locator.ts'
import { openSidePage } from '../../../utils/openSidePage.ts'
import { useText } from '../../../utils/texts.ts'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import type { BarItem } from '../bottom_navigation/CustomNavBar.tsx'
import { HelpCenterOverlay } from '../HelpCenter/HelpCenterOverlay.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './CustomDrawer.module.css'

/** The tabs of wide screens, with the way to the account above and help below. */
export function CustomDrawer({ items, selectedIndex }: { items: readonly BarItem[]; selectedIndex: number }) {
  const text = useText()
  // Follows the user bloc, so a new picture appears without a reload. A missing or empty address
  // falls back to the profile icon.
  const avatarUrl = useBloc(locator().user, ({ avatarUrl }) => avatarUrl)
  // One comparison of index and selectedIndex decides both the current mark and the icon, which
  // keeps the two in step. An index outside the list simply leaves no tab marked.
  return (
    <aside className={styles.drawer}>
      <TapTavikComponent onTap={() => void openSidePage('account')} semanticLabel={text('account')} borderRadius="50%">
        <span className={styles.avatar}>
          {avatarUrl ? <img src={avatarUrl} alt="" /> : <CustomAssetPicture asset="ic_profile" />}
        </span>
      </TapTavikComponent>
      <nav className={styles.tabs}>
        {items.map((item, index) => (
          <div key={item.id} id={item.id}>
            <TapTavikComponent
              href={item.address}
              isCurrent={index === selectedIndex}
              className={styles.tab}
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
