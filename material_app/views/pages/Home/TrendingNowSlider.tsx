/*
 * Draws a heading and a pager of wide covers for each group that has something to show.
 * `useFullList` supplies the heading's link, and `Trend` draws a cover with its texts, ratings and
 * a button to watch. The button's press comes back to `play`, which reports it under the name of
 * the group. Absent data passes through the same path as two rows of empty pictures.
 */
import { mediaAddress } from 'material_app/router/openPages.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { useText } from 'material_app/utils/texts.ts'
import type { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { FilledButtonTavikComponent } from '../../components/Buttons/FilledButtonTavikComponent.tsx'
import { HomeSubsectionTitleHeader } from '../../components/Media/HomeSubsectionTitleHeader.tsx'
import { MediaPicture } from '../../components/Media/MediaPicture.tsx'
import { MediaTexts } from '../../components/Media/MediaTexts.tsx'
import { photosOf, titleOf } from '../../components/Media/mediaLook.ts'
import { Pager } from '../../components/Media/Pager.tsx'
import { ThirdPartyRatingsComponent } from '../../components/Media/ThirdPartyRatingsComponent.tsx'
import { CoverCaption } from './CoverCaption.tsx'
import { CoverPicture } from './CoverPicture.tsx'
import type { SectionProps } from './SectionProps.ts'
import { shownGroups, useFullList } from './SectionRow.tsx'
import styles from './sections.module.css'

/** What everybody watches, one at a time of each kind. */
export function TrendingNowSlider({ data, events }: SectionProps<'trending_now'>) {
  // The hook is called once, before the loop, because hooks may not depend on the number of rows.
  // What it returns is a plain function that can be called for each group.
  const fullList = useFullList('trending_now', events)
  // Takes the id, type and title from `mediaInfo`, so that every kind of media is reported in the
  // same form. The id is sent as a string.
  const play = (media: Media, subsection_name: string | undefined) => {
    const { mediaId, type: item_type, mediaTitle: item_title } = mediaInfo(media)
    events.interact('play', 'item', { subsection_name, item_id: String(mediaId), item_type, item_title })
  }
  return shownGroups(data).map((group, row) => (
    <div key={group?.name ?? row} className={`${styles.row} ${styles.covers}`}>
      <HomeSubsectionTitleHeader title={group?.title} isLoading={!group} {...(group && fullList(group))} />
      <Pager items={group?.items} label={group?.title ?? ''} hasArrows>
        {media => (
          <div className={styles.cover}>
            {media ? (
              <Trend media={media} onPress={() => play(media, group?.name)} />
            ) : (
              <MediaPicture media={undefined} look="wide" />
            )}
          </div>
        )}
      </Pager>
    </div>
  ))
}

/**
 * The cover itself has no press handler here: the button is what leads on, and it is left out when
 * `mediaAddress` gives no address. `textsId` ties the button to the texts beside it, since its
 * label is the same on every cover.
 */
function Trend({ media, onPress }: { media: Media; onPress: () => void }) {
  const text = useText()
  const { address } = usePage()
  const href = mediaAddress(address, media)
  // Not every kind of media declares these two ratings, so they can't be read from the union
  // directly. The spread comes last: a rating that the media has replaces the undefined before it.
  const { imdb_rate, rotten_tomato_rate } = { imdb_rate: undefined, rotten_tomato_rate: undefined, ...media }
  return (
    <CoverPicture photos={photosOf(media)} ratio="horizontal" title={titleOf(media)} level={mediaInfo(media).level}>
      <CoverCaption
        action={textsId =>
          href && (
            <FilledButtonTavikComponent
              label={text('watch')}
              describedBy={textsId}
              href={href}
              onPressed={onPress}
              size="small"
            />
          )
        }
      >
        <MediaTexts media={media} lines="trend" />
        <ThirdPartyRatingsComponent imdbRate={imdb_rate} rottenTomatoRate={rotten_tomato_rate} size={16} />
      </CoverCaption>
    </CoverPicture>
  )
}
