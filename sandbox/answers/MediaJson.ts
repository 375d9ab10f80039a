/*
 * Writes catalogue things as plain objects for one account and one language, mixing in what that
 * user has watched, rated, kept or subscribed to. Whatever can be played starts from one shared
 * set of fields, and the writer for its kind then adds keys or overrides them, so the order of the
 * spreads decides which value wins. Lists go through a dispatcher that picks the writer by kind
 * and then drops the people. Series and channels carry one of their own titles inside them, chosen
 * by what the user has watched.
 */
import type { Context } from 'hono'
import type { Language } from 'shared/utils/texts.ts'
import type { Account } from '../accounts.ts'
import { lentFor } from '../lentAddresses.ts'
import { languageOf, type SandboxEnv } from '../requests.ts'
import { HeardWords } from '../state/HeardWords.ts'
import type { LibraryList } from '../state/Library.ts'
import { usualCaptions } from '../world/captions.ts'
import {
  bestFirst,
  type Channel,
  type Episode,
  episodesOf,
  type Film,
  films,
  newestFirst,
  type Playlist,
  type Season,
  type Series,
  type Title,
  type Video,
  videosOf,
} from '../world/catalogue.ts'
import type { Footage } from '../world/footage.ts'
import type { Genre } from '../world/genres.ts'
import { type PersonName, personOf } from '../world/people.ts'
import { photosJson, photosNamed } from '../world/pictures.ts'
import type { Texts } from '../world/texts.ts'
import { daysAgo } from '../world/time.ts'

/** Writes for the user who asks. */
export const mediaJson = (context: Context<SandboxEnv>) => new MediaJson(context.var.account, languageOf(context))

/**
 * Sorted once at load. A film's index plus one becomes its rank, so the best film gets 1, and a
 * film missing from this list would get 0.
 */
const ranking = bestFirst(films)

const photos = (picture: string) => photosJson(photosNamed(picture))

const dateOf = (age: number) => new Date(daysAgo(age)).toISOString()
/**
 * There is a single age to go by, so both stamps are worked out from it.
 */
const dates = (age: number) => ({ created_at: dateOf(age), updated_at: dateOf(age) })

/**
 * The path depends on the slug alone, so films, episodes, videos and trailers all find their
 * stream in the same way.
 */
const streamOf = ({ slug }: Footage) => `/media/${slug}/master.m3u8`

/**
 * Gives one entry per caption language. Both formats share the base name of the file, so every
 * caption needs a file in the format asked for. Films pass their own captions; the others rely on
 * the default.
 */
const subtitlesOf = ({ slug }: Footage, format: 'srt' | 'vtt', captions = usualCaptions) =>
  captions.map(({ language, label, file }) => ({ url: `/media/${slug}/${file}.${format}`, language, label }))

/** Lists know a trailer by one name or by another. */
const trailerJson = (trailer: Footage) => ({
  trailer_transcode_url: streamOf(trailer),
  trailer_url: streamOf(trailer),
  trailer_subtitles: subtitlesOf(trailer, 'vtt'),
})

/**
 * Starting from 0 makes an empty list add up to 0, where reduce without a start would throw.
 */
const sum = (numbers: readonly number[]) => numbers.reduce((total, number) => total + number, 0)

/**
 * Films, series and channels as the backend sends them to one user, in the user's language. Each thing is written in
 * one way wherever it stands: pages, cards and lists read what they need of it.
 */
export class MediaJson {
  /**
   * Public because other writers, such as the one for word boxes, are set up with the same
   * language.
   */
  readonly language: Language
  private readonly account: Account
  /**
   * Made once per writer, so all titles of a list are counted against the same instance.
   */
  private readonly heard: HeardWords

  constructor(account: Account, language: Language) {
    this.account = account
    this.language = language
    this.heard = new HeardWords(account.learning)
  }

  text = (texts: Texts) => texts[this.language]

  /**
   * After films and episodes only videos are left, whose kind is 'stream'.
   */
  title(title: Title) {
    if (title.kind === 'movie') return this.film(title)
    return title.kind === 'episode' ? this.episode(title) : this.video(title)
  }

