/*
 * Builds the page of one movie around a `MovieBloc`. The head and the details read the movie from
 * the bloc on their own, so it is not passed down to them, and what the user does flows back into
 * it: the result of the player and the rating. The tabs for learning and comments need just the id
 * from the arguments and do not wait for the movie.
 */
import { MovieBloc } from 'material_app/blocs/titles/MovieBloc.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { features } from 'material_app/start/features.ts'
import { useText } from 'material_app/utils/texts.ts'
import type { Answer } from 'shared/blocs/bloc/Answer.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { genreTitles } from 'shared/models/Genre.ts'
import { Movie } from 'shared/models/Movie.ts'
import { reportedItemFromMedia } from 'shared/models/Report.ts'
import { showRateSavedBanner } from '../../components/Banners/showMiniBanner.tsx'
import { Comments } from '../../components/Comments/Comments.tsx'
import { AnswerPart } from '../../components/Lists/AnswerPart.tsx'
import { RatingDialog } from '../../components/Rating/RatingDialog.tsx'
import { StaticRatingBarComponent } from '../../components/Rating/StaticRatingBarComponent.tsx'
import { showAppDialog } from '../../components/Sheets/showAdaptiveDialog.ts'
import { LearnFromThisMedia } from './LearnFromThisMedia.tsx'
import { SimilarTitles } from './SimilarTitles.tsx'
import styles from './TitleDetails.module.css'
import { TitleDetails } from './TitleDetails.tsx'
import { TitleHead } from './TitleHead.tsx'
import { TitlePage } from './TitlePage.tsx'
import { usePlay } from './usePlay.ts'

export default function MovieBoxPage({ args }: { args: { movieId: number; opensComments?: boolean } }) {
  const text = useText()
  const bloc = usePageBloc(() => new MovieBloc(args.movieId))
  // Read here for the feedback action alone: a report needs the movie it is about, so the action
  // is left undefined until the movie has come.
  const movie = useData(bloc.movie)
  // A retry goes through the bloc, while a change of language loads the movie answer again.
  // `opensComments` has two effects that belong together: it picks the first tab and lets the page
  // start at the tabs.
  return (
    <TitlePage
      answer={bloc.movie}
      kind="movie_box"
      onRetry={() => bloc.load()}
      onLanguageChange={() => bloc.movie.load()}
      head={<Head bloc={bloc} />}
      first={args.opensComments ? 'comments' : 'details'}
      startsAtTabs={args.opensComments}
      onFeedback={movie && (() => features.report(reportedItemFromMedia(movie), 'toolbarAction'))}
      tabs={{
        details: { label: text('details'), content: <Details bloc={bloc} /> },
        learn: { label: text('learn'), content: <LearnFromThisMedia kind="movie" id={args.movieId} /> },
        similar: { label: text('similar_movies'), content: <Similar bloc={bloc} /> },
        comments: { label: text('comments'), content: <Comments about={Movie.create({ id: args.movieId })} /> },
      }}
    />
  )
}

/**
 * Gives the data of an answer and draws the component again when it changes. It is undefined until
 * something has been loaded, so callers have to allow for that. The comma in `<T,>` keeps a `.tsx`
 * file from reading the type parameter as a tag.
 */
const useData = <T,>(answer: Answer<T>) => useBloc(answer, ({ data }) => data)

function Head({ bloc }: { bloc: MovieBloc }) {
  const text = useText()
  const play = usePlay()
  const movie = useData(bloc.movie)
  // `||` instead of `??` makes an empty trailer address fall back to the video of the movie too. A
  // press before the movie is there ends at `movie &&`, without opening the player.
  return (
    <TitleHead
      title={movie}
      played={movie}
      trailer={movie?.trailer_transcode_url || movie?.transcode_url}
      playLabel={text('free_play')}
      onPlay={async () => movie && bloc.applyPlayerResult(await play(movie))}
    />
  )
}

function Details({ bloc }: { bloc: MovieBloc }) {
  const text = useText()
  const movie = useData(bloc.movie)
  // Handed to the dialog, which calls it with the chosen rating. The banner waits for the bloc and
  // appears just when that reports success.
  const rate = async (rating: number) => {
    if (await bloc.rate(rating)) showRateSavedBanner()
  }
  // The rating bar waits for the movie, as it has no value to show before. A tap on it does not
  // rate; it opens the dialog that does.
  return (
    <TitleDetails title={movie} description={movie?.description} genres={genreTitles(movie?.genres)}>
      {movie && (
        <div className={styles.rating}>
          <span>{text('rating_videos')}:</span>
          <StaticRatingBarComponent
            rating={movie.rating}
            label={text('rating_videos')}
            onTap={() => showAppDialog(() => <RatingDialog isVideo onRate={rate} />)}
          />
        </div>
      )}
    </TitleDetails>
  )
}

function Similar({ bloc }: { bloc: MovieBloc }) {
  const text = useText()
  // The name comes from the movie, but the rows from another answer, so the heading may be drawn
  // before the name is known. The plain word for a director fills in then, and also when the name
  // is empty.
  const directorName = useData(bloc.movie)?.director?.name || text('director')
  return (
    <AnswerPart answer={bloc.similar}>
      {similar => (
        <SimilarTitles
          rows={[
            [text('similar_movies'), similar?.similar_movies],
            [text('other_director_movies', { directorName }), similar?.similar_movies_by_director],
          ]}
        />
      )}
    </AnswerPart>
  )
}
