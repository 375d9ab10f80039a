import type { RecentlyPlayed } from 'shared/models/RecentlyPlayed.ts'
import { useLanguage, useText } from '../../../utils/texts.ts'
import { MediaListRow } from '../../components/Media/MediaListRow.tsx'
import { recentlyPlayedLines } from './recentlyPlayedLines.ts'

const watchedShare = ({ last_time, duration }: RecentlyPlayed) =>
  last_time !== undefined && duration ? Math.min(1, Math.max(0, last_time / duration)) : undefined

export function RecentlyPlayedListWidget({ item, href }: { item: RecentlyPlayed; href: string | undefined }) {
  const text = useText()
  const language = useLanguage()
  return (
    <MediaListRow
      title={item.title}
      lines={recentlyPlayedLines(item, text, language)}
      photos={item.photos}
      href={href}
      progress={watchedShare(item)}
      mediaLevel={item.level}
      isStacked={item.type !== 'movie'}
    />
  )
}
