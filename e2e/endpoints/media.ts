/*
 * Tables of the calls about films, series, channels, playlists, subtitles and comments. The ids
 * come from the sandbox's catalogue, taken once as the module loads, and each nested one is picked
 * from its own parent. Rows that need a playlist or a comment create it through the same client
 * just before, so they don't depend on what another row has left behind. `mediaRows` must bring
 * data, `mediaCommands` only a true status.
 */
import { channels, films, series } from 'sandbox/world/catalogue.ts'
import { Comment } from 'shared/models/Comment.ts'
import { Movie } from 'shared/models/Movie.ts'
import type { DataManager } from 'shared/resources/DataManager.ts'
import { firstPage, given } from '../backend.ts'
import type { Rows } from './Rows.ts'

const film = given(films[0]).id
/**
 * Season and episode are taken from this very show, because calls such as `getSeries` get all
 * three ids together and they have to fit.
 */
const show = given(series[0])
const season = given(show.seasons[0])
const episode = given(season.episodes[0])
/**
 * The same chain for streams: the playlist is one of the channel's and the video one of the
 * playlist's.
 */
const channel = given(channels[0])
const playlist = given(channel.playlists[0])
const video = given(playlist.videos[0])

/**
 * Gives the id alone, for a playlist that starts without any items. Each use makes another one, so
 * a row may rename or delete it freely.
 */
const newPlaylist = async (call: DataManager) => given((await call.createPlaylist('To watch on the way')).data?.id)
/**
 * Puts a new comment under the film and gives its id. The rows that delete or rate a comment each
 * get one of their own, so their order doesn't matter.
 */
const newComment = async (call: DataManager) =>
  given((await call.addComment(Comment.create({ id: film, type: 'movie', comment: 'What a cat!' }))).data?.id)

export const mediaRows = {
  getVideoBoxSliders: ({ call }) => call.getVideoBoxSliders(),
  getMovieBox: ({ call }) => call.getMovieBox(1),
  getSeriesBox: ({ call }) => call.getSeriesBox(0),
  getMovieSubscriptionStatus: ({ call }) => call.getMovieSubscriptionStatus(),
  getMovies: ({ call }) => call.getMovies(firstPage, { search_key: '', genre_id: '' }),
  getMovie: ({ call }) => call.getMovie(film),
  getSimilarMovies: ({ call }) => call.getSimilarMovies(film),
  getSeriesList: ({ call }) => call.getSeriesList(firstPage, { search_key: '', genre_id: '' }),
  getSeries: ({ call }) => call.getSeries(show.id, 'desc', season.id, episode.id),
  getSeriesSeasons: ({ call }) => call.getSeriesSeasons(show.id),
  getSimilarSeries: ({ call }) => call.getSimilarSeries(show.id),
  // Season and show go along with each other; `episode_id` is sent as null, so no single episode
  // is singled out here.
  getSeasonEpisodes: ({ call }) =>
    call.getSeasonEpisodes(show.id, season.id, firstPage, { ordering: 'asc', episode_id: null }),
  getStreamBox: ({ call }) => call.getStreamBox(),
  getChannels: ({ call }) => call.getChannels(firstPage, { search_key: '', category_id: '' }),
  getChannel: ({ call }) => call.getChannel(channel.id),
  getChannelPlaylists: ({ call }) => call.getChannelPlaylists(channel.id),
  getChannelVideos: ({ call }) => call.getChannelVideos(channel.id, firstPage),
  getPlaylistVideos: ({ call }) => call.getPlaylistVideos(channel.id, playlist.id, firstPage),
  getStreamVideo: ({ call }) => call.getStreamVideo(channel.id, playlist.id, video.id),
  toggleChannelSubscription: ({ call }) => call.toggleChannelSubscription(channel.id),
  getHomeSections: ({ call }) => call.getHomeSections(1),
  getMoreMedia: ({ call }) => call.getMoreMedia(firstPage, { section: 'whats_new', sub_section: 'latest_series' }),
  // Gets the id of the playlist alone, without the channel that `getPlaylistVideos` also needs.
  getOnlyInTavikMore: ({ call }) => call.getOnlyInTavikMore(playlist.id, firstPage),
  getNeedAHand: ({ call }) => call.getNeedAHand(),
  getHowLeitnerWorks: ({ call }) => call.getHowLeitnerWorks(),
  searchRoot: ({ call }) => call.searchRoot(firstPage, 'train'),
  getSearchBox: ({ call }) => call.getSearchBox(),
  // The address is not written down here: it is the `more_url` of the first section that the
  // backend itself hands out. So the row also shows that such an address can be followed. `Movie`
  // tells the call which model the results are read as.
  searchByUrl: async ({ call }) => {
    const { data } = await call.getMovieBox(0)
    return call.searchByUrl(given(data?.sections[0]?.more_url), firstPage, Movie, { search: 'train' })
  },
  // The library's own lists, such as "favorite" and "bookmark", are asked for with the id 0; a
  // user's playlist is asked for by its real id, as in `getLibraryMovies`.
  getLibrary: ({ call }) => call.getLibrary(0, 'favorite'),
  getLibraryItems: ({ call }) => call.getLibraryItems(0, 'bookmark', firstPage, 'letter'),
  getLibraryEpisodes: ({ call }) => call.getLibraryEpisodes(0, 'bookmark', firstPage),
  getLibraryMovies: async ({ call }) => {
    // A new playlist is empty, and an empty list would fail the row, so the film has to be added
    // before the list is read. The name hides the catalogue's `playlist`, which belongs to a
    // channel.
    const playlist = await newPlaylist(call)
    await call.addToPlaylist(playlist, 'movie', film)
    return call.getLibraryMovies(playlist, 'playlist', firstPage)
  },
  getLibraryStreamVideos: ({ call }) => call.getLibraryStreamVideos(0, 'bookmark', firstPage),
  getPlaylists: ({ call }) => call.getPlaylists(firstPage),
  createPlaylist: ({ call }) => call.createPlaylist('For the weekend'),
  renamePlaylist: async ({ call }) => call.renamePlaylist(await newPlaylist(call), 'Seen on the way'),
  getKnowledgePerLeitner: ({ call }) => call.getKnowledgePerLeitner('movie', film),
  // The kind is "series", but the id is that of an episode, unlike in `getComments`, where
  // "series" goes with the id of the show.
  getPlayQueue: ({ call }) => call.getPlayQueue('series', episode.id),
  getSubtitlePhrases: ({ call }) => call.getSubtitlePhrases('episode', episode.id),
  getSubtitleWordsWorld: ({ call }) => call.getSubtitleWordsWorld('stream', video.id),
  getSubtitleUserWords: ({ call }) => call.getSubtitleUserWords(),
  translateWord: ({ call }) => call.translateWord('farsi', 'trains', ''),
  getRecentlyPlayed: ({ call }) => call.getRecentlyPlayed(firstPage),
  getCommentCount: ({ call }) => call.getCommentCount('movie', film),
  getComments: ({ call }) => call.getComments('series', show.id, firstPage),
  addComment: ({ call }) => call.addComment(Comment.create({ id: film, type: 'movie', comment: 'What a cat!' })),
  getCommentReplies: async ({ call }) => {
    // The reply names the first comment as its `parent_id` and must be there before the replies
    // are read; without it the list would be empty and the row would fail.
    const comment = await newComment(call)
    await call.addComment(Comment.create({ id: film, type: 'movie', comment: 'Her ear!', parent_id: comment }))
    return call.getCommentReplies(comment, firstPage)
  },
} satisfies Rows