  /** For lists: with the kind, which lists of different things need, and without the people, who would fill them. */
  item = (item: Title | Series | Channel) => {
    // The loose record type allows taking these keys out of kinds that never had them. For a
    // channel they are simply undefined.
    const { actors, director, writer, ...card }: Record<string, unknown> = this.whole(item)
    return { ...card, type: item.kind }
  }

  /**
   * Differs from calling the writers directly in one point: a channel also gets its newest video
   * and that video's playlist.
   */
  private whole(item: Title | Series | Channel): Record<string, unknown> {
    if (item.kind === 'series') return this.series(item)
    return item.kind === 'channel' ? { ...this.channel(item), ...this.newestOf(item) } : this.title(item)
  }

  /**
   * The base for films, episodes and videos. Callers must spread it first, since they replace some
   * of its keys, as a film does with its subtitles.
   */
  private playable(title: Title) {
    const { watching, library, comments } = this.account
    const { recording, genres } = title
    // Compared by identity, so the library has to hold the very objects of the catalogue and not
    // copies of them.
    const isFavorite = library.favorites.items.includes(title)
    const vocabs = this.heard.countsIn(recording)
    // An empty description is sent as null, and a title without genres has no genre. The number of
    // favorites is derived from the watchers: 1,200 of them give 100, or 101 when this user's own
    // favorite is added. The counts of heard words go out under three keys with the same value.
    return {
      id: title.id,
      title: this.text(title.title),
      original_title: title.title.en,
      description: this.text(title.description) || null,
      level: title.level,
      duration: recording.duration,
      photos: photos(title.picture),
      genres: genres.map(this.genre),
      genre: genres[0] && this.text(genres[0].title),
      transcode_url: streamOf(recording),
      // Both formats occur, as in the world outside.
      subtitles: subtitlesOf(recording, title.kind === 'stream' ? 'srt' : 'vtt'),
      ratio: recording.ratio,
      need_change_ip: false,
      knowledge_status: vocabs,
      vocabs,
      knowledge_box: vocabs,
      total_vocabs: recording.vocabulary.size,
      watchers_count: title.watchers,
      comments_count: comments.on(title).length,
      is_watched: watching.hasWatched(title),
      is_bookmarked: library.bookmarks.items.includes(title),
      is_favorite: isFavorite,
      favorites_count: Math.round(title.watchers / 12) + Number(isFavorite),
      last_time: watching.placeIn(title),
      ...dates(title.age),
    }
  }

  film(film: Film) {
    const { facts, trailer } = film
    const { award, rates } = facts
    // Without an award all three parts are undefined, and so is awards below, which JSON then
    // leaves out.
    const [type, category, year] = award ?? []
    // Access has to come after the subtitles, or an announced film would get its captions back. A
    // missing trailer spreads to nothing. The rating falls back only when the user gave none: a
    // first rate of 8.4 then becomes 4.2 stars.
    return {
      ...this.playable(film),
      subtitles: subtitlesOf(film.recording, 'vtt', film.captions),
      ...this.accessTo(film),
      ...this.credits(film),
      ...(trailer && trailerJson(trailer)),
      imdb_top_250_rank: ranking.indexOf(film) + 1,
      company: 'Lamplight',
      // In stars: those of the user, or else what all gave.
      rating: this.account.watching.ratingOf(film) ?? rates[0] / 2,
      awards: type && category && [{ award_type: this.text(type), category: this.text(category), year }],
    }
  }

  /** What is different for a film that doesn't simply play. */
  private accessTo({ access, recording }: Film) {
    // Nothing can be played yet, so the stream, the subtitles and the duration of the base are all
    // overridden.
    if (access === 'announced') return { transcode_url: null, subtitles: [], duration: null }
    // Only the address of the stream changes here; subtitles and duration stay those of the base.
    if (access === 'lent') return { transcode_url: lentFor(30, streamOf(recording)) }
    // Yields false for a film with no restriction, and for a withheld one when the user isn't far
    // away. Spreading false adds no keys, so the base stays as it is.
    return access === 'withheld' && this.account.watching.isFarAway && { transcode_url: null, need_change_ip: true }
  }

