/*
 * Builds the page of a series around one `SeriesBloc` made from the arguments of the page. The
 * head plays the featured episode that comes with the series, while the episodes tab follows the
 * season selected in the same bloc, so the two can point at different episodes. The remaining tabs
 * read their own part of the bloc or need just the id of the series.
 */
import { type EpisodeOrderType, SeriesBloc } from 'material_app/blocs/titles/SeriesBloc.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { useLanguage, useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { genreTitles } from 'shared/models/Genre.ts'
import { episodeCodeLabel } from 'shared/models/seriesTexts.ts'
import { AnswerPart } from '../../components/Lists/AnswerPart.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { LearnFromThisMedia } from './LearnFromThisMedia.tsx'
import { SeasonComponent } from './SeasonComponent.tsx'
import { SimilarTitles } from './SimilarTitles.tsx'
import { SubscribeBell } from './SubscribeBell.tsx'
import { SeriesComments } from './TitleComments.tsx'
import { TitleDetails } from './TitleDetails.tsx'
import styles from './TitleHead.module.css'
import { TitleHead } from './TitleHead.tsx'
import { TitlePage } from './TitlePage.tsx'
import { usePlayEpisode } from './usePlayEpisode.ts'

/**
 * Goes to the bloc as a whole and once more to the comments, which get it as `asked`. Just the
 * series is required; the page itself reads `seriesId` and `opensComments`.
 */
interface Args {
  readonly seriesId: number
  readonly seasonId?: number
  readonly episodeId?: number
  readonly order?: EpisodeOrderType
  readonly opensComments?: boolean
}

export default function SeriesBoxPage({ args }: { args: Args }) {
  const text = useText()
  const bloc = usePageBloc(() => new SeriesBloc(args))
  // The page opens on the episodes although the information tab is listed first. `opensComments`
  // overrides that and also lets the page start at the tabs. A retry calls `load`, a change of
  // language `loadAnew`.
  return (
    <TitlePage
      answer={bloc.series}
      kind="series_box"
      onRetry={() => bloc.load()}
      onLanguageChange={() => bloc.loadAnew()}
      head={<Head bloc={bloc} />}
      first={args.opensComments ? 'comments' : 'episodes'}
      startsAtTabs={args.opensComments}
      tabs={{
        information: { label: text('information'), content: <Details bloc={bloc} /> },
        episodes: { label: text('series_episodes'), content: <SeasonComponent bloc={bloc} /> },
        learn: { label: text('learn'), content: <LearnFromThisMedia kind="series" id={args.seriesId} /> },
        similar: { label: text('similar_movies_and_series'), content: <Similar bloc={bloc} /> },
        comments: { label: text('comments'), content: <SeriesComments bloc={bloc} asked={args} /> },
      }}
    />
  )
}

function Head({ bloc }: { bloc: SeriesBloc }) {
  const text = useText()
  const language = useLanguage()
  const play = usePlayEpisode(bloc)
  const series = useBloc(bloc.series, ({ data }) => data)
  const episode = series?.featured_episode
  // Missing without an episode, and also when its number is absent or 0. `filter(Boolean)` below
  // then drops it, so the button reads just the text for `play`, with no space left at its end.
  const code =
    episode?.number && episodeCodeLabel({ season: episode.season_number, episode: episode.number }, text, language)
  // Title and bell belong to the series, but trailer and playing to the featured episode. Without
  // such an episode a press does nothing. A count of 0 seasons is left out like an unknown one.
  return (
    <TitleHead
      title={series}
      played={episode}
      trailer={episode?.transcode_url}
      playLabel={[text('play'), code].filter(Boolean).join(' ')}
      onPlay={async () => episode && play(episode)}
      extent={
        series?.seasons_count ? (
          <span className={styles.extent}>
            <CustomAssetPicture asset="ic_playlist" size={18} />
            {text('x_seasons', { count: series.seasons_count })}
          </span>
        ) : undefined
      }
      corner={series && <SubscribeBell series={series} />}
    />
  )
}

function Details({ bloc }: { bloc: SeriesBloc }) {
  const series = useBloc(bloc.series, ({ data }) => data)
  // `||` lets an empty description of the series fall back to that of the featured episode, not
  // just an absent one.
  return (
    <TitleDetails
      title={series}
      description={series?.description || series?.featured_episode?.description}
      genres={genreTitles(series?.genres, Number.POSITIVE_INFINITY)}
    />
  )
}

/**
 * Shows ten titles at most, in one row that needs no heading. Before the answer is there the
 * titles stay `undefined`, which `SimilarTitles` takes as still to come and not as none.
 */
const Similar = ({ bloc }: { bloc: SeriesBloc }) => (
  <AnswerPart answer={bloc.similar}>
    {data => <SimilarTitles rows={[['', data?.similar_series.slice(0, 10)]]} />}
  </AnswerPart>
)
