/*
 * Builds the start of a header on a phone: the user's picture, which leads to the account page,
 * then the given children, then the gift if it is asked for. Presses on the picture and the gift
 * are logged through the header, which also supplies the address that the link is built on.
 */
import { useScreen } from 'material_app/utils/responsive.ts'
import { useText } from 'material_app/utils/texts.ts'
import type { ReactNode } from 'react'
import { AffiliateGift } from '../Affiliate/AffiliateGift.tsx'
import { TextButtonTavikComponent } from '../Buttons/TextButtonTavikComponent.tsx'
import { UserAvatar } from '../Pictures/UserAvatar.tsx'
import styles from './header.module.css'
import type { Header } from './useHeader.ts'

interface Props {
  /**
   * Its location has lost any query and closing slash, so from /home/ the link becomes
   * /home/account.
   */
  header: Header
  avatarRadius: number
  showAffiliateGift: boolean
  children?: ReactNode
}

/** The left end of a tab's root on phones. Wider screens have the user's picture beside the page. */
export function UserCorner({ header, avatarRadius, showAffiliateGift, children }: Props) {
  const text = useText()
  // On other screens the children go too, not only the picture and the gift.
  if (useScreen().kind !== 'mobile') return null
  return (
    <>
      <div className={styles.avatar}>
        <TextButtonTavikComponent
          semanticLabel={text('user_avatar')}
          href={`${header.location}/account`}
          onPressed={() => header.log('user_avatar')}
          labelWidget={<UserAvatar radius={avatarRadius} />}
        />
      </div>
      {children}
      {showAffiliateGift && <AffiliateGift onTap={() => header.log('affiliate')} />}
    </>
  )
}
