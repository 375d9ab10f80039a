/*
 * Turns a search result into a row. Its type picks the look, the type name and the facts below,
 * and its path under the root of the present tab makes it a link. While the item is absent the
 * same row is drawn without data and marked as waiting. The list of recent searches uses the same
 * address hook, so a result leads to the same place from both.
 */
import { rootOf } from 'material_app/router/openPages.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { type TextKey, useLanguage, useText } from 'material_app/utils/texts.ts'
import type { MediaType } from 'shared/models/MediaType.ts'
import { type SearchItem, searchItemMediaType, searchItemRoutePath } from 'shared/models/SearchItem.ts'
import { mediaOfSearchItem, searchItemTitle } from 'shared/models/searchItemMedia.ts'
import { releaseYearOf } from 'shared/models/timeTexts.ts'
import { MediaListRow } from '../../components/Media/MediaListRow.tsx'
import { ThirdPartyRatingsComponent } from '../../components/Media/ThirdPartyRatingsComponent.tsx'
import { ExpandableDescription } from '../../components/Texts/ExpandableDescription.tsx'
import styles from './GlobalSearchItem.module.css'
import { searchItemLines } from './searchItemLines.ts'

/**
 * Seasons and episodes go by the name of a series, and streams and playlists by that of a channel.
 * A type without an entry gets no name.
 */
const typeNames: { readonly [Type in MediaType]?: TextKey } = {
  movie: 'movie',
  series: 'series',
  season: 'series',
  episode: 'series',
  stream: 'channel',
  channel: 'channel',
  playlist: 'channel',
  youtube: 'channel',
  user_playlist: 'playlist',
}

/**
 * Results with the wide look. Details uses the same list to leave out their description and
 * ratings. The element type admits undefined so that includes can be asked about a result whose
 * type is not known.
 */
const wide: readonly (MediaType | undefined)[] = ['channel', 'playlist', 'stream']

/** Where a result leads, in the tab that shows it. */
export function useSearchItemAddress(item: SearchItem | undefined): string | null {
  const { address } = usePage()
  const path = item && searchItemRoutePath(item)
  // Null both for an item still to come and for one without a path. GlobalSearchItem then passes
  // no press handler either.
  return path ? `${rootOf(address)}/${path}` : null
}

interface Props {
  /** Absent while it is still to come. */
  item: SearchItem | undefined
  /**
   * Called only for a result that has arrived and has an address.
   */
  onPress: (item: SearchItem) => void
}

/** A result of the search with all that helps to recognise it. */
export function GlobalSearchItem({ item, onPress }: Props) {
  const text = useText()
  const language = useLanguage()
  const href = useSearchItemAddress(item)
  const type = item && searchItemMediaType(item)
  // An item still to come has no type, so it waits in the tall look.
  const look = wide.includes(type) ? 'wide' : 'tall'
  const typeName = type && typeNames[type]
  // In Persian the original title is added below, but only where it differs from this one, so the
  // same name does not stand twice.
  const title = item && searchItemTitle(item, language)
  return (
    <div className={styles.card} data-look={look} data-waiting={!item || undefined}>
      <MediaListRow
        media={item && mediaOfSearchItem(item)}
        look={look}
        title={title}
        originalTitle={language === 'fa' && title !== item?.original_title ? item?.original_title : undefined}
        typeName={typeName && text(typeName)}
        lines={item ? searchItemLines(item, text, language) : []}
        href={href}
        onPress={href && item ? () => onPress(item) : undefined}
        belowFacts={item && <Details item={item} type={type} />}
      />
    </div>
  )
}

function Details({ item, type }: { item: SearchItem; type: MediaType | undefined }) {
  const language = useLanguage()
  const isOfChannel = wide.includes(type)
  const { description, release_date, created_at, rotten_tomato_rate, imdb_rate } = item
  // What belongs to a channel is dated by its creation, anything else by its release.
  const year = releaseYearOf(isOfChannel ? created_at : release_date, language)
  // The key mounts the description afresh when its text changes, so a new text does not inherit
  // the state of the one before.
  return (
    <>
      {description && !isOfChannel && <ExpandableDescription key={description} text={description} maxLines={5} />}
      <span className={styles.foot}>
        {!isOfChannel && (
          <ThirdPartyRatingsComponent rottenTomatoRate={rotten_tomato_rate} imdbRate={imdb_rate} size={14} />
        )}
        <span className={styles.year}>{year}</span>
      </span>
    </>
  )
}