/** Their answer is a "yes" and no more. */
export const mediaCommands = {
  // A toggle has no target state: a second run would turn it back. Only the true status is
  // checked, so it doesn't matter which way it went.
  toggleMovieSubscription: ({ call }) => call.toggleMovieSubscription(),
  rateMovie: ({ call }) => call.rateMovie(film, 4),
  toggleMovieWatched: ({ call }) => call.toggleMovieWatched(film),
  toggleSeriesSubscription: ({ call }) => call.toggleSeriesSubscription(show.id),
  toggleEpisodeWatched: ({ call }) => call.toggleEpisodeWatched(show.id, season.id, episode.id),
  toggleStreamVideoWatched: ({ call }) => call.toggleStreamVideoWatched(channel.id, playlist.id, video.id),
  toggleBookmark: ({ call }) => call.toggleBookmark('stream', video.id),
  deletePlaylist: async ({ call }) => call.deletePlaylist(await newPlaylist(call)),
  addToPlaylist: async ({ call }) => call.addToPlaylist(await newPlaylist(call), 'episode', episode.id),
  // The film was never put into this new playlist, so removing what isn't there must also be
  // answered with a yes.
  removeFromPlaylist: async ({ call }) => call.removeFromPlaylist(await newPlaylist(call), 'movie', film),
  sendWatchProgress: ({ call }) => call.sendWatchProgress('movie', film, 61),
  addRecentlyPlayed: ({ call }) => call.addRecentlyPlayed('stream', video.id),
  deleteComment: async ({ call }) => call.deleteComment(await newComment(call)),
  likeComment: async ({ call }) => call.likeComment(await newComment(call)),
  dislikeComment: async ({ call }) => call.dislikeComment(await newComment(call)),
  // The comment is new and has no like yet; taking one back must succeed all the same.
  unlikeComment: async ({ call }) => call.unlikeComment(await newComment(call)),
  // A story's id is built from its kind and the film's id: film 101 would give "film-101".
  markStoryWatched: ({ call }) => call.markStoryWatched(`film-${film}`),
} satisfies Rows
