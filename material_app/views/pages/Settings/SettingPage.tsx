/*
 * Builds the list of settings from live values of several blocs and draws it as titled groups of
 * rows. Most rows link to a page below this one, and some show their present value at the end; the
 * update row runs an action instead. The groups are computed anew on each render, so a change in a
 * bloc or in the language shows up in the rows without further state here.
 */
import { pathOf } from 'material_app/router/navigation.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { openStorePage } from 'material_app/utils/openStorePage.ts'
import { digits, type TextKey, useLanguage, useText } from 'material_app/utils/texts.ts'
import { RouterProvider } from 'react-aria-components'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { ColumnPage } from '../../components/Pages/ColumnPage.tsx'
import { openBeside } from '../../components/Pages/openBeside.ts'
import { ItemBoxContainer } from '../../components/Tiles/ItemBoxContainer.tsx'
import type { LabeledIconTileProps } from '../../components/Tiles/LabeledIconTile.tsx'
import { VersionComponent } from './VersionComponent.tsx'

/** All settings, each on a page of its own. */
export default function SettingPage() {
  const text = useText()
  const language = useLanguage()
  // Each href below is built on this path, so the detail pages are addressed under the page that
  // lists them.
  const address = pathOf(usePage().address)
  const { settings, user, controlCenter, connection } = locator()
  const [isKnown, brightness] = useBloc(settings, bloc => [bloc.hasUpdate, bloc.brightness] as const)
  // Either source is enough: a version announced by the connection, or an update that the settings
  // bloc already knows of.
  const hasUpdate = useBloc(connection, ({ availableVersion }) => availableVersion !== undefined) || isKnown
  // A missing user and an empty username both count as lacking one, and the account row then gets
  // a count of 1.
  const lacksUsername = useBloc(user, ({ user }) => !user?.username)
  // While this is undefined the daily goal row has no trailing text, but a goal of 0 would still
  // be shown. The no-break space keeps the number and its unit on one line.
  const minutes = useBloc(controlCenter, ({ dailyGoalMinutes }) => dailyGoalMinutes)

  const groups: readonly (readonly [TextKey, readonly LabeledIconTileProps[]])[] = [
    [
      'preferences',
      [
        {
          title: 'account',
          iconAsset: 'ic_profile',
          href: `${address}/account`,
          count: lacksUsername ? 1 : undefined,
        },
        ...(hasUpdate ? [{ title: 'update', iconAsset: 'ic_update', onTap: openStorePage } as const] : []),
        { title: 'theme', iconAsset: 'ic_theme', href: `${address}/theme`, trailingText: text(brightness) },
        { title: 'sound', iconAsset: 'ic_handy_speaker', href: `${address}/soundSetting` },
        {
          title: 'language',
          iconAsset: 'ic_language',
          href: `${address}/language`,
          trailingText: text(language === 'en' ? 'english' : 'persian'),
        },
        {
          title: 'daily_goal',
          iconAsset: 'ic_learning_daily',
          href: `${address}/notificationDailyGoal`,
          trailingText: minutes === undefined ? undefined : `${digits(minutes, language)}\u00A0${text('minutes')}`,
        },
      ],
    ],
    [
      'notifications_upper',
      [
        { title: 'notifications', iconAsset: 'ic_notification', href: `${address}/notifications` },
        {
          title: 'notification_control_center',
          iconAsset: 'ic_notification_status',
          href: `${address}/notificationControlCenter`,
        },
      ],
    ],
    [
      'legal_about_us',
      [
        {
          title: 'intellectual_property',
          iconAsset: 'ic_intellectual_property',
          href: `${address}/intellectualProperty`,
        },
        { title: 'privacy_policy', iconAsset: 'ic_privacy_policy', href: `${address}/privacyPolicy` },
      ],
    ],
  ]
  // RouterProvider hands the links of react-aria to openBeside, where they would otherwise load a
  // new document. Dividers stand between rows only: of five items, those at index 0 to 3 get one
  // and the last does not.
  return (
    <ColumnPage title="settings">
      <RouterProvider navigate={to => void openBeside(to)}>
        {groups.map(([title, items]) => (
          <ItemBoxContainer
            key={title}
            title={title}
            duration={250}
            items={items.map((item, index) => ({ ...item, showDivider: index < items.length - 1 }))}
          />
        ))}
        <VersionComponent />
      </RouterProvider>
    </ColumnPage>
  )
}
