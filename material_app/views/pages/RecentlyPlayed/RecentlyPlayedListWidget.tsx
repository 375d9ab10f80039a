/*
 * Gives one watched item its lines and its link for the list. The link depends on the present
 * address, whose first segment it keeps, and is null for a kind that has no page.
 */
import { usePage } from 'material_app/router/PageHost.tsx'
import { useLanguage, useText } from 'material_app/utils/texts.ts'
import type { RecentlyPlayed } from 'shared/models/RecentlyPlayed.ts'
import { MediaListRow } from '../../components/Media/MediaListRow.tsx'
import { recentlyPlayedAddress } from './recentlyPlayedAddress.ts'
import { recentlyPlayedLines } from './recentlyPlayedLines.ts'

export function RecentlyPlayedListWidget({ item }: { item: RecentlyPlayed }) {
  const text = useText()
  const language = useLanguage()
  const { address } = usePage()
  return (
    <MediaListRow
      media={item}
      lines={recentlyPlayedLines(item, text, language)}
      href={recentlyPlayedAddress(address, item) ?? null}
    />
  )
}
