/*
 * Shows the components for films, series, episodes and videos, fed with samples that are built
 * once when the module loads. The samples range from a film with nearly all details to an entry
 * with just an id and a title, so each row shows at a glance how a component copes with missing or
 * overlong data. MediaSection passes the same lists to rows, cards and pagers in their different
 * looks. The one state of its own lies in Captions.
 */
import type { ShownMedia } from 'material_app/models/ShownMedia.ts'
import { useState } from 'react'
import { Movie } from 'shared/models/Movie.ts'
import type { RatioType } from 'shared/models/Photo.ts'
import { Episode, Series } from 'shared/models/Series.ts'
import { StreamVideo } from 'shared/models/StreamVideo.ts'
import type { ActiveCaption } from 'shared/models/Subtitle.ts'
import { MediaActions } from '../../components/Media/MediaActions.tsx'
import { MediaCard } from '../../components/Media/MediaCard.tsx'
import { MediaListRow } from '../../components/Media/MediaListRow.tsx'
import { MediaPicture } from '../../components/Media/MediaPicture.tsx'
import { MediaRow } from '../../components/Media/MediaRow.tsx'
import { Pager } from '../../components/Media/Pager.tsx'
import { SectionFrame } from '../../components/Media/SectionFrame.tsx'
import { SmallVideo } from '../../components/Media/SmallVideo.tsx'
import { StreamButton } from '../../components/Media/StreamButton.tsx'
import { SubtitleLanguageBadge } from '../../components/Media/SubtitleLanguageBadge.tsx'
import { ThirdPartyRatingsComponent } from '../../components/Media/ThirdPartyRatingsComponent.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { GenreIcon } from '../Home/GenreIcon.tsx'
import { SelectionRow } from '../Home/SelectionRow.tsx'
import { WhatsNewSliderItem } from '../Home/WhatsNewSliderItem.tsx'
import { KitSection } from './KitSection.tsx'
import styles from './MediaSection.module.css'
import { samplePicture } from './samplePicture.ts'

/**
 * One photo for each ratio, so a component finds a fitting one whatever its shape. For
 * "film-the-night-train" the first picture is asked for as "film-the-night-train-horizontal". With
 * "as const satisfies" the ratios keep their exact types and are still checked against RatioType.
 */
const photos = (name: string) =>
  (['horizontal', 'vertical', 'square'] as const satisfies readonly RatioType[]).map(ratio => ({
    url: samplePicture(`${name}-${ratio}`),
    ratio,
    index: 0,
    sizes: undefined,
  }))

/**
 * The place in the list becomes the id, so Drama is 0, Family 1 and Comedy 2.
 */
const genres = ['Drama', 'Family', 'Comedy'].map((title, id) => ({ id, title, description: undefined }))

/**
 * The sample with the most details. Its last_time of 2100 out of 5400 puts it at about 39 percent,
 * and its two ratings are also shown by themselves in ThirdPartyRatingsComponent.
 */
const film = Movie.create({
  id: 101,
  title: 'The Night Train',
  photos: photos('film-the-night-train'),
  genres,
  level: 'B1',
  duration: 5400,
  last_time: 2100,
  release_date: '2019-04-02',
  imdb_rate: 7.8,
  rotten_tomato_rate: { tomato_meter: 91, audience: 84 },
  updated_at: '2025-03-01T10:00:00Z',
})
/**
 * Has to stand before the series, which takes it as its featured episode; a const cannot be read
 * before its line has run. Its series_id is the id of that series. The very long series title
 * shows where a line is cut or wrapped.
 */
const episode = Episode.create({
  id: 301,
  series_id: 201,
  season_id: 211,
  title: 'After lunch',
  series_title: 'دردسرهای یک آپارتمان بسیار شلوغ در خیابان چهاردهم که هیچ‌کس در آن نمی‌خوابد',
  series_photos: photos('series-everyday-laughs'),
  photos: photos('series-everyday-laughs'),
  season_number: 2,
  number: 5,
  duration: 1500,
  level: 'A2-C1',
  genres,
})
const series = Series.create({
  id: 201,
  title: 'Everyday Laughs',
  photos: photos('series-everyday-laughs'),
  genres,
  release_date: '2021-09-10',
  featured_episode: episode,
})
/**
 * The list of rows below compares with this very object to give one row a text of its own, so it
 * has to be the same one that stands in everything.
 */
const video = StreamVideo.create({
  id: 401,
  channel_id: 31,
  playlist_id: 311,
  title: 'چرا آسمان آبی است؟',
  photos: photos('channel-curious-minds'),
  channel_name: 'Curious Minds',
  playlist_title: 'علم در خانه',
  duration: 620,
  publish_date: '2024-02-01',
  updated_at: '2024-02-01',
  level: 'C1',
})
/**
 * A plain object with the least a card is given here: no photos, level, duration or ratings.
 */
const bare = { id: 102, title: 'Untitled' }
/**
 * Needs an id of its own, since ids are used as keys below. The spread copies just the film's own
 * properties; whatever Movie may keep on a prototype does not come along.
 */
const long = {
  ...film,
  id: 103,
  title: 'The extraordinarily long and winding journey of a very small snail to the other side of the garden',
}

/**
 * Each sample once, because the rows of MediaListRow take the id as their key and a repeated one
 * would confuse React.
 */
const everything = [film, series, episode, video, bare, long]

/**
 * Neither has an id, and the second has no photos either, which shows the round card without a
 * picture.
 */
const people = [{ title: 'Emma Hart', photos: photos('film-the-night-train') }, { title: 'پرویز' }]
/**
 * The same six in another order, with the long title in third place. SelectionRow gets them twice
 * over, which makes twelve.
 */
