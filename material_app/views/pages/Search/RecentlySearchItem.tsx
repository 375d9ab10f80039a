/*
 * Draws a remembered result as a small row with a button to delete it. Title, lines and address
 * come from the helpers that the search results use, and the removal itself is left to the caller.
 */
import { useLanguage, useText } from 'material_app/utils/texts.ts'
import { type SearchItem, searchItemMediaType } from 'shared/models/SearchItem.ts'
import { mediaOfSearchItem, searchItemTitle } from 'shared/models/searchItemMedia.ts'
import { releaseYearOf } from 'shared/models/timeTexts.ts'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { MediaListRow } from '../../components/Media/MediaListRow.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { useSearchItemAddress } from './GlobalSearchItem.tsx'
import { searchItemLines } from './searchItemLines.ts'

/** Something that the user has found before. */
export function RecentlySearchItem({ item, onDelete }: { item: SearchItem; onDelete: () => void }) {
  const text = useText()
  const language = useLanguage()
  const type = searchItemMediaType(item)
  const title = searchItemTitle(item, language)
  const lines = searchItemLines(item, text, language)
  // Types other than playlists have undefined here, which still goes to the row as the last of the
  // lines.
  const year = type === 'playlist' ? releaseYearOf(item.created_at, language) : undefined
  // Films and streams keep only their first line. Empty lines are gone by then, so a stream
  // without a channel title shows its playlist instead.
  return (
    <MediaListRow
      media={mediaOfSearchItem(item)}
      title={title}
      lines={type === 'movie' || type === 'stream' ? lines.slice(0, 1) : [...lines, year]}
      href={useSearchItemAddress(item)}
      trailing={
        <TapTavikComponent onTap={onDelete} semanticLabel={text('delete_recent_search', { title })} padding={8}>
          <CustomAssetPicture asset="ic_clear" size={20} />
        </TapTavikComponent>
      }
    />
  )
}
