/*
 * Shows the notices of one tab as a paged, windowed list of cards. Notices pass from the page's
 * list through PagedPart to Cards, which marks those without a card as read and draws the others.
 * For the empty type, the app's own notices stand in a plain list above the fetched ones. Both
 * parts work with `own`: it settles which fetched notices are left out as doubles, which card
 * counts as the first, and whether the picture for an empty list may appear.
 */
import bell from 'material_app/assets/Images/img_bell_cta.svg'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { followAppLifecycle } from 'material_app/utils/appLifecycle.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useCallback, useEffect, useMemo } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { NotificationDataModel, NotificationModel } from 'shared/models/Notification.ts'
import { PagedPart } from '../../components/Lists/PagedPart.tsx'
import { useReadAgain } from '../../components/Lists/useReadAgain.ts'
import { WindowedList } from '../../components/Pages/WindowedList.tsx'
import { cardKindOf } from './cardKindOf.ts'
import { NotificationCard } from './NotificationCard.tsx'
import styles from './NotificationsListView.module.css'

interface Props {
  /** Empty: all notices, also those of the app itself. */
  type: string
  wantedId?: string
}

/** The notices of one tab. */
export function NotificationsListView({ type, wantedId }: Props) {
  const list = usePageBloc(() => locator().notifications.list(type, wantedId), type)
  useReadAgain(list, () => list.refresh())
  // Coming back to the app while a read is running starts no second one. What followAppLifecycle
  // returns becomes the effect's cleanup, so a new `list` replaces the old listener.
  useEffect(() => followAppLifecycle({ resumed: () => void (list.loading || list.refresh()) }), [list])
  const ownTypes = useBloc(locator().notifications, ({ ownNotices }) => ownNotices)
  // The memo keeps the array the same between renderings. A new one each time would make Cards
  // filter its items anew.
  const own = useMemo(() => (type ? [] : ownTypes.map(ownNotice)), [type, ownTypes])
  return (
    <div className={styles.list}>
      {own.length > 0 && (
        <ul>
          {own.map((notice, index) => (
            <li key={notice.id}>
              <NotificationCard notification={notice} hasLine={index > 0} />
            </li>
          ))}
        </ul>
      )}
      <PagedPart
        list={list}
        waiting={<NotificationItemSkeleton count={6} />}
        waitingForMore={<NotificationItemSkeleton count={3} />}
        empty={!own.length && <NoNotificationCta />}
      >
        {items => <Cards items={items} own={own} />}
      </PagedPart>
    </div>
  )
}

/**
 * The ids double as React keys, and Cards compares them with those of fetched notices, so notices
 * shown together need different ones.
 */
const ownIds = { update: '001', userName: '0', firebase: '' }

/** The notices that the app makes itself look like all others. */
const ownNotice = (contentType: keyof typeof ownIds) =>
  NotificationModel.create({
    id: ownIds[contentType],
    data: NotificationDataModel.create({ contentType, notificationType: 'critical' }),
  })

interface CardsProps {
  /** The very array of the list: with a new one at each rendering, refused marks would be sent again and again. */
  items: readonly NotificationModel[]
  own: readonly NotificationModel[]
}

function Cards({ items, own }: CardsProps) {
  const text = useText()
  // With own notices above, the fetched card at index 0 isn't the first one on the screen and must
  // not get `isFirst`.
  const startsList = !own.length
  // Notices without a card can't be seen, and the bell would count them for ever.
  useEffect(() => {
    for (const each of items) if (!cardKindOf(each)) void locator().notifications.markAsRead(each)
  }, [items])
  // With an own notice '001' above, a fetched '001' drops out here.
  const shown = useMemo(
    () => items.filter(each => cardKindOf(each) && !own.some(({ id }) => id === each.id)),
    [items, own],
  )
  // `index` counts within `shown`, after the filter, so the first visible card has no line even if
  // notices before it were dropped.
  const draw = useCallback(
    (each: NotificationModel, index: number) => (
      <NotificationCard notification={each} isFirst={startsList && index === 0} hasLine={index > 0} />
    ),
    [startsList],
  )
  // PagedPart judges by the unfiltered list. Here all its notices may have dropped out, which
  // needs the same picture.
  if (!shown.length && startsList) return <NoNotificationCta />
  return (
    <WindowedList items={shown} itemKey={idOf} label={text('notifications')}>
      {draw}
    </WindowedList>
  )
}

const idOf = ({ id }: NotificationModel) => id

const NotificationItemSkeleton = ({ count }: { count: number }) =>
  Array.from({ length: count }, (_, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: they are all alike
    <div key={index} className={styles.skeleton} aria-hidden="true">
      <span />
      <span />
      <span />
    </div>
  ))

function NoNotificationCta() {
  const text = useText()
  return (
    <div className={styles.empty}>
      <img src={bell} alt="" />
      <h2 className={styles.emptyTitle}>{text('no_notifications_title')}</h2>
      <p className={styles.emptyText}>{text('no_notifications_description')}</p>
    </div>
  )
}
