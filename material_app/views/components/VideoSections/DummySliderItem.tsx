/*
 * Draws one wide banner for a kind of video and links it to the page below the current one that
 * lists that kind. The kind is worked out from the item and picks picture and path from one table,
 * and it also chooses the label and goes into the analytics event.
 */
import movies from 'material_app/assets/Images/img_movie_box.svg'
import series from 'material_app/assets/Images/img_series_box.svg'
import channels from 'material_app/assets/Images/img_stream_box.svg'
import { usePage } from 'material_app/router/PageHost.tsx'
import { useText } from 'material_app/utils/texts.ts'
import { playlistItemTypeTexts } from 'shared/models/MediaType.ts'
import { type VideoRootItem, videoRootItemType } from 'shared/models/VideoRootItem.ts'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './DummySliderItem.module.css'

const boxes = {
  movie: { picture: movies, path: 'movieItemsRoute' },
  episode: { picture: series, path: 'series' },
  stream: { picture: channels, path: 'channels' },
} as const

/** A banner that leads to all films, all series or all channels. */
export function DummySliderItem({ data }: { data: VideoRootItem | undefined }) {
  const text = useText()
  const { address } = usePage()
  // Without data the empty banner keeps the place; an item of no known kind or without content
  // takes no room at all.
  if (!data) return <span className={styles.banner} />
  const kind = videoRootItemType(data)
  if (!kind || !data.has_content) return null
  const { picture, path } = boxes[kind]
  // Query and hash are cut off before the path is added: on '/video?x=1' the kind 'episode' leads
  // to '/video/series'.
  return (
    <TapTavikComponent
      href={`${address.replace(/[?#].*$/, '')}/${path}`}
      analyticsEvent={['VideoRootTypeItemPressed', { type: kind }]}
      borderRadius={8}
      className={styles.banner}
    >
      <img src={picture} alt="" className={styles.picture} />
      <span className={styles.label}>
        {text(playlistItemTypeTexts[kind].boxTitle)}
        <CustomAssetPicture asset="ic_arrow_right2" size={20} />
      </span>
    </TapTavikComponent>
  )
}
