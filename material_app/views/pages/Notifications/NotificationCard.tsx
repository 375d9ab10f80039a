/*
 * Draws one notice as a card, from what cardOf makes of it, and lets the user mark it as read or
 * delete it. Two things are kept apart: whether the notice counts as read, which the shared
 * notifications bloc knows, and whether the card looks new, which is its own state. Scrolling the
 * card into view changes only the first, the command in the menu changes both. Cards with isOwn
 * have no menu and no time, and being seen does not mark them as read.
 */
import type { IconName } from 'material_app/assets/icons.ts'
import { rootOf } from 'material_app/router/openPages.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { cutText, textDirectionOfText } from 'material_app/utils/textDirection.ts'
import { useText } from 'material_app/utils/texts.ts'
import { memo, useEffect, useEffectEvent, useRef, useState } from 'react'
import { VisuallyHidden } from 'react-aria-components'
import { toDate } from 'shared/models/fields.ts'
import type { NotificationModel } from 'shared/models/Notification.ts'
import { FilledButtonTavikComponent } from '../../components/Buttons/FilledButtonTavikComponent.tsx'
import { OutlineButtonTavikComponent } from '../../components/Buttons/OutlineButtonTavikComponent.tsx'
import { onSeen } from '../../components/Media/onSeen.ts'
import { type Command, CommandMenu } from '../../components/Menus/CommandMenu.tsx'
import { useScrollArea } from '../../components/Pages/ScrollArea.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { CustomNetworkImage } from '../../components/Pictures/CustomNetworkImage.tsx'
import { useCloseSheet } from '../../components/Sheets/useCloseSheet.ts'
import { FoldedText } from '../../components/Texts/FoldedText.tsx'
import { useRelativeTime } from '../../components/Texts/useRelativeTime.ts'
import { WrittenLines } from '../../components/Texts/WrittenLines.tsx'
import { prefersReducedMotion } from '../../components/Transitions/prefersReducedMotion.ts'
import styles from './NotificationCard.module.css'
import { NotificationMedia } from './NotificationMedia.tsx'
import { cardOf } from './notificationCards.ts'

interface Props {
  notification: NotificationModel
  /** The first card of the list shows all that it has. */
  isFirst?: boolean
  /** Between it and the card above. */
  hasLine?: boolean
}

/** One notice. It looks new until it is drawn anew, although it counts as read once it was seen. */
export const NotificationCard = memo(function NotificationCard({ notification, isFirst, hasLine }: Props) {
  const text = useText()
  const root = rootOf(usePage().address)
  const closeList = useCloseSheet()
  const { notifications } = locator()
  const place = useRef<HTMLDivElement>(null)
  // Asked once, when the card is first drawn. Reading it from the bloc at each drawing would take
  // the mark away as soon as the card was seen, before the user could notice it.
  const [looksNew, setLooksNew] = useState(() => notifications.isUnread(notification))
  // Settled at the first drawing, so a card that becomes the first one later does not unfold by
  // itself. A single item has nothing to unfold, hence more than one.
  const [isUnfolded] = useState(isFirst && notification.data.items.length > 1)
  // Only a card that starts unfolded flashes. The end of the article's own animation stops it;
  // animations of elements inside bubble up to the same handler and are ignored there.
  const [isFlashing, setFlashing] = useState(isUnfolded)
  const card = cardOf({ notification, root })
  // Without a card nothing is drawn, the ref stays empty and nothing is watched, so such a notice
  // is not marked from here.
  useSeen(place, () => !card?.isOwn && notifications.markAsRead(notification))
  const date = toDate(notification.created_at)
  const time = useRelativeTime(date)
  // Stands below all the hooks, which must run in the same order at each drawing, with or without
  // a card.
  if (!card) return null

  // The card looks read at once, without waiting for the answer, and looks new again if the
  // marking did not succeed.
  const markAsRead = async () => {
    setLooksNew(false)
    if (!(await notifications.markAsRead(notification))) setLooksNew(true)
  }
  // Folds the card first and deletes the notice after that, since the animation needs the card to
  // be still on the page. Declining an offer takes this same path.
  const remove = async () => {
    await close(place.current)
    await notifications.deleteNotification(notification)
  }
  // Marking as read is offered as long as the card looks new, even if being seen has already made
  // the notice count as read; the command then takes the mark off the card.
  const commands = (): readonly Command[] => [
    { name: 'delete', icon: 'ic_delete', label: 'delete_this_notification', run: remove },
    ...(looksNew ? [{ name: 'read', icon: 'ic_single_accept', label: 'mark_as_read', run: markAsRead } as const] : []),
  ]
  const { button, image } = card
  return (
    <div ref={place} className={styles.place} data-line={hasLine || undefined}>
      <article
        className={styles.card}
        data-new={looksNew || undefined}
        data-flashing={isFlashing || undefined}
        onAnimationEnd={({ target, currentTarget }) => target === currentTarget && setFlashing(false)}
      >
        <CardPicture picture={card.picture} />
        <div className={styles.content}>
          {looksNew && <VisuallyHidden>{text('new')}</VisuallyHidden>}
          {card.title && (
            <h2 dir={textDirectionOfText(card.title)} className={styles.title} data-private>
              {card.title}
            </h2>
          )}
          {card.body && (
            <FoldedText lines={6} {...cutText(card.body)} className={styles.body} data-private>
              <WrittenLines text={card.body} />
            </FoldedText>
          )}
          {image && (
            <span className={styles.image} data-square={card.isSquare || undefined}>
              <CustomNetworkImage url={image} ratioType={card.isSquare ? 'square' : 'horizontal'} borderRadius={8} />
            </span>
          )}
          {card.items && <NotificationMedia items={card.items} root={root} isOpen={isUnfolded} />}
          {(button || card.isOffer) && (
            <div className={styles.buttons}>
              {button && (
                <span className={button.isWide ? styles.wide : styles.button}>
                  <FilledButtonTavikComponent
                    label={text(button.label)}
                    href={button.href}
                    onPressed={button.run && (() => button.run?.(closeList))}
                  />
                </span>
              )}
              {card.isOffer && (
                <span className={styles.button}>
                  <OutlineButtonTavikComponent label={text('decline')} onPressed={remove} width={120} />
                </span>
              )}
            </div>
          )}
          {!card.isOwn && !Number.isNaN(date.getTime()) && (
            <time dateTime={notification.created_at} className={styles.time}>
              {time}
            </time>
          )}
        </div>
        {!card.isOwn && (
          <span className={styles.menu}>
            <CommandMenu commands={commands} />
          </span>
        )}
      </article>
    </div>
  )
})

