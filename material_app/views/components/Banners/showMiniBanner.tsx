import type { MiniBanner } from '../../../models/MiniBanner.ts'
import { isPlayerRouteActive, pageStack } from '../../../router/navigation.ts'
import { locator } from '../../../utils/locator.ts'
import { translate } from '../../../utils/texts.ts'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './Banners.module.css'

/** Takes the place of the banner that is shown, if any. Made anew, it has all of its time even when it is shown again. */
export const showMiniBanner = (banner: MiniBanner): void => locator().settings.showMiniBanner({ ...banner })

export const dismissMiniBanner = (): void => locator().settings.hideMiniBanner()

/** Something happened to a download: leads to the downloads. */
export function showViewMiniBanner(message: string): void {
  const view = async () => {
    dismissMiniBanner()
    if (isPlayerRouteActive()) await pageStack().back()
    await locator().root.selectTab(2)
  }
  showMiniBanner({
    content: message,
    stacked: true,
    actions: (
      <TapTavikComponent onTap={view} color="#181a20" borderRadius={8}>
        <span className={styles.view}>{translate('view')}</span>
      </TapTavikComponent>
    ),
  })
}

export const showDisconnectedFromPlayerBanner = (): void =>
  showMiniBanner({
    leading: <CustomAssetPicture asset="ic_add_to_media" />,
    content: translate('disconnected_from_player'),
  })

/** A word went into a box, and can be taken out again. */
export function showAddedToLeitnerBanner({ boxId, wordId }: { boxId: number; wordId: number }): void {
  const undo = async () => {
    if (!(await locator().settings.removeLeitnerWord(boxId, wordId))) return
    showMiniBanner({ content: translate('removed_from_leitner'), closeIcon: translate('ok') })
  }
  showMiniBanner({
    leading: <CustomAssetPicture asset="ic_single_accept" />,
    content: translate('added_to_leitner'),
    closeIcon: (
      <span className={styles.undo}>
        <CustomAssetPicture asset="ic_undo" />
        {translate('undo_add_to_leitner')}
      </span>
    ),
    onClose: undo,
    duration: 7000,
  })
}
