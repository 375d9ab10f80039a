/*
 * Shows what the user keeps as bookmarks, as favorites or in one playlist. A single bloc made for
 * the page serves both views: its library fills the rows of channels, series and films, and its
 * results fill the grid once the user searches. A change of language loads the library again, and
 * a change to the list makes the whole bloc read anew. SearchableList decides which view is seen,
 * with the rows handed to it as the unsearched part.
 */
import { type Library, MediaLibraryBloc } from 'material_app/blocs/lists/MediaLibraryBloc.ts'
import { pathOf } from 'material_app/router/navigation.ts'
import { usePage, usePageBloc } from 'material_app/router/PageHost.tsx'
import { type Language, type TextKey, useLanguage, useText } from 'material_app/utils/texts.ts'
import { useLanguageChange } from 'material_app/utils/useChangeOf.ts'
import { useCallback } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Media } from 'shared/models/Media.ts'
import type { MediaLibraryType } from 'shared/models/MediaType.ts'
import { type SearchItem, searchItemMediaType } from 'shared/models/SearchItem.ts'
import type { StreamPlayList } from 'shared/models/StreamChannel.ts'
import { mediaOfSearchItem, searchItemTitle } from 'shared/models/searchItemMedia.ts'
import { AnswerPart } from '../../components/Lists/AnswerPart.tsx'
import { SearchableList } from '../../components/Lists/SearchableList.tsx'
import { MediaCard } from '../../components/Media/MediaCard.tsx'
import { MediaRow } from '../../components/Media/MediaRow.tsx'
import { NoContentCtaComponent } from '../../components/PlaceHolder/NoContentCtaComponent.tsx'
import { libraryTitles } from './libraryTitles.ts'
import styles from './MediaLibraryInfoPage.module.css'
import { useLibraryChange } from './useLibraryChange.ts'

/**
 * The Record asks for a text for each type, so a new type of library does not compile until it has
 * one here.
 */
const emptyTexts: Readonly<Record<MediaLibraryType, TextKey>> = {
  bookmark: 'no_saved_content_txt',
  playlist: 'empty_playlist_txt',
  favorite: 'no_favorite_content_txt',
}

/** As on the cards of the list, an episode goes by its series. */
const titleOfResult = (item: SearchItem, language: Language) =>
  (searchItemMediaType(item) === 'episode' && item.series_title?.trim()) || searchItemTitle(item, language)

/** What the user keeps in one list: a row for each kind, and a search through all. */
export default function MediaLibraryInfoPage({ args }: { args: Library }) {
  const text = useText()
  const language = useLanguage()
  const bloc = usePageBloc(() => new MediaLibraryBloc(args))
  // Taken only for its title, which is missing until the library has loaded.
  const list = useBloc(bloc.library, ({ data }) => data)
  // Only the library is asked for again here; the titles of the results follow the language
  // through draw.
  useLanguageChange(() => void bloc.library.load())
  useLibraryChange(args, () => bloc.readAnew())
  // A playlist goes by its own name once that is known; before that, or when the name is empty,
  // the general title stands in. Bookmarks and favorites keep the general title.
  const title = (args.type === 'playlist' && list?.title) || text(libraryTitles[args.type])
  // An undefined item stands for a place whose content has not come yet, so the card gets neither
  // media nor title. The language is a dependency because the title is chosen by it; without it,
  // cards would keep titles in the former language.
  const draw = useCallback(
    (item: SearchItem | undefined) => (
      <MediaCard
        media={item && mediaOfSearchItem(item)}
        title={item && titleOfResult(item, language)}
        lines="listed"
        width="100%"
      />
    ),
    [language],
  )
  return (
    <SearchableList
      title={title}
      isPrivateTitle={args.type === 'playlist'}
      bloc={bloc.results}
      question={text('search')}
      look="grid"
      unsearched={
        <AnswerPart answer={bloc.library}>{library => <Rows library={library} type={args.type} />}</AnswerPart>
      }
    >
      {draw}
    </SearchableList>
  )
}

function Rows({ library, type }: { library: StreamPlayList | undefined; type: MediaLibraryType }) {
  const text = useText()
  const { address } = usePage()
  // The kind goes into the address of the full list and the title is a key for the texts. They
  // differ for streams, which the user knows as channels.
  const rows = [
    { kind: 'stream', title: 'channel', items: library?.streams },
    { kind: 'series', title: 'series', items: library?.series },
    { kind: 'movie', title: 'movie', items: library?.movies },
  ] as const
  // The text for an empty list needs a library that has come: while it is undefined, the rows are
  // drawn with undefined items instead. One film is enough to draw the rows, even with no channels
  // and no series.
  if (library && !rows.some(({ items }) => items?.length)) {
    return <NoContentCtaComponent description={text(emptyTexts[type])} />
  }
  return (
    <div className={styles.rows}>
      {rows.map(({ kind, title, items }) => (
        <MediaRow<Media> key={kind} title={text(title)} items={items} href={`${pathOf(address)}/more/${kind}`}>
          {media => <MediaCard media={media} look={kind === 'stream' ? 'wide' : 'tall'} lines="listed" />}
        </MediaRow>
      ))}
    </div>
  )
}
