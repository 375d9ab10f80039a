/*
 * Draws the back arrow of a header and, at the root of a branch, the title of the previous page
 * beside it. A press runs `onBack` if the page gave one, and otherwise goes back on the page
 * stack.
 */
import { backArrow } from 'material_app/router/dropSecondTaps.ts'
import { pageStack } from 'material_app/router/navigation.ts'
import { cutText } from 'material_app/utils/textDirection.ts'
import { type TextKey, useText } from 'material_app/utils/texts.ts'
import { TextButtonTavikComponent } from '../Buttons/TextButtonTavikComponent.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './header.module.css'
import type { HeaderProps } from './headerProps.ts'
import { pageTitleForCurrentRoute } from './pageTitle.ts'
import type { Header } from './useHeader.ts'

interface Props extends Pick<HeaderProps, 'previousPageTitle' | 'onBack'> {
  header: Header
  color?: string
  maxWidth: number
}

/**
 * Pixels of `maxWidth` that the title doesn't get: 120 from `SimpleHeader` leaves it 80, and 80
 * from `SliverHeader` leaves it 40.
 */
const widthBeforeTitle = 40

export function BackButton({ header, previousPageTitle, onBack, color, maxWidth }: Props) {
  const text = useText()
  // An empty previous title falls back to the route's title as well, not just a missing one.
  const title = previousPageTitle || text(pageTitleForCurrentRoute(header.location) as TextKey)
  return (
    <TextButtonTavikComponent
      semanticLabel={text('back')}
      name={backArrow}
      onPressed={onBack ?? (() => void pageStack().back())}
      color={color}
      padding="0 0 0 16px"
      minimumSize={{ width: 48, height: 48 }}
      icon={<CustomAssetPicture asset="ic_back" size={16} />}
      labelWidget={
        header.isBranchRoot && (
          <span {...cutText(title)} className={styles.backTitle} style={{ maxWidth: maxWidth - widthBeforeTitle }}>
            {title}
          </span>
        )
      }
    />
  )
}
