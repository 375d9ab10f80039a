/*
 * Answers the video requests: overview pages, lists, single films and series, and the marks a user
 * sets on them. A handler finds what its path names in the catalogue, writes it with a `mediaJson`
 * made for that request, and sends it through `reply` or `replyPage`. What a user watched, rated
 * or subscribed to lies in `context.var.account.watching`, which the POST routes change. The film
 * and series lists share one filter and order, and similar titles are found by one rule for both.
 */
import { type Context, Hono } from 'hono'
import { mediaJson } from '../answers/MediaJson.ts'
import { reply, replyPage } from '../answers/reply.ts'
import { movieBox, orderNames, orders, seriesBox, videoRoot } from '../answers/videoSections.ts'
import { byId } from '../Refusal.ts'
import { bodyOf, type Input, idOf, queryOf, type SandboxEnv } from '../requests.ts'
import { episodesOf, type Film, films, type Series, series } from '../world/catalogue.ts'
import { matching } from '../world/find.ts'

const filmOf = (context: Context) => byId(films, idOf(context, 'id'))
const seriesOf = (context: Context) => byId(series, idOf(context, 'id'))
/**
 * The season is sought among those of the series in the path, so the id of another series' season
 * does not match here.
 */
const seasonOf = (context: Context) => byId(seriesOf(context).seasons, idOf(context, 'seasonId'))

/** A list as its search field, its genre and the address behind a heading ask for it. */
function listed<T extends Film | Series>(items: readonly T[], query: Input): readonly T[] {
  // Both a missing `genre_id` and 0 let every genre pass, because the filter tests `!genre`.
  const genre = query.maybeInt('genre_id')
  // `search_key` wins when both names are sent.
  const found = matching(items, query.maybeText('search_key') ?? query.maybeText('search'))
  // Filtering comes first and the order is applied to what is left, as "newest" when none is
  // named.
  return orders[query.maybeOneOf('ordering', orderNames) ?? 'newest'](
    found.filter(({ genres }) => !genre || genres.some(({ id }) => id === genre)),
  )
}

/**
 * Genres are compared as objects, not by id as in `listed`, so titles match only where they share
 * the very same genre object. One genre in common is enough: [a, b] is similar to [b, c]. The
 * title itself is left out by identity too, so `one` has to come from `all`. A title without
 * genres gets an empty list.
 */
const similarTo = <T extends Film | Series>(one: T, all: readonly T[]) =>
  all.filter(other => other !== one && other.genres.some(genre => one.genres.includes(genre)))