/**
 * The prefix alone decides, so a picture from any other source must not begin with it.
 */
const isIcon = (picture: string): picture is IconName => picture.startsWith('ic_')

/**
 * Takes three kinds of picture: the name of an icon, such as ic_delete, a web address, which is
 * loaded as a network image, and anything else, which goes straight into an img as its source. The
 * alt text is empty because the picture only decorates the card.
 */
const CardPicture = ({ picture }: { picture: string }) => (
  <span className={styles.picture}>
    {isIcon(picture) ? (
      <span className={styles.icon}>
        <CustomAssetPicture asset={picture} size={22} />
      </span>
    ) : /^https?:/.test(picture) ? (
      <CustomNetworkImage url={picture} ratioType="square" borderRadius={8} />
    ) : (
      <img src={picture} alt="" />
    )}
  </span>
)

/** Fine enough for a card that is much higher than its room. */
const steps = Array.from({ length: 51 }, (_, step) => step / 50)

/** Hears when most of a card was seen, or as much of it as there is room for. */
function useSeen(card: React.RefObject<HTMLElement | null>, seen: () => unknown): void {
  const scrollArea = useScrollArea()
  // Calls the newest seen without being a dependency, so a new function at each drawing does not
  // start the watching again.
  const tell = useEffectEvent(seen)
  useEffect(() => {
    if (!card.current) return
    const look = ({ boundingClientRect, intersectionRect }: IntersectionObserverEntry) => {
      // A card 200 high in an area of 600 needs 160 of its height in view. One 1000 high can never
      // show 800 there, so the area counts instead and 480 is enough. That is a ratio of 0.48,
      // which a single threshold of 0.8 would never report; the fine steps do.
      const room = Math.min(boundingClientRect.height, scrollArea.current?.clientHeight ?? 0)
      // An area without height, or none at all, gives a room of 0, and then nothing counts as
      // seen. Nothing here stops a second call, so seen has to bear being called again.
      if (room > 0 && intersectionRect.height >= room * 0.8) tell()
    }
    // What onSeen returns is the cleanup of the effect, which ends the watching when the card
    // goes.
    return onSeen(card.current, look, { threshold: steps })
  }, [card, scrollArea])
}

/** Folds the card, so that those below slide up. */
async function close(card: HTMLElement | null): Promise<void> {
  // Returns at once for users who want little motion, so the deletion follows without delay.
  if (!card || prefersReducedMotion()) return
  // The height is measured in pixels because an animation cannot start from an automatic height.
  const sizes = [`${card.offsetHeight}px`, '0']
  // The animation does not hold its last frame: a card that is still there afterwards has its full
  // height again.
  const closing = card.animate({ height: sizes, opacity: [1, 0] }, { duration: 370, easing: 'ease-in-out' })
  // The user may leave the page meanwhile.
  await closing.finished.catch(() => undefined)
}
