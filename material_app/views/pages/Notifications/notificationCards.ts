/*
 * Works out what the card of a notice shows and what its button does. cardOf asks cardKindOf for
 * the kind, then lays the result of that kind's entry in `cards` over the notice's own texts. An
 * entry therefore replaces a title or body just by setting that key. Buttons either carry an
 * address or run something themselves, and entries leave the button out where there is nothing to
 * open.
 */
import reviewPicture from 'material_app/assets/Images/img_review_state.svg'
import type { IconName } from 'material_app/assets/icons.ts'
import { leitnerTab } from 'material_app/router/entries.ts'
import { pushRoute } from 'material_app/router/navigation.ts'
import { leadsSomewhere, openAppLink } from 'material_app/router/openAppLink.ts'
import { locator } from 'material_app/start/locator.ts'
import { openStorePage } from 'material_app/utils/openStorePage.ts'
import { type TextKey, translate } from 'material_app/utils/texts.ts'
import {
  type NotificationItemModel,
  type NotificationModel,
  notificationBody,
  notificationTitle,
} from 'shared/models/Notification.ts'
import { leitnerRouteSegment } from 'shared/models/routePaths.ts'
import { withoutMarkup } from 'shared/utils/withoutMarkup.ts'
import { openBeside } from '../../components/Pages/openBeside.ts'
import { type CardKind, cardKindOf } from './cardKindOf.ts'
import { commentsAddress, playerAddress } from './itemAddresses.ts'

export interface CardContent {
  /** Stands in front of the texts. */
  readonly picture: string | IconName
  readonly title?: string
  readonly body?: string
  /** Stands below the texts. */
  readonly image?: string
  readonly isSquare?: boolean
  readonly items?: readonly NotificationItemModel[]
  readonly button?: CardButton
  /** The user can turn it down, too. */
  readonly isOffer?: boolean
  /** The app made it: it stays until it is done. */
  readonly isOwn?: boolean
}

interface CardButton {
  readonly label: TextKey
  /**
   * The entries below set either this or `run`, not both.
   */
  readonly href?: string
  /** Gets what closes the list where it lies in front of a page. */
  readonly run?: (closeList: () => void) => void
  /** A tap anywhere on the card does the same. */
  readonly isWide?: boolean
}

interface Shown {
  readonly notification: NotificationModel
  /** The tab from which the list was opened: /home */
  readonly root: string
}

const logo = '/icon.svg'

/**
 * The Record type demands an entry for each CardKind, so a new kind doesn't compile without one.
 * The entries are functions, so that language, version and tab are read when a card is made.
 */
const cards: Readonly<Record<CardKind, (shown: Shown) => CardContent>> = {
  reply: ({ notification, root }) => {
    const { id, title, body, url, data } = notification
    // The first item alone decides. Without items there is no address and the link below takes
    // over.
    const address = commentsAddress(root, data.items[0])
    // With `||` an empty url falls through to the one in `data`.
    const link = url || data.url
    // The list closes before the app moves on. Comments in the app come before the link, which is
    // opened along with the id of the notice.
    const open = (closeList: () => void) => {
      closeList()
      if (address) void pushRoute(address)
      else openAppLink(link, id)
    }
    // Title and body are spread in on a condition because a key set to undefined would still wipe
    // out the notice's text in cardOf. The button exists just where `open` has an address or a
    // link that leads somewhere.
    return {
      picture: logo,
      // Our own texts stand in for those that the notice lacks.
      ...(!textsOf(notification).title && { title: withoutMarkup(title) }),
      ...(!textsOf(notification).body && { body: withoutMarkup(body) }),
      button: address || (link && leadsSomewhere(link)) ? { label: 'view_answer', run: open } : undefined,
    }
  },
  media: ({ notification, root }) => {
    const { image_url, data } = notification
    const [first, ...others] = data.items
    const href = first && playerAddress(root, first)
    // One playable item makes the whole card a link to the player. With two or more, the card
    // lists them and has no button of its own.
    return {
      picture: (data.action === 'stream' && image_url) || 'ic_play_linear',
      items: data.items,
      ...(!others.length && href && { isOffer: true, button: { label: 'watch_now', href, isWide: true } }),
    }
  },
  userName: ({ root }) => ({
    picture: 'ic_setting',
    title: translate('username_notification_title'),
    body: translate('update_username_notification_description'),
    button: { label: 'set_username', run: () => void openBeside(`${root}/updateUsername`) },
    isOwn: true,
  }),
  update: () => ({
    picture: 'ic_setting',
    title: translate('update_available'),
    body: translate('update_with_version_description', { version: locator().connection.availableVersion ?? '' }),
    button: { label: 'update', run: () => void openStorePage() },
    isOwn: true,
  }),
  box: ({ notification, root }) => {
    const { image_url, data } = notification
    // Built even when `data.id` is lacking, but the button below uses it only if there is an id.
    const href = `${root}/${leitnerRouteSegment(data.id, 'admin')}`
    return { picture: 'ic_leitner_empty', image: image_url, button: data.id ? { label: 'continue', href } : undefined }
  },
  review: () => {
    // The order matters: pushRoute has to wait until selectTab is done, as the page belongs to the
    // tab that is chosen here.
    const review = async (closeList: () => void) => {
      closeList()
      await locator().root.selectTab(leitnerTab)
      await pushRoute('/leitnerRoot/reviewState')
    }
    return { picture: reviewPicture, button: { label: 'review_now', run: review } }
  },
  feature: ({ notification }) => {
    const { image_url, data } = notification
    const { url } = data
    // Without a link that leads somewhere the card still shows its texts and picture, but can't be
    // tapped.
    const isOpen = url && leadsSomewhere(url)
    return {
      picture: logo,
      image: image_url,
      isSquare: true,
      button: isOpen ? { label: 'try_now', run: () => openAppLink(url), isWide: true } : undefined,
    }
  },
}

/**
 * The language is read at each call, so a card made after a change has the new texts.
 */
const textsOf = ({ data }: NotificationModel) => {
  const { isEnglishUi } = locator().settings
  return { title: notificationTitle(data, isEnglishUi), body: notificationBody(data, isEnglishUi) }
}

/** What the card of a notice shows, and where it leads. */
export function cardOf(shown: Shown): CardContent | undefined {
  const kind = cardKindOf(shown.notification)
  // `cards` comes last in the spread so that its texts win. Without a kind, neither the texts nor
  // an entry are worked out.
  return kind && { ...textsOf(shown.notification), ...cards[kind](shown) }
}
