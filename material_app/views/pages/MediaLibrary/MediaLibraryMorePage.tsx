import { type Library, mediaLibraryItemsBloc } from 'material_app/blocs/MediaLibraryBloc.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import type { PageProps } from 'material_app/router/PageRoute.ts'
import { type TextKey, useText } from 'material_app/utils/texts.ts'
import type { MediaType } from 'shared/models/MediaType.ts'
import { SearchableList } from '../../components/Lists/SearchableList.tsx'
import { MediaCard } from '../../components/Media/MediaCard.tsx'
import { MediaListRow } from '../../components/Media/MediaListRow.tsx'
import styles from './MediaLibraryMorePage.module.css'
import { useLibraryChange } from './useLibraryChange.ts'

const headings: { readonly [type in MediaType]?: TextKey } = { stream: 'channel', series: 'series', movie: 'movie' }

/** Everything of one kind that the user keeps in a list. */
export default function MediaLibraryMorePage({ args }: PageProps<Library & { readonly mediaType: MediaType }>) {
  const text = useText()
  const { mediaType } = args
  const items = usePageBloc(() => mediaLibraryItemsBloc(args, mediaType))
  useLibraryChange(args, () => void items.list.refresh())
  const isRows = mediaType === 'stream'
  const heading = headings[mediaType]
  return (
    <SearchableList
      title={text('saved_videos')}
      bloc={items}
      look={isRows ? 'rows' : 'grid'}
      onRefresh={() => items.list.refresh({ quiet: false })}
      above={heading && <h2 className={styles.heading}>{text(heading)}</h2>}
    >
      {media => (isRows ? <MediaListRow media={media} /> : <MediaCard media={media} lines="listed" width="100%" />)}
    </SearchableList>
  )
}
