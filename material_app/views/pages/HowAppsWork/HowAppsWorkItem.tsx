/*
 * Draws one row of the help page: picture, texts, level and the share already watched, along with
 * a placeholder for the time before the rows are known. The row holds no state: the page tells it
 * when its video is being fetched and receives the url when it is tapped.
 */
import { TutorialBloc } from 'material_app/blocs/tutorials/TutorialBloc.ts'
import { useScreen } from 'material_app/utils/responsive.ts'
import { isMixed, textDirectionOfText } from 'material_app/utils/textDirection.ts'
import type { NeedAHand } from 'shared/models/NeedAHand.ts'
import { photoUrlForRatio } from 'shared/models/Photo.ts'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { LoadingWidget } from '../../components/Loading/LoadingWidget.tsx'
import { CustomNetworkImage } from '../../components/Pictures/CustomNetworkImage.tsx'
import { MediaLevelBadge } from '../../components/Pictures/MediaLevelBadge.tsx'
import { LinearProgressComponent } from '../../components/Progress/LinearProgressComponent.tsx'
import { Bar } from '../../components/Skeletons/pieces.tsx'
import styles from './HowAppsWorkPage.module.css'

interface Props {
  /**
   * Its url decides whether the row can be tapped at all; the rest is only shown.
   */
  item: NeedAHand
  /** Its video is on the way. */
  isOpening: boolean
  /**
   * Called with the item's url, and only where TutorialBloc.namesVideo accepts it.
   */
  onOpen: (url: string) => void
}

/** A help video, with how much of it has been watched. */
export function HowAppsWorkItem({ item, isOpening, onOpen }: Props) {
  // The kind of screen goes into the choice of the photo's url.
  const { kind } = useScreen()
  // The default gives namesVideo and `onOpen` a string even for an item without a url.
  const { url = '', title, description, photo, level, last_time, duration } = item
  // A url that names no video leaves `onTap` undefined, so the row is still shown but offers
  // nothing to press. While the video is on its way, the spinner takes the place of the level
  // badge. The bar needs both numbers above 0, which hides it for unwatched videos and keeps the
  // division away from a zero duration: 30 of 120 gives 0.25.
  return (
    <li>
      <TapTavikComponent
        onTap={TutorialBloc.namesVideo(url) ? () => onOpen(url) : undefined}
        borderRadius={16}
        className={styles.link}
      >
        <span className={styles.item}>
          <CustomNetworkImage url={photoUrlForRatio(photo, 'horizontal', kind)} ratioType="horizontal" />
          <span className={styles.strip}>
            <span dir={textDirectionOfText([title, description].join(' '))} className={styles.texts}>
              <strong data-mixed={isMixed(title)} className={styles.title}>
                {title}
              </strong>
              <span data-mixed={isMixed(description)} className={styles.description}>
                {description}
              </span>
            </span>
            {isOpening ? <LoadingWidget radius={14} strokeWidth={3} color="#fff" /> : <MediaLevelBadge level={level} />}
          </span>
          {last_time > 0 && duration > 0 && (
            <span className={styles.progress}>
              <LinearProgressComponent value={last_time / duration} height={4} />
            </span>
          )}
        </span>
      </TapTavikComponent>
    </li>
  )
}

/** Its place until it has come. */
export const WaitingItem = () => (
  <li aria-hidden className={styles.waiting}>
    <Bar width="40%" />
    <Bar width="70%" height={12} />
  </li>
)
