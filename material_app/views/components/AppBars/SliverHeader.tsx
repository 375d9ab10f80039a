/*
 * Lays out the same three zones as `SimpleHeader`, but inside a `PinnedBar` that lets them move
 * with the scrolling. Here the help button is what goes to `useHeaderActions`, and the bell stands
 * on the left in the user's corner. Pages that aren't main pages have a back button in every case.
 */
import { headerHeight, PinnedBar } from '../Pages/PinnedBar.tsx'
import { BackButton } from './BackButton.tsx'
import { HeaderBar } from './HeaderBar.tsx'
import { HelpCenterAction } from './HelpCenterAction.tsx'
import type { HeaderProps } from './headerProps.ts'
import { NotificationAction } from './NotificationAction.tsx'
import { UserCorner } from './UserCorner.tsx'
import { useHeader } from './useHeader.ts'
import { useHeaderActions } from './useHeaderActions.tsx'

interface Props extends HeaderProps {
  /** Stays on the screen instead of scrolling away. */
  pinned?: boolean
}

/**
 * The first thing in a page's scroll area: it leaves with the content, and comes back as soon as the reader
 * scrolls back.
 */
export function SliverHeader({ pinned = false, ...props }: Props) {
  const { title, showTitle = true, isMainPage = false, showAffiliateGift = false, headerKeys, isInnerPage } = props
  const header = useHeader('sliver_header', isInnerPage)
  const actions = useHeaderActions(header, props, <HelpCenterAction header={header} id={headerKeys?.[1]} />)
  // A page with actions of its own gets no bell. This matters on main pages only, since the bell
  // is drawn nowhere else.
  const hasBell = !props.actions
  // Must match what is drawn on the left, or the title gets the wrong room. A main page with bell
  // and gift needs 56 + 48 + 48 = 152, and one with neither 56.
  const leadingWidth = isMainPage
    ? 56 + (hasBell ? 48 : 0) + (showAffiliateGift ? 48 : 0)
    : header.isBranchRoot
      ? 120
      : 48
  // The bar may travel its full height out of view; a travel of 0 keeps a pinned one in place.
  return (
    <PinnedBar height={headerHeight} reach={{ offset: 0, travel: pinned ? 0 : headerHeight }}>
      <HeaderBar
        title={showTitle ? title : ''}
        isPrivateTitle={props.isPrivateTitle}
        isMainPage={isMainPage}
        leadingWidth={leadingWidth}
        leading={
          isMainPage ? (
            <UserCorner header={header} avatarRadius={20} showAffiliateGift={showAffiliateGift}>
              {hasBell && <NotificationAction header={header} id={headerKeys?.[0]} />}
            </UserCorner>
          ) : (
            <BackButton {...props} header={header} maxWidth={80} />
          )
        }
        actions={actions.content}
        actionsWidth={actions.width}
      />
    </PinnedBar>
  )
}
