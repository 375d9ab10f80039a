/*
 * Draws a searchable list of media in one of two looks, chosen by the kind of the whole list: rows
 * with numbers for streams and channels, a grid of picture cards for the rest. Search and loading
 * are left to the bloc, which is passed on to the list untouched.
 */
import type { SearchableListBloc } from 'material_app/blocs/lists/SearchableListBloc.ts'
import { useLanguage, useText } from 'material_app/utils/texts.ts'
import type { ComponentProps } from 'react'
import type { Media } from 'shared/models/Media.ts'
import type { PlaylistItemType } from 'shared/models/MediaType.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { releaseYearOf } from 'shared/models/timeTexts.ts'
import { SearchableList } from '../Lists/SearchableList.tsx'
import { countsText } from '../Media/countsText.ts'
import { MediaCard } from '../Media/MediaCard.tsx'
import { MediaListRow } from '../Media/MediaListRow.tsx'

interface Props extends Omit<ComponentProps<typeof SearchableList<Media>>, 'look' | 'children'> {
  bloc: SearchableListBloc<Media>
  kind: PlaylistItemType
}

/**
 * Both drawers stand outside the component, so the list gets the same function again in each
 * render while the kind stays.
 */
const drawRow = (media: Media | undefined) => <SearchVideoBoxItem media={media} />
const drawCard = (media: Media | undefined) => <MediaCard media={media} lines="listed" width="100%" />

/** A list of films, series or channels. Of a channel the numbers say most, of the others the picture. */
export function VideoList({ kind, ...list }: Props) {
  const isOfChannels = kind === 'stream' || kind === 'channel'
  return (
    <SearchableList {...list} look={isOfChannels ? 'rows' : 'grid'}>
      {isOfChannels ? drawRow : drawCard}
    </SearchableList>
  )
}

function SearchVideoBoxItem({ media }: { media: Media | undefined }) {
  const text = useText()
  const language = useLanguage()
  // Asks for the kind of the item, not of the list: a place still without media, or an item that
  // isn't a channel, gives false and so a row without lines.
  const lines = media?.kind === 'channel' && [
    countsText('channel', media, text),
    releaseYearOf(mediaInfo(media).addedDate, language),
  ]
  return <MediaListRow media={media} lines={lines || []} />
}
