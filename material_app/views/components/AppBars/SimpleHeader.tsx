/*
 * Lays out a header that doesn't scroll by itself, filling the three zones of `HeaderBar`. A main
 * page has the user's corner on the left, other pages the back button or nothing. The bell is
 * handed to `useHeaderActions`, which returns the right side together with its width.
 */
import type { ReactNode } from 'react'
import { BackButton } from './BackButton.tsx'
import { HeaderBar } from './HeaderBar.tsx'
import type { HeaderProps } from './headerProps.ts'
import { NotificationAction } from './NotificationAction.tsx'
import { UserCorner } from './UserCorner.tsx'
import { useHeader } from './useHeader.ts'
import { useHeaderActions } from './useHeaderActions.tsx'

interface Props extends HeaderProps {
  /**
   * Without effect on a main page, which has the user's corner there.
   */
  showBack?: boolean
  whiteBackButton?: boolean
  /** Stands under the bar. */
  bottom?: ReactNode
}

/** The header that stays where it is. */
export function SimpleHeader({ showBack = true, whiteBackButton = false, bottom, ...props }: Props) {
  const { title, showTitle = true, isMainPage = false, showAffiliateGift = false, headerKeys, isInnerPage } = props
  const header = useHeader('simple_header', isInnerPage)
  const actions = useHeaderActions(header, props, <NotificationAction header={header} id={headerKeys?.[0]} />)
  // No button takes no room. At a branch root the button carries a title and gets 120, the same as
  // its `maxWidth`; elsewhere 48 fits the bare arrow, whose minimum width that is.
  const backWidth = !showBack ? 0 : header.isBranchRoot ? 120 : 48
  return (
    <header>
      <HeaderBar
        title={showTitle ? title : ''}
        isPrivateTitle={props.isPrivateTitle}
        isMainPage={isMainPage}
        leadingWidth={isMainPage ? (showAffiliateGift ? 120 : 64) : backWidth}
        leading={
          isMainPage ? (
            <UserCorner header={header} avatarRadius={24} showAffiliateGift={showAffiliateGift} />
          ) : (
            showBack && (
              <BackButton {...props} header={header} maxWidth={120} color={whiteBackButton ? '#ffffff' : undefined} />
            )
          )
        }
        actions={actions.content}
        actionsWidth={actions.width}
      />
      {bottom}
    </header>
  )
}