  /**
   * People, rates, country and release date are taken from the series, since credits reads them
   * from its facts.
   */
  episode(episode: Episode) {
    const { season, number } = episode
    const { series } = season
    // Season 1 and number 4 become '01' and '04', which are joined to S01E04 below. Padding never
    // shortens, so number 112 stays 112.
    const code = [season.number, number].map(part => String(part).padStart(2, '0'))
    // Both counts are those of the whole series, not of this season. The id of the season goes out
    // under two keys.
    return {
      ...this.playable(episode),
      ...this.credits(series),
      series_id: series.id,
      series_title: this.text(series.title),
      series_photos: photos(series.picture),
      season_id: season.id,
      series_season_id: season.id,
      season_number: season.number,
      number,
      episode_code: `S${code.join('E')}`,
      season_count: series.seasons.length,
      episode_count: episodesOf(series).length,
    }
  }

  video(video: Video) {
    const { channel, playlist, number, age } = video
    // A video outside any playlist gets null for the playlist's id and title, which keeps both
    // keys in the JSON. The likes are derived: 900 watchers give 100.
    return {
      ...this.playable(video),
      channel_id: channel.id,
      channel_name: this.text(channel.title),
      channel_title: this.text(channel.title),
      playlist_id: playlist?.id ?? null,
      playlist_title: playlist ? this.text(playlist.facts.title) : null,
      number,
      order: number,
      publish_date: dateOf(age),
      release_date: dateOf(age),
      like_count: Math.round(video.watchers / 9),
      auto_caption: false,
    }
  }

  /** With the episode that its card and its page begin with: the one to go on with, or else the newest. */
  series(series: Series, featured?: Episode) {
    const all = episodesOf(series)
    // The last episode counts as the newest, so episodesOf must keep them in order. A series
    // without episodes leaves this undefined, and the card then has no featured episode.
    const episode = featured ?? this.account.watching.nextOf(all) ?? all.at(-1)
    // The last season's number is really the count of seasons, which holds as long as they are
    // numbered from 1 without gaps.
    return {
      id: series.id,
      title: this.text(series.title),
      original_title: this.text(series.title),
      description: this.text(series.description),
      level: series.level,
      photos: photos(series.picture),
      genres: series.genres.map(this.genre),
      ...this.credits(series),
      seasons_count: series.seasons.length,
      episodes_count: all.length,
      last_season_number: series.seasons.length,
      last_episode_number: all.at(-1)?.number,
      featured_episode: episode && this.episode(episode),
      watchers_count: series.watchers,
      is_subscribed: this.account.watching.isSubscribed(series),
      ...dates(series.age),
    }
  }

  season(season: Season) {
    const { series, episodes, number, id } = season
    // Level, description, photos and dates are borrowed from the series, while the watchers are
    // added up over the episodes. The 'fa' locale writes the number in Persian digits, so 12
    // becomes ۱۲.
    return {
      id,
      series_id: series.id,
      number,
      title: this.text({ en: `Season ${number}`, fa: `فصل ${number.toLocaleString('fa')}` }),
      description: this.text(series.description),
      level: series.level,
      photos: photos(series.picture),
      is_live: false,
      release_date: series.facts.released,
      watchers_count: sum(episodes.map(({ watchers }) => watchers)),
      episodes_count: episodes.length,
      episodes: episodes.map(episode => this.episode(episode)),
      ...dates(series.age),
    }
  }

  channel = (channel: Channel) => {
    const { facts, playlists } = channel
    const { watching } = this.account
    const isSubscribed = watching.isSubscribed(channel)
    const all = newestFirst(videosOf(channel))
    // What the user watched last in this channel comes before the newest video. Without any videos
    // it is undefined.
    const featured = watching.lastOf(all) ?? all[0]
    // The user's own subscription is added on top of the fixed number: 500 subscribers become 501.
    return {
      id: channel.id,
      title: this.text(channel.title),
      original_title: this.text(channel.title),
      description: this.text(channel.description),
      level: channel.level,
      owner: facts.owner,
      photos: photos(channel.picture),
      featured_video: featured && this.video(featured),
      videos_count: all.length,
      playlists_count: playlists.length,
      watchers_count: channel.watchers,
      subscribers_count: facts.subscribers + Number(isSubscribed),
      is_subscribed: isSubscribed,
      ...dates(channel.age),
    }
  }

