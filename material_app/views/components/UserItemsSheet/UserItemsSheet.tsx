/*
 * Builds the menu of the user's own content, rewards and system entries. Each group is a plain
 * list of tiles that either link to an address or run an action, and one helper draws them all.
 * That helper wraps every tap so that the sheet closes first. The rewards group appears only where
 * the environment enables affiliates.
 */
import { LeitnerWordListPageArguments } from 'material_app/models/Arguments/LeitnerWordListPageArguments.ts'
import { currentRootSegment } from 'material_app/router/navigation.ts'
import { features } from 'material_app/start/features.ts'
import { useText } from 'material_app/utils/texts.ts'
import { currentEnvironment } from 'shared/utils/Environment.ts'
import { openBeside } from '../Pages/openBeside.ts'
import { SheetToolbar } from '../Sheets/SheetToolbar.tsx'
import { useCloseSheet } from '../Sheets/useCloseSheet.ts'
import { ItemBoxContainer } from '../Tiles/ItemBoxContainer.tsx'
import type { LabeledIconTileProps } from '../Tiles/LabeledIconTile.tsx'
import styles from './UserItemsSheet.module.css'

/**
 * Keeps the viewer under the current root: below "home", "settings" becomes "/home/settings".
 */
const page = (name: string) => `/${currentRootSegment()}/${name}`

const difficultWords = LeitnerWordListPageArguments.toBase64String({ is_difficult: true, show_word_type_filter: true })

/**
 * A function rather than a constant, because the root segment can differ each time the sheet is
 * drawn. The two addresses under leitnerRoot are fixed and ignore it.
 */
const content = (): readonly LabeledIconTileProps[] => [
  { title: 'saved_videos', iconAsset: 'ic_bookmark', href: page('bookmarks') },
  { title: 'playlists', iconAsset: 'ic_playlist', href: page('playlists') },
  { title: 'recently_played', iconAsset: 'ic_clock', href: page('recentlyPlayed') },
  {
    title: 'recent_leitners',
    iconAsset: 'ic_recent_leitner',
    href: '/leitnerRoot/leitnerBank?ordering=last_activity',
    extra: { leitnerType: 'admin', ordering: 'last_activity' },
  },
  { title: 'subscribed_content', iconAsset: 'ic_subscribe', href: page('subscribedContent') },
  { title: 'word_lists', iconAsset: 'ic_word_box', href: `/leitnerRoot/leitnerWordList/${difficultWords}` },
]

const rewards = (): readonly LabeledIconTileProps[] => [
  { title: 'rewards_dashboard', iconAsset: 'ic_box', href: page('affiliateDashboardPage') },
]

/**
 * These entries act instead of linking, so they carry a tap handler and no address.
 */
const system = (): readonly LabeledIconTileProps[] => [
  { title: 'settings', iconAsset: 'ic_setting', onTap: () => void openBeside(page('settings')) },
  { title: 'report_and_feedback', iconAsset: 'ic_report', onTap: () => void features.giveFeedback('userMenu') },
]

/** What belongs to the user, wherever in the app that is. */
export function UserItemsSheet() {
  const text = useText()
  const close = useCloseSheet()
  const group = (title: 'my_content' | 'reward_and_profile' | 'system', items: readonly LabeledIconTileProps[]) => (
    <ItemBoxContainer
      title={title}
      duration={250}
      items={items.map((item, index) => ({
        ...item,
        showDivider: index < items.length - 1,
        // Placed after the spread, so it replaces the item's own handler and has to call it
        // itself. Linked items have none, and for them this only closes the sheet.
        onTap: () => {
          close()
          item.onTap?.()
        },
      }))}
    />
  )
  return (
    <div className={styles.sheet}>
      <SheetToolbar title={text('more_options')} />
      {group('my_content', content())}
      {currentEnvironment().affiliateEnabled && group('reward_and_profile', rewards())}
      {group('system', system())}
    </div>
  )
}
