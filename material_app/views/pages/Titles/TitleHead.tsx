/*
 * Draws the head of a film's or a series' page: the picture, with a silent trailer over it if
 * there is one, then the name, the play button, the actions and a few facts. The state of the
 * trailer lives here and is shared by two children: SmallVideo obeys it and reports pauses and
 * starts, and TrailerControls changes it. The title and what can be played arrive separately, so
 * each part appears once its own data is there.
 */
import { playerAddress } from 'material_app/router/openPages.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { useScreen } from 'material_app/utils/responsive.ts'
import { cutText, languageOfText } from 'material_app/utils/textDirection.ts'
import { useLanguage, useText } from 'material_app/utils/texts.ts'
import { type ReactNode, useState } from 'react'
import { genreTitles } from 'shared/models/Genre.ts'
import type { Movie } from 'shared/models/Movie.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { photoUrlForRatio } from 'shared/models/Photo.ts'
import type { Episode, Series } from 'shared/models/Series.ts'
import { releaseYearOf } from 'shared/models/timeTexts.ts'
import { FilledButtonTavikComponent } from '../../components/Buttons/FilledButtonTavikComponent.tsx'
import { MediaActions } from '../../components/Media/MediaActions.tsx'
import { SmallVideo } from '../../components/Media/SmallVideo.tsx'
import { ThirdPartyRatingsComponent } from '../../components/Media/ThirdPartyRatingsComponent.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { NetworkPicture } from '../../components/Pictures/NetworkPicture.tsx'
import { CustomPlaceHolder } from '../../components/PlaceHolder/CustomPlaceHolder.tsx'
import { DownloadAction } from './DownloadAction.tsx'
import styles from './TitleHead.module.css'
import { TrailerControls } from './TrailerControls.tsx'

interface Props {
  /** Absent while it is still to come. */
  title: Movie | Series | undefined
  /** What can be played and marked here. A series stands for one of its episodes. */
  played: Movie | Episode | undefined
  /** Plays without a sound behind it all. */
  trailer: string | undefined
  /**
   * May be empty; the button then takes the general word for playing.
   */
  playLabel: string
  onPlay: () => void
  /** How much there is of it. */
  extent?: ReactNode
  /** In the upper corner. */
  corner?: ReactNode
}

/** The picture of a film or a series with what one wants to know first. Screens differ in their style sheet alone. */
export function TitleHead({ title, played, trailer, playLabel, onPlay, extent, corner }: Props) {
  const text = useText()
  const { address } = usePage()
  const language = useLanguage()
  const { kind: screen } = useScreen()
  // Starts muted because browsers commonly refuse to start a video with sound unless the user has
  // acted. Pauses and starts reported by the video are written back here, so the button stays
  // right when something else stops the trailer. Those updates build on the latest state and so
  // leave isMuted as the user set it.
  const [sound, setSound] = useState({ isMuted: true, isPaused: false })
  // Whether the trailer got ready, not whether it is running: a pause leaves this true, and a
  // failure sets it back to false. The controls are marked idle until then.
  const [isPlaying, setPlaying] = useState(false)
  const isPhone = screen === 'mobile'
  const look = isPhone ? 'tiles' : 'buttons'
  // Phones take an upright picture, wider screens a lying one. The address is also the picture's
  // key, so another address mounts a new picture instead of reusing the old one with its loading
  // state.
  const picture = photoUrlForRatio(title?.photos, isPhone ? 'vertical' : 'horizontal', screen)
  // An empty name while waiting keeps the heading in place.
  const name = title ? mediaInfo(title).mediaTitle : ''
  const genres = genreTitles(title?.genres)
  const year = releaseYearOf(title?.release_date, language)
  // With both known this gives "France (1999)", without a year "France", and without a country
  // plain "1999". If neither is known the value is empty and nothing is drawn.
  const origin = title?.country ? [title.country, year && `(${year})`].filter(Boolean).join(' ') : year
  // The "|| undefined" makes React leave the attribute out. A plain false would be written as
  // data-waiting="false", which a selector for the bare attribute would still match.
  return (
    <section data-theme="dark" className={styles.head} data-waiting={!title || undefined} aria-busy={!title}>
      <div className={styles.picture}>
        <SmallVideo
          address={trailer}
          isExcerpt
          {...sound}
          onPause={() => setSound(sound => ({ ...sound, isPaused: true }))}
          onPlay={() => setSound(sound => ({ ...sound, isPaused: false }))}
          onReady={() => setPlaying(true)}
          onFailure={() => setPlaying(false)}
        >
          {title && <NetworkPicture key={picture} url={picture} placeholder={<CustomPlaceHolder />} />}
        </SmallVideo>
      </div>
      {corner}
      <div className={styles.facts}>
        <div className={styles.name}>
          <h2 {...cutText(name)} lang={languageOfText(name)} className={styles.title}>
            {name}
          </h2>
          {extent}
        </div>
        <div className={styles.play}>
          {played && (
            <FilledButtonTavikComponent
              label={playLabel || text('play')}
              leading={<CustomAssetPicture asset="ic_play_rounded" size={18} />}
              onPressed={onPlay}
              newTabHref={playerAddress(address, played)}
            />
          )}
        </div>
        <div className={styles.actions}>
          {played && (
            <MediaActions media={played} look={look}>
              <DownloadAction media={played} look={look} />
            </MediaActions>
          )}
        </div>
        {trailer && <TrailerControls {...sound} onChange={setSound} isIdle={!isPlaying} />}
        <div className={styles.more}>
          {origin && <bdi>{origin}</bdi>}
          <ThirdPartyRatingsComponent rottenTomatoRate={title?.rotten_tomato_rate} imdbRate={title?.imdb_rate} />
          {genres.length > 0 && (
            <span className={styles.genres}>
              {genres.map(genre => (
                <bdi key={genre}>{genre}</bdi>
              ))}
            </span>
          )}
        </div>
      </div>
    </section>
  )
}
