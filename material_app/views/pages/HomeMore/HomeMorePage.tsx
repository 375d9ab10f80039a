import type { HomeMoreBloc } from 'material_app/blocs/HomeMoreBloc.ts'
import type { HomeMorePageArgument } from 'material_app/models/Arguments/HomeMorePageArgument.ts'
import type { PageProps } from 'material_app/router/PageRoute.ts'
import { useScreen } from 'material_app/utils/responsive.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { AppSearchBar } from '../../components/Fields/AppSearchBar.tsx'
import { ListPage } from '../../components/Lists/ListPage.tsx'
import { MediaCard } from '../../components/Media/MediaCard.tsx'
import { MediaListRow } from '../../components/Media/MediaListRow.tsx'
import { WindowedList } from '../../components/Pages/WindowedList.tsx'
import { SearchQueryContext } from '../../components/Texts/MultiColorText.tsx'
import styles from './HomeMorePage.module.css'

/** Everything that belongs to a heading of the home page. */
export default function HomeMorePage({
  args,
  blocs: { more },
}: PageProps<HomeMorePageArgument, { more: HomeMoreBloc }>) {
  const text = useText()
  const isPhone = useScreen().kind === 'mobile'
  const query = useBloc(more, ({ searchQuery }) => searchQuery)
  const first = useBloc(more.list, ({ items }) => items[0])
  const isList = args.section === 'only_in_tavik' || (first ? isVideo(first) : args.viewType === 'list')
  const columns = isList ? 1 : isPhone ? 3 : 4

  const itemOf = (media: Media | undefined) =>
    isList ? (
      <MediaListRow media={media} />
    ) : (
      <MediaCard
        media={media}
        look={media && isVideo(media) ? 'square' : 'tall'}
        lines={args.subSection === 'tavik_top_picks' ? 'picked' : 'listed'}
        width="100%"
      />
    )
  const waiting = (
    <div aria-busy className={styles.waiting} style={{ gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))` }}>
      {Array.from({ length: isList ? 6 : columns * 3 }, (_, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they are nothing but places
        <div key={place}>{itemOf(undefined)}</div>
      ))}
    </div>
  )
  return (
    <SearchQueryContext value={query}>
      <ListPage
        title={args.title}
        list={more.list}
        waiting={waiting}
        empty={text('no_results')}
        above={
          <AppSearchBar
            hintText={text('search')}
            padding="24px 20px"
            onFinalSearchTextChange={text => more.search(text)}
          />
        }
      >
        {items => (
          <div className={styles.list}>
            <WindowedList items={items} itemKey={more.list.keyOf} columns={columns} gap={isList ? 16 : 12}>
              {itemOf}
            </WindowedList>
          </div>
        )}
      </ListPage>
    </SearchQueryContext>
  )
}

const isVideo = (media: Media) => mediaInfo(media).type === 'stream' || media.kind === 'subscribedChannel'