  /** Among other media a channel stands for its newest video. */
  private newestOf(channel: Channel) {
    const [newest] = newestFirst(videosOf(channel))
    // Nothing is added for a channel without videos, as spreading an empty object changes nothing.
    if (!newest) return {}
    const { playlist } = newest
    return {
      video: this.video(newest),
      playlist: playlist && { id: playlist.id, title: this.text(playlist.facts.title), level: channel.level },
    }
  }

  playlist(playlist: Playlist) {
    const { id, channel, number, facts, videos } = playlist
    // The first video lends its picture, so an empty playlist has no photos. Level and dates come
    // from the channel.
    return {
      id,
      channel_id: channel.id,
      number,
      title: this.text(facts.title),
      description: this.text(facts.description),
      level: channel.level,
      is_live: false,
      photos: videos[0] && photos(videos[0].picture),
      videos: videos.map(video => this.video(video)),
      ...this.sizeOf(videos),
      watchers_count: sum(videos.map(({ watchers }) => watchers)),
      ...dates(channel.age),
    }
  }

  /** A list of the user's own library, without what is in it. */
  library = ({ id, type, title, items, createdAt }: LibraryList) => ({
    id,
    type: type === 'playlist' ? 'user_list' : type,
    title,
    photos: items[0] && photos(items[0].picture),
    user: this.account.profile.publicJson,
    ...this.sizeOf(items),
    created_at: createdAt,
  })

  /** With the first items of each kind. Whoever wants them all asks for them page by page. */
  fullLibrary(list: LibraryList) {
    // Filtering before cutting gives each kind its own 20 places, however the list is mixed.
    const ofKind = (kind: Title['kind']) =>
      list.items
        .filter(item => item.kind === kind)
        .slice(0, 20)
        .map(this.item)
    // The totals still cover the whole list: with 50 films, videos_count includes all 50 while
    // movies holds 20. Under series stand single episodes, as a library keeps titles and not whole
    // series.
    return { ...this.library(list), movies: ofKind('movie'), series: ofKind('episode'), streams: ofKind('stream') }
  }

  private sizeOf(titles: readonly Title[]) {
    // The set counts an entry once even if several titles have it, so the total can be lower than
    // the sum of the titles' own totals.
    return {
      videos_count: titles.length,
      audios_count: 0,
      total_duration: sum(titles.map(({ recording }) => recording.duration)),
      total_vocabs: new Set(titles.flatMap(({ recording }) => [...recording.vocabulary])).size,
    }
  }

  /**
   * An arrow field, because it is handed to map without its object, here and in the search.
   */
  genre = ({ id, title }: Genre) => ({ id, title: this.text(title) })

  private credits({ facts }: Film | Series) {
    // The order of the rates matters: the first is also the one that is halved into stars for a
    // film.
    const [imdb_rate, tomato_meter, audience] = facts.rates
    const person = (name: PersonName, role: Texts) => {
      // The person's photos hide the module's function of that name here, so photosJson is called
      // directly.
      const { id, name: fullName, biography, birthdate, photos } = personOf(name)
      return {
        id,
        name: this.text(fullName),
        biography: this.text(biography),
        birthdate,
        photos: photosJson(photos),
        role: this.text(role),
      }
    }
    return {
      release_date: facts.released,
      country: this.text(facts.country),
      imdb_rate,
      rotten_tomato_rate: { tomato_meter, audience },
      studio: { id: 1, title: 'Lamplight' },
      director: person(facts.director, { en: 'Director', fa: 'کارگردان' }),
      writer: person(facts.writer, { en: 'Writer', fa: 'نویسنده' }),
      actors: facts.actors.map(name => person(name, { en: 'Actor', fa: 'بازیگر' })),
    }
  }
}
