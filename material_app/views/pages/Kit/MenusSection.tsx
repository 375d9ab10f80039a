/*
 * Shows menus and tab bars with made-up data, so each can be tried without a real page behind it.
 * The lists and maps are built once at import; the component holds only what was chosen. A choice
 * in the season button, the group picker or the first tab bar goes into state through a setter and
 * comes back as a prop on the next render. The other two menus only answer with a snack bar.
 */
import { useState } from 'react'
import { showMessageSnackBar } from '../../components/Banners/SnackBar.tsx'
import { type Command, CommandMenu } from '../../components/Menus/CommandMenu.tsx'
import type { TavikPopupMenuEntry } from '../../components/Menus/PopupMenu.tsx'
import { TavikPopupMenuButton } from '../../components/Menus/TavikPopupMenuButton.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { GroupPicker } from '../../components/Selection/GroupPicker.tsx'
import { AdvancedTabBar } from '../../components/Tabs/AdvancedTabBar.tsx'
import { DownloaderItemActions } from '../Downloads/DownloaderItemActions.tsx'
import { KitSection, Piece } from './KitSection.tsx'
import styles from './MenusSection.module.css'

/**
 * The explicit type keeps 'divider' a literal; without it the array would widen to plain strings,
 * which the menu's entry type does not take. A Persian label and a long one try out direction and
 * width.
 */
const entries: readonly TavikPopupMenuEntry<string>[] = [
  { value: 'details', label: 'جزئیات واژه', iconAsset: 'ic_search_empty' },
  { value: 'move', label: 'Move to a category with a long name', iconAsset: 'ic_move_category' },
  { value: 'reset', label: 'Reset', iconAsset: 'ic_retry' },
  'divider',
  { value: 'delete', label: 'Delete', iconAsset: 'ic_delete' },
]

/**
 * Spread into DownloaderItemActions as its props. The snack bar function is the callback itself,
 * so the chosen value, such as 'move', becomes the message, not its label.
 */
const menu = { entryBuilder: () => entries, onEntrySelected: showMessageSnackBar }

const commands: readonly Command[] = [
  { name: 'share', label: 'save', icon: 'ic_share', run: () => showMessageSnackBar('share') },
  { name: 'delete', label: 'close', icon: 'ic_delete', run: () => showMessageSnackBar('delete') },
]

const seasons = Array.from({ length: 24 }, (_, index) => ({ value: index + 1, label: `Season ${index + 1}` }))

/**
 * Ten times the season plus the episode keeps values unique across groups: season 2, episode 3
 * gives 23. The picker's label takes the episode back with 23 % 10 = 3, which holds only while a
 * season has fewer than ten episodes.
 */
const episodes = [1, 2, 3].map(season => ({
  id: season,
  label: `Season ${season}`,
  items: [1, 2, 3, 4].map(episode => ({ value: season * 10 + episode, label: `Episode ${episode}` })),
}))

const boxes = new Map([
  ['tavik', 'واژه‌های تاویک'],
  ['mine', 'واژه‌های من'],
  ['shared', 'Shared'],
])
/**
 * Shown without selected or onChanged, so no state here follows this bar, unlike the one for
 * boxes.
 */
const downloads = new Map([
  [0, 'All'],
  [1, 'Downloading'],
  [2, 'Paused'],
  [3, 'Downloaded'],
])
const languages = new Map([
  ['english', 'انگلیسی'],
  ['farsi', 'فارسی'],
])

export function MenusSection() {
  const [season, setSeason] = useState(12)
  // Must be a key of boxes. Its type is inferred as string, so the compiler would not catch a
  // misspelt one.
  const [box, setBox] = useState('tavik')
  // Undefined until an episode is chosen, and the label then names the whole series. The
  // truthiness test there is enough because the values run from 11 to 34 and are never 0.
  const [episode, setEpisode] = useState<number>()
  return (
    <>
      <KitSection title="Menus">
        <div className={styles.edges}>
          <Piece name="DownloaderItemActions">
            <DownloaderItemActions {...menu} />
          </Piece>
          <Piece name="GroupPicker">
            <GroupPicker
              label={episode ? `Episode ${episode % 10}` : 'The whole series'}
              groups={episodes}
              whole="The whole series"
              selected={episode}
              onSelected={setEpisode}
            />
          </Piece>
          <Piece name="TavikPopupMenuButton">
            <TavikPopupMenuButton
              entryBuilder={() => seasons}
              initialValue={season}
              onEntrySelected={setSeason}
              anchorMode="under"
              anchorOffset={{ x: 0, y: 8 }}
              tooltipMessage=""
              buttonPadding="8px 12px"
            >
              <span className={styles.season}>
                Season {season}
                <CustomAssetPicture asset="ic_arrow_down" size={16} />
              </span>
            </TavikPopupMenuButton>
          </Piece>
          <Piece name="CommandMenu">
            <CommandMenu commands={() => commands} />
          </Piece>
        </div>
      </KitSection>
      <KitSection title="AdvancedTabBar">
        <AdvancedTabBar tabs={boxes} selected={box} onChanged={setBox} semanticLabel="Boxes" />
        <AdvancedTabBar tabs={downloads} semanticLabel="Downloads" />
        <Piece name="isPill" use="inside sheets">
          <AdvancedTabBar tabs={languages} isPill semanticLabel="Language" />
        </Piece>
      </KitSection>
    </>
  )
}
