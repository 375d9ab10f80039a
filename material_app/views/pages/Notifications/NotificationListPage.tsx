import { locator } from 'material_app/start/locator.ts'
import { digits, useLanguage, useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { TabbedPage } from '../../components/Pages/TabbedPage.tsx'
import { NotificationsListView } from './NotificationsListView.tsx'

/** All that came for the user, and by its kind. */
export default function NotificationListPage({ args }: { args: { notificationId: string | undefined } }) {
  const text = useText()
  const language = useLanguage()
  const { notifications } = locator()
  const [, ...types] = useBloc(notifications, ({ notificationTypes }) => notificationTypes)
  const [all, ...counts] = useBloc(notifications, bloc => [
    bloc.newNotificationCount,
    ...bloc.notificationTypes.slice(1).map(type => bloc.unreadCount(type)),
  ])
  const counted = (label: string, count = 0) => (count > 0 ? `${label} ${digits(count, language)}` : label)
  const tabs = {
    all: {
      label: counted(text('all_notifications'), all),
      content: <NotificationsListView type="" wantedId={args.notificationId} />,
    },
    ...Object.fromEntries(
      types.map(({ type = '', label }, index) => [
        type,
        { label: counted(label || type, counts[index]), content: <NotificationsListView type={type} /> },
      ]),
    ),
  }
  return <TabbedPage title={text('notifications')} actions={[]} tabs={tabs} first="all" />
}