export const videoArea = () =>
  new Hono<SandboxEnv>()
    .get('/video-box/', context => reply(context, { sections: videoRoot(mediaJson(context)) }))
    .get('/video-box/movie-box', context => {
      const withTopRated = queryOf(context).maybeFlag('with_top_rated') ?? false
      return reply(context, { sections: movieBox(mediaJson(context), withTopRated) })
    })
    .get('/video-box/movie-box/subscription-status', context =>
      reply(context, { is_subscribed: context.var.account.watching.hearsOfFilms }),
    )
    .post('/video-box/movie-box/toggle-subscribe', context => {
      const { watching } = context.var.account
      // This flips the field that `subscription-status` reads, so sending the same request twice
      // brings back the state before.
      watching.hearsOfFilms = !watching.hearsOfFilms
      return reply(context)
    })
    .get('/video-box/movies', context => {
      const query = queryOf(context)
      return replyPage(context, listed(films, query), mediaJson(context).item)
    })
    .get('/video-box/movies/:id', context => {
      const film = filmOf(context)
      const { watching } = context.var.account
      // Both conditions have to hold: a withheld film is still answered for somebody who is not
      // far away. The check stands before the answer is built.
      if (film.access === 'withheld' && watching.isFarAway) watching.refuse()
      return reply(context, mediaJson(context).film(film))
    })
    .get('/video-box/movies/:id/similar', context => {
      const write = mediaJson(context)
      const film = filmOf(context)
      // This list is made independently of `similarTo`, so a film with the same director and a
      // common genre appears in both.
      const ofDirector = films.filter(other => other !== film && other.facts.director === film.facts.director)
      return reply(context, {
        similar_movies: similarTo(film, films).map(write.item),
        similar_movies_by_director: ofDirector.map(write.item),
      })
    })
    .post('/video-box/movies/:id/rate', async context => {
      const film = filmOf(context)
      const body = await bodyOf(context)
      const rating = body.int('rating')
      // Both ends are allowed: 0 and 5 pass, -1 and 6 are refused under the field's name. The
      // check has to stand before `rate`, which gets the number as it is.
      if (rating < 0 || rating > 5) body.refuse('rating')
      context.var.account.watching.rate(film, rating)
      return reply(context)
    })
    .post('/video-box/movies/:id/toggle-watch', context => {
      context.var.account.watching.toggleWatched(filmOf(context))
      return reply(context)
    })
    .get('/video-box/series-box', context => {
      const withTopRated = queryOf(context).maybeFlag('with_top_rated') ?? false
      return reply(context, { sections: seriesBox(mediaJson(context), withTopRated) })
    })
    .get('/video-box/series', context => {
      const query = queryOf(context)
      return replyPage(context, listed(series, query), mediaJson(context).item)
    })
    .get('/video-box/series/:id', context => {
      const { account } = context.var
      const write = mediaJson(context)
      const show = seriesOf(context)
      const query = queryOf(context)
      const [seasonId, episodeId] = [query.maybeInt('season_id'), query.maybeInt('episode_id')]
      // With a season only its episodes count, otherwise those of the whole series. All choices
      // below are made within `parts`, so an `episode_id` from another season is not found when
      // `season_id` is sent too.
      const parts = seasonId ? byId(show.seasons, seasonId).episodes : episodesOf(show)
      // Anything but "asc" starts from the last episode. Without episodes this is undefined.
      const first = query.maybeText('episode_order') === 'asc' ? parts[0] : parts.at(-1)
      const begun = account.watching.nextOf(parts)
      // An episode that was asked for comes first, then the one `nextOf` gives for this user, then
      // the first in the chosen order. Only a series without episodes can leave this undefined.
      const featured = episodeId ? byId(parts, episodeId) : (begun ?? first)
      // The keys after the spread replace those of the same name from `write.series`. `season`
      // stays undefined when no episode is featured.
      return reply(context, {
        ...write.series(show, featured),
        season: featured && write.season(featured.season),
        latest_seasons: show.seasons.map(season => write.season(season)),
        similar_series: similarTo(show, series).map(write.item),
      })
    })
    .get('/video-box/series/:id/seasons-list', context => {
      const write = mediaJson(context)
      const { seasons } = seriesOf(context)
      return reply(context, { seasons: seasons.map(season => write.season(season)) })
    })
    .get('/video-box/series/:id/similar', context => {
      const similar = similarTo(seriesOf(context), series)
      return reply(context, { similar_series: similar.map(mediaJson(context).item) })
    })
    .post('/video-box/series/:id/toggle-subscribe', context => {
      context.var.account.watching.toggleSubscription(seriesOf(context))
      return reply(context)
    })
    .get('/video-box/series/:id/seasons/:seasonId/episodes', context => {
      const { episodes } = seasonOf(context)
      const query = queryOf(context)
      // `reverse` works in place and `episodes` belongs to the catalogue that all requests share.
      // Without the copy, each "desc" request would turn the order round for everybody.
      const ordered = query.maybeText('ordering') === 'desc' ? [...episodes].reverse() : episodes
      return replyPage(context, ordered, mediaJson(context).item)
    })
    .post('/video-box/series/:id/seasons/:seasonId/episodes/:episodeId/toggle-watch', context => {
      const { episodes } = seasonOf(context)
      // The episode is sought only in the season of the path. Films are marked through the same
      // `toggleWatched`.
      context.var.account.watching.toggleWatched(byId(episodes, idOf(context, 'episodeId')))
      return reply(context)
    })
