/*
 * Shows the full, searchable list behind one heading of the home page. The page's arguments choose
 * the bloc, and the first loaded item together with the arguments decides between rows and a grid
 * of cards.
 */
import { homeMoreBloc } from 'material_app/blocs/lists/homeMoreBloc.ts'
import type { HomeMorePageArgument } from 'material_app/models/Arguments/HomeMorePageArgument.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { useText } from 'material_app/utils/texts.ts'
import { useCallback } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { SearchableList } from '../../components/Lists/SearchableList.tsx'
import { MediaCard } from '../../components/Media/MediaCard.tsx'
import { MediaListRow } from '../../components/Media/MediaListRow.tsx'

/** Everything that belongs to a heading of the home page. */
export default function HomeMorePage({ args }: { args: HomeMorePageArgument }) {
  const text = useText()
  const more = usePageBloc(() => homeMoreBloc(args))
  // Selects the first item alone, because nothing else of the list matters for the layout.
  const first = useBloc(more.list, ({ items }) => items[0])
  // The section 'only_in_tavik' is always in rows. Elsewhere the first item decides, and
  // `viewType` stands in until there is one, so the layout can change when the items come.
  const isList = args.section === 'only_in_tavik' || (first ? isVideo(first) : args.viewType === 'list')
  const lines = args.subSection === 'tavik_top_picks' ? 'picked' : 'listed'
  // Keeps its identity between renders until the layout or the lines change, so the list isn't
  // handed a new drawing function each time.
  const draw = useCallback(
    (media: Media | undefined) =>
      isList ? (
        <MediaListRow media={media} />
      ) : (
        <MediaCard media={media} look={media && isVideo(media) ? 'square' : 'tall'} lines={lines} width="100%" />
      ),
    [isList, lines],
  )
  return (
    <SearchableList
      title={args.title}
      previousPageTitle={args.previousPageTitle}
      bloc={more}
      question={text('search')}
      look={isList ? 'rows' : 'grid'}
    >
      {draw}
    </SearchableList>
  )
}

/**
 * Subscribed channels count as videos here, whatever type mediaInfo gives them.
 */
const isVideo = (media: Media) => mediaInfo(media).type === 'stream' || media.kind === 'subscribedChannel'
