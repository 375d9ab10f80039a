import { Answer } from 'shared/blocs/bloc/Answer.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { Movie, SimilarMoviesResponse } from 'shared/models/Movie.ts'
import { movieRoutePath } from 'shared/models/routePaths.ts'
import { PostHogAnalyticsEventRepository } from '../../repositories/PostHogAnalyticsEventRepository.ts'
import { TitleAnswer } from './TitleAnswer.ts'
import { playedIn, withPlayed } from './withPlayed.ts'

/** The page of a film. */
export class MovieBloc extends Bloc {
  readonly movie: Answer<Movie>
  readonly similar: Answer<SimilarMoviesResponse>
  private readonly id: number

  constructor(id: number) {
    super()
    this.id = id
    this.movie = this.part(new TitleAnswer(() => Bloc.mainDataManager.getMovie(id), movieRoutePath(id)))
    this.similar = this.part(new Answer(() => Bloc.mainDataManager.getSimilarMovies(id)))
    this.load()
    PostHogAnalyticsEventRepository.logMediaBoxOpen({ media_type: 'movie', media_id: id })
  }

  /** What is still missing: also after a failure. */
  load(): void {
    for (const part of [this.movie, this.similar]) part.loadMissing()
  }

  /** Gives whether the rating counts now. Only whole stars do. */
  async rate(rating: number): Promise<boolean> {
    const { kind } = await this.write(Bloc.mainDataManager.rateMovie(this.id, Math.trunc(rating)))
    // The answer doesn't say how many stars the film has now.
    if (kind === 'done') void this.movie.load({ quiet: true })
    return kind === 'done'
  }

  applyPlayerResult(result: unknown): void {
    this.movie.change(movie => withPlayed(movie, playedIn(result)))
  }
}
