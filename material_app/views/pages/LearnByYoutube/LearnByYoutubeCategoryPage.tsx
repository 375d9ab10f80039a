/*
 * Shows the topics of a category as rows of video cards, with a search over the video titles.
 * Topics and videos come with the page's arguments, so searching filters what is there and loads
 * nothing. The typed text becomes a cleaned query, the query narrows the topics, and a context
 * hands it to the texts below.
 */
import type {
  LearnByYoutubeCategoryPageArgument,
  LearnByYoutubeVideoArgument,
} from 'material_app/models/Arguments/LearnByYoutubeArguments.ts'
import { topicAddress } from 'material_app/router/learningTopics.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useMemo, useRef, useState } from 'react'
import { Photo } from 'shared/models/Photo.ts'
import { StreamVideo } from 'shared/models/StreamVideo.ts'
import { searchedText } from 'shared/utils/texts.ts'
import { AppSearchBar } from '../../components/Fields/AppSearchBar.tsx'
import { FoundCount } from '../../components/Lists/FoundCount.tsx'
import { MediaCard } from '../../components/Media/MediaCard.tsx'
import { MediaRow } from '../../components/Media/MediaRow.tsx'
import { SliverPage } from '../../components/Pages/SliverPage.tsx'
import { SearchNotFound } from '../../components/PlaceHolder/SearchNotFound.tsx'
import { SearchQueryContext } from '../../components/Texts/MultiColorText.tsx'
import styles from './LearnByYoutubeCategoryPage.module.css'

/**
 * In characters, counted after the typed text has been cleaned.
 */
const shortestQuery = 2

/**
 * Turns a video from the arguments into the model that MediaCard takes. Without a photo address
 * the photos stay undefined, so no photo with an empty address is made.
 */
const videoOf = (video: LearnByYoutubeVideoArgument): StreamVideo =>
  StreamVideo.create({
    id: video.id,
    title: video.title,
    photos: video.photoUrl ? [Photo.create({ url: video.photoUrl, ratio: 'vertical' })] : undefined,
    channel_id: video.channelId,
    playlist_id: video.playlistId,
    duration: video.duration,
    publish_date: video.publishDate,
    channel_name: video.channelName,
    playlist_title: video.playlistTitle,
  })

/** Topics with their videos, all of which the address has brought along. */
export default function LearnByYoutubeCategoryPage({ args }: { args: LearnByYoutubeCategoryPageArgument }) {
  const text = useText()
  const { title, subcategories } = args
  const area = useRef<HTMLDivElement>(null)
  const [query, setQuery] = useState('')
  const search = (typed: string) => {
    const asked = searchedText(typed).toLowerCase()
    // A query that is too short counts as none: going from 'ab' back to 'a' shows all topics
    // again.
    const next = asked.length < shortestQuery ? '' : asked
    // Typing a first 'a' leaves the query at '', so the list is neither drawn again nor scrolled
    // to the top.
    if (next === query) return
    setQuery(next)
    area.current?.scrollTo({ top: 0 })
  }
  // Kept apart from the search, so that the models are made once per set of arguments and not with
  // each new query.
  const topics = useMemo(
    () => subcategories.map(({ items, ...topic }) => ({ ...topic, videos: items.map(videoOf) })),
    [subcategories],
  )
  // Titles are put in lower case because the query already is. With a query, topics without a
  // match drop out; without one, even a topic that has no videos keeps its row.
  const found = topics
    .map(topic => ({ ...topic, videos: topic.videos.filter(video => video.title?.toLowerCase().includes(query)) }))
    .filter(({ videos }) => !query || videos.length)
  return (
    <SearchQueryContext value={query}>
      <SliverPage title={title} controller={area}>
        <FoundCount count={query ? found.flatMap(({ videos }) => videos).length : undefined} />
        <AppSearchBar hintText={text('search')} onFinalSearchTextChange={search} />
        {found.length ? (
          <div className={styles.topics}>
            {found.map(({ key, name, videos }) => (
              <MediaRow key={key} title={name} items={videos} href={topicAddress(key, name, title)} hasEmptyRow>
                {video => <MediaCard media={video} look="wide" lines="listed" />}
              </MediaRow>
            ))}
          </div>
        ) : (
          <SearchNotFound />
        )}
      </SliverPage>
    </SearchQueryContext>
  )
}