const titles = [film, series, long, episode, video, bare]

const nothing = () => undefined
/**
 * Each label is written in its own language, so the badges show both writing directions.
 */
const languages = [
  { language: 'en', label: 'English' },
  { language: 'fa', label: 'فارسی' },
  { language: 'de', label: 'Deutsch' },
]

/**
 * All three badges get the same list of active captions and the same setter, so each can take the
 * others' choice into account. The state lives here and not in MediaSection, so a change does not
 * render all the rows and pagers again.
 */
function Captions() {
  // Empty means that no caption is chosen yet.
  const [active, setActive] = useState<readonly ActiveCaption[]>([])
  return (
    <KitSection title="SubtitleLanguageBadge">
      <div style={{ width: 240 }}>
        {languages.map(caption => (
          <SubtitleLanguageBadge
            key={caption.language}
            caption={caption}
            activeCaptions={active}
            onChanged={setActive}
          />
        ))}
      </div>
    </KitSection>
  )
}

/**
 * Where items is undefined, the row is shown as it looks before its data has come; the type is
 * then written out, as there is nothing to infer it from. Ranks start at 1, so the index is raised
 * by one. MediaActions shows each title in three looks, hence keys such as "101 tiles", since the
 * id alone would come three times. The pagers differ in the share of the width that a page takes
 * and in how they move on.
 */
export const MediaSection = () => (
  <>
    <KitSection title="MediaRow">
      <div className={styles.whole}>
        <MediaRow title="فیلم‌های تازه" href="/home/recentlyPlayed" items={everything}>
          {media => <MediaCard media={media} lines="poster" />}
        </MediaRow>
        <MediaRow
          title="A heading that is much too long for any phone, and so ends in three dots"
          href="/home/recentlyPlayed"
          icon={<CustomAssetPicture asset="ic_category" />}
          items={everything}
        >
          {(media, index) => <MediaCard media={media} look="wide" lines="ranked" ratings="below" rank={index + 1} />}
        </MediaRow>
        <MediaRow title="Summaries" items={everything}>
          {media => <MediaCard media={media} look="wide" lines="summary" />}
        </MediaRow>
        <MediaRow title="نقش‌ها" icon={<GenreIcon />} items={people}>
          {person => <MediaCard media={person} look="round" lines={['بازیگر']} href={null} />}
        </MediaRow>
        <MediaRow title="The best" items={[film, video, bare]}>
          {media => <MediaCard media={media} look="square" lines="year" ratings="beside" badge="۳ فصل" />}
        </MediaRow>
        <MediaRow<ShownMedia> items={undefined}>{media => <MediaCard media={media} />}</MediaRow>
      </div>
    </KitSection>
    <KitSection title="SelectionRow">
      <div className={styles.whole}>
        <SelectionRow items={[...titles, ...titles]}>
          {(media, isSelected, isNear) => <WhatsNewSliderItem {...{ media, isSelected, isNear }} />}
        </SelectionRow>
        <SelectionRow<ShownMedia> items={undefined}>
          {(media, isSelected, isNear) => <WhatsNewSliderItem {...{ media, isSelected, isNear }} />}
        </SelectionRow>
      </div>
    </KitSection>
    <KitSection title="SectionFrame">
      <div className={styles.whole}>
        <SectionFrame title="پیشنهاد امروز">
          <MediaRow title="سریال" items={titles}>
            {media => <MediaCard media={media} />}
          </MediaRow>
        </SectionFrame>
      </div>
    </KitSection>
    <KitSection title="MediaListRow">
      <div className={styles.whole}>
        {everything.map(media => (
          <MediaListRow key={media.id} media={media} hasActions>
            {media === video && 'The sky is blue because of the way in which air scatters the light of the sun.'}
          </MediaListRow>
        ))}
        <MediaListRow media={undefined} />
      </div>
    </KitSection>
    <KitSection title="MediaActions">
      {[film, series].flatMap(media =>
        (['tiles', 'buttons', 'menu'] as const).map(look => (
          <MediaActions key={`${media.id} ${look}`} media={media} look={look} />
        )),
      )}
      <StreamButton label="Subscribe" postfixIcon="ic_subscribe" onTap={nothing} />
      <StreamButton label="Subscribe" isLoading onTap={nothing} />
      <StreamButton label="Subscribe" isEnabled={false} onTap={nothing} />
      <ThirdPartyRatingsComponent rottenTomatoRate={film.rotten_tomato_rate} imdbRate={film.imdb_rate} />
      <ThirdPartyRatingsComponent isLoading />
    </KitSection>
    <KitSection title="SmallVideo">
      <div className={styles.video}>
        <SmallVideo address="/media/the-night-train/master.m3u8" isExcerpt>
          <MediaPicture media={film} look="wide" />
        </SmallVideo>
      </div>
    </KitSection>
    <Captions />
    <KitSection title="Pager">
      <div className={styles.whole}>
        <Pager items={titles} label="New" share={0.5} isRing movesOnAfter={7} effect="tilt">
          {media => <MediaPicture media={media} look="tall" />}
        </Pager>
        <Pager items={titles} label="For today" share={0.34} isRing hasDots movesOnAfter={5} effect="shrink">
          {(media, isCurrent) => <MediaCard media={media} isCentered isDimmed={!isCurrent} width="100%" />}
        </Pager>
        <Pager items={titles} label="Trending" hasArrows hasDots>
          {media => <MediaPicture media={media} look="wide" />}
        </Pager>
      </div>
    </KitSection>
  </>
)
