/*
 * Holds the fixed data of the navigation as text keys and icon names, which the shell translates
 * and draws. Order matters, as RootPage finds the address of a tab by its index. The hints are
 * derived from the same entries, so a new tab is explained too unless the filter for wide screens
 * leaves it out.
 */
import type { IconName } from 'material_app/assets/icons.ts'
import type { TextKey } from 'material_app/utils/texts.ts'

interface HintedItem {
  /**
   * Becomes the id of the tab's element in both the bar and the drawer, so it must be unique.
   */
  readonly id: string
  readonly title: TextKey
  readonly hint: TextKey
}

interface TabItem extends HintedItem {
  readonly selectedIcon: IconName
  readonly unselectedIcon: IconName
}

/** The five tabs in their order. */
export const tabItems: readonly TabItem[] = [
  { id: 'homeBnb', title: 'home', hint: 'home_hint', selectedIcon: 'ic_home_fill', unselectedIcon: 'ic_home_empty' },
  {
    id: 'searchBnb',
    title: 'search',
    hint: 'search_hint',
    selectedIcon: 'ic_search_fill',
    unselectedIcon: 'ic_search_empty',
  },
  {
    id: 'downloadBnb',
    title: 'download',
    hint: 'download_hint',
    selectedIcon: 'ic_download_fill',
    unselectedIcon: 'ic_download_empty',
  },
  {
    id: 'videoBnb',
    title: 'video',
    hint: 'video_hint',
    selectedIcon: 'ic_video_fill',
    unselectedIcon: 'ic_video_empty',
  },
  {
    id: 'leitnerBnb',
    title: 'leitners',
    hint: 'leitner_hint',
    selectedIcon: 'ic_leitner_fill',
    unselectedIcon: 'ic_leitner_empty',
  },
]

/**
 * Kept out of tabItems, where it would be drawn as a tab and need icons and a root.
 */
const helpCenter: HintedItem = { id: 'helpCenter', title: 'help_center', hint: 'help_center_hint' }

/** What the hints of the first visit explain of the navigation. Wide screens have the help centre in it. */
export const hintedItems = (isPhone: boolean): readonly HintedItem[] =>
  isPhone ? tabItems : [...tabItems.filter(({ id }) => id !== 'downloadBnb'), helpCenter]
