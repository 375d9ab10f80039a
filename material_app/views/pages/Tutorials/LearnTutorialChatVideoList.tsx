/*
 * Lets the user pick a film in the chat, or ask for the films again when there are none. The list
 * comes from the tutorial's guide. A tap on a card hands the whole movie to the tutorial, while
 * the retry button loads the guide again, and the same subscription then swaps the button for the
 * row of films.
 */
import type { LearnTutorialChatBloc } from 'material_app/blocs/tutorials/LearnTutorialChatBloc.ts'
import { cutText } from 'material_app/utils/textDirection.ts'
import { formatPlaybackTime } from 'playdeck/ui/formatPlaybackTime.ts'
import { useEffect, useRef } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Movie } from 'shared/models/Movie.ts'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { dragScroll } from '../../components/Media/dragScroll.ts'
import { MediaPicture } from '../../components/Media/MediaPicture.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { Bubble } from './Bubble.tsx'
import styles from './LearnTutorialChatVideoList.module.css'

/** The films of the tutorial. Without them the chat can't go on. */
export function LearnTutorialChatVideoList({ tutorial }: { tutorial: LearnTutorialChatBloc }) {
  // Data that hasn't come yet and an empty list both end as an empty array here, so both lead to
  // the retry button. The loading flag only sets that button's spinner.
  const { movies = [], isLoading } = useBloc(tutorial.guide, ({ data, loading }) => ({
    movies: data?.movies,
    isLoading: loading,
  }))
  if (movies.length) return <Films movies={movies} onChosen={movie => tutorial.handleVideoChosen(movie)} />
  // Nothing is loaded on mount here; only this tap asks the guide again.
  const onTap = () => void tutorial.guide.load()
  return (
    <Bubble
      kind="button"
      title="ویدیوها هنوز نرسیدن."
      buttons={[{ label: 'دوباره امتحان کن', emoji: '🔄', onTap, isLoading }]}
    />
  )
}

/**
 * A film without an id takes its index as key, which holds only as long as the order stays. The
 * badge drops one leading '00:', so a time of 00:03:25 reads 03:25 and 00:00:45 reads 00:45. A
 * duration of zero or none gives no badge.
 */
function Films({ movies, onChosen }: { movies: readonly Movie[]; onChosen: (movie: Movie) => void }) {
  const row = useRef<HTMLUListElement>(null)
  // What dragScroll returns becomes the cleanup of the effect. Running once is enough, since the
  // list element stays the same while the films in it may change.
  useEffect(() => (row.current ? dragScroll(row.current) : undefined), [])
  return (
    <ul ref={row} tabIndex={-1} className={styles.films}>
      {movies.map((movie, index) => (
        <li key={movie.id ?? index} className={styles.film}>
          <TapTavikComponent onTap={() => onChosen(movie)} borderRadius={16} className={styles.card}>
            <span className={styles.picture}>
              <MediaPicture
                media={movie}
                look="wide"
                badge={movie.duration ? formatPlaybackTime(movie.duration).replace(/^00:/, '') : undefined}
              />
              <span className={styles.play}>
                <CustomAssetPicture asset="ic_play_linear" />
              </span>
            </span>
            <span {...cutText(movie.title)} className={styles.title}>
              {movie.title}
            </span>
          </TapTavikComponent>
        </li>
      ))}
    </ul>
  )
}
