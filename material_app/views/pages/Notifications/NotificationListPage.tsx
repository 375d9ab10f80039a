/*
 * Shows the notices in tabs, one for all of them and one for each further kind that has a name,
 * with the number of unread ones in the label. Both come from the notifications bloc, so the
 * labels follow it.
 */
import { locator } from 'material_app/start/locator.ts'
import { digits, type TextKey, useLanguage, useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { TabbedPage } from '../../components/Pages/TabbedPage.tsx'
import { NotificationsListView } from './NotificationsListView.tsx'

/** For tabs that come without a label. */
const ownLabels: Readonly<Record<string, TextKey>> = {
  media: 'video_root',
  leitner: 'leitners',
  rewards: 'rewards_dashboard',
}

/** All that came for the user, and by its kind. */
export default function NotificationListPage({ args }: { args: { notificationId: string | undefined } }) {
  const text = useText()
  const language = useLanguage()
  const { notifications } = locator()
  // The first entry is left out, as the tab for all is written by hand below.
  const [, ...types] = useBloc(notifications, ({ notificationTypes }) => notificationTypes)
  // Leaves out the same first entry, so that places agree: with all, media and leitner, counts[0]
  // belongs to media, as types[0] does.
  const [all, ...counts] = useBloc(notifications, bloc => [
    bloc.newNotificationCount,
    ...bloc.notificationTypes.slice(1).map(type => bloc.unreadCount(type)),
  ])
  // A count of 0, or none, leaves the label bare; 3 is added after a space, in the digits of the
  // language.
  const withNew = (label: string, count = 0) => (count > 0 ? `${label} ${digits(count, language)}` : label)
  const tabs = {
    all: {
      label: withNew(text('all_notifications'), all),
      content: <NotificationsListView type="" wantedId={args.notificationId} />,
    },
    ...Object.fromEntries(
      types.flatMap(({ type = '', label }, index) => {
        // A label that came with the type goes before the app's own one.
        const name = label || (ownLabels[type] && text(ownLabels[type]))
        // What has no name is found among all.
        if (!name) return []
        // The index also counts the types that were skipped, so it still fits counts.
        return [[type, { label: withNew(name, counts[index]), content: <NotificationsListView type={type} /> }]]
      }),
    ),
  }
  // Opens with all, the only tab that is told of the wanted notice.
  return <TabbedPage title={text('notifications')} actions={[]} tabs={tabs} first="all" />
}
