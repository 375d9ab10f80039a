/*
 * Lists everything of one kind that the user keeps in a library, channels as rows and series or
 * films as cards in a grid. The bloc made for the page feeds the list, and a change to the library
 * refreshes it.
 */
import { type Library, mediaLibraryItemsBloc } from 'material_app/blocs/lists/MediaLibraryBloc.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { useText } from 'material_app/utils/texts.ts'
import type { Media } from 'shared/models/Media.ts'
import type { LibraryKind } from 'shared/models/MediaType.ts'
import { SearchableList } from '../../components/Lists/SearchableList.tsx'
import { MediaCard } from '../../components/Media/MediaCard.tsx'
import { MediaListRow } from '../../components/Media/MediaListRow.tsx'
import { libraryTitles } from './libraryTitles.ts'
import styles from './MediaLibraryMorePage.module.css'
import { useLibraryChange } from './useLibraryChange.ts'

/**
 * The keys are the kinds, the values are keys for the texts: a stream is headed as a channel.
 */
const headings = { stream: 'channel', series: 'series', movie: 'movie' } as const

/**
 * Both stand outside the component, so they remain the same functions from one drawing to the
 * next. Undefined media is a place still waiting for its content.
 */
const drawRow = (media: Media | undefined) => <MediaListRow media={media} />
const drawCard = (media: Media | undefined) => <MediaCard media={media} lines="listed" width="100%" />

/** Everything of one kind that the user keeps in a list. */
export default function MediaLibraryMorePage({ args }: { args: Library & { readonly kind: LibraryKind } }) {
  const text = useText()
  const { kind } = args
  const items = usePageBloc(() => mediaLibraryItemsBloc(args, kind))
  // Refreshes with the default settings, whereas a refresh that the user asks for passes quiet as
  // false.
  useLibraryChange(args, () => void items.list.refresh())
  // The look of the list and the function that draws its items both hang on this, so they cannot
  // disagree.
  const isRows = kind === 'stream'
  return (
    <SearchableList
      title={text(libraryTitles[args.type])}
      bloc={items}
      look={isRows ? 'rows' : 'grid'}
      onRefresh={() => items.list.refresh({ quiet: false })}
      above={<h2 className={styles.heading}>{text(headings[kind])}</h2>}
    >
      {isRows ? drawRow : drawCard}
    </SearchableList>
  )
}
