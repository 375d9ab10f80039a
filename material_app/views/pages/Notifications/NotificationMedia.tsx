/*
 * Draws the media that a notice is about: nothing for no items, a description and a wide picture
 * for one, and a part that unfolds into rows for several. Titles and descriptions are chosen by
 * whether the app is in English.
 */
import { cutText } from 'material_app/utils/textDirection.ts'
import { type TextKey, useLanguage, useText } from 'material_app/utils/texts.ts'
import { type NotificationItemModel, notificationItemTitle } from 'shared/models/Notification.ts'
import { formatDurationText } from 'shared/models/timeTexts.ts'
import { MediaListRow } from '../../components/Media/MediaListRow.tsx'
import { MediaPicture } from '../../components/Media/MediaPicture.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { mediaOfItem, playerAddress } from './itemAddresses.ts'
import styles from './NotificationMedia.module.css'

interface Props {
  items: readonly NotificationItemModel[]
  root: string
  /**
   * Matters only for two items or more, as a single one has nothing to unfold.
   */
  isOpen?: boolean
}

/**
 * By the type of the first item. A missing type, or one not listed here, gets the general heading.
 */
const headings: Readonly<Record<string, TextKey>> = {
  episode: 'view_the_newly_added_episode',
  movie: 'view_the_newly_added_movie',
  stream: 'view_the_newly_added_stream',
}

/** What a notice is about: one media with its picture, or several that unfold. */
export function NotificationMedia({ items, root, isOpen }: Props) {
  const text = useText()
  const isEnglish = useLanguage() === 'en'
  const [first, ...others] = items
  if (!first) return null
  if (!others.length) {
    return (
      <>
        <Description item={first} />
        <span className={styles.picture}>
          <MediaPicture media={mediaOfItem(first, isEnglish)} look="wide" />
        </span>
      </>
    )
  }
  // The list shows all the items, the first included; it was split off only to tell one from
  // several.
  return (
    <details className={styles.several} open={isOpen}>
      <summary className={styles.heading}>
        {text(headings[first.type ?? ''] ?? 'view_the_newly_added')}
        <CustomAssetPicture asset="ic_arrow_down" size={16} />
      </summary>
      {items.map((item, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the items of a notice keep their places
        <MediaNotificationTile key={index} item={item} root={root} />
      ))}
    </details>
  )
}

/**
 * There is no falling back to the other language: a notice with only an English description shows
 * none in Persian.
 */
const descriptionOf = ({ description, fa_description }: NotificationItemModel, isEnglish: boolean) =>
  isEnglish ? description : fa_description

function Description({ item }: { item: NotificationItemModel }) {
  const description = descriptionOf(item, useLanguage() === 'en')
  // An empty description draws no paragraph, so it leaves no gap.
  return description ? (
    <p className={styles.description} {...cutText(description)}>
      {description}
    </p>
  ) : null
}

/**
 * One row of the unfolded list, with the duration as its line and the description below. An item
 * without an address in the player gets null as its href.
 */
function MediaNotificationTile({ item, root }: { item: NotificationItemModel; root: string }) {
  const text = useText()
  const language = useLanguage()
  return (
    <MediaListRow
      media={mediaOfItem(item, language === 'en')}
      title={notificationItemTitle(item, language === 'en')}
      lines={[formatDurationText(item.duration, text, language)]}
      href={playerAddress(root, item) ?? null}
    >
      <Description item={item} />
    </MediaListRow>
  )
}
