import { useScreen } from 'material_app/utils/responsive.ts'
import { useText } from 'material_app/utils/texts.ts'
import { type ReactNode, use } from 'react'
import { TextButtonTavikComponent } from '../Buttons/TextButtonTavikComponent.tsx'
import styles from './header.module.css'
import { HeaderFeaturesContext } from './headerFeatures.ts'
import type { Header } from './useHeader.ts'

interface Props {
  header: Header
  avatarRadius: number
  showAffiliateGift: boolean
  children?: ReactNode
}

/** The left end of a tab's root on phones. Wider screens have the user's picture beside the page. */
export function UserCorner({ header, avatarRadius, showAffiliateGift, children }: Props) {
  const text = useText()
  const { avatar, AffiliateGift } = use(HeaderFeaturesContext)
  if (useScreen().kind !== 'mobile') return null
  return (
    <>
      {avatar && (
        <div className={styles.avatar}>
          <TextButtonTavikComponent
            semanticLabel={text('user_avatar')}
            href={`${header.location}/account`}
            onPressed={() => header.log('user_avatar')}
            labelWidget={avatar(avatarRadius)}
          />
        </div>
      )}
      {children}
      {showAffiliateGift && AffiliateGift && <AffiliateGift onTap={() => header.log('affiliate')} />}
    </>
  )
}
