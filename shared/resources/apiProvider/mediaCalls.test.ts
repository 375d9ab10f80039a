import { expect, it } from 'vitest'
import { Movie } from '../../models/Movie.ts'
import type { ApiClientProvider, CallOptions } from '../ApiClientProvider.ts'
import { addressOf } from '../address.ts'
import { createDataManager, type DataManager } from '../DataManager.ts'

const page = { page: 1, per_page: 20 }
/**
 * The same page as it stands in a query, where every value is text.
 */
const pageTexts = { page: '1', per_page: '20' }

/**
 * The result of `run` is dropped and not awaited, so a request counts only if it is sent before
 * `run` returns.
 */
function sentBy(run: (call: DataManager) => unknown) {
  const sent: [request: string, body: unknown][] = []
  // The ignored argument is the type that the answer is read as, so nothing here covers parsing.
  // `options` may be missing: `area` passes on undefined for a GET without any.
  const send = (method: string, path: string, _: unknown, options: CallOptions = {}) => {
    // Decoded so that a row can say `sections[]`, whether or not the brackets were
    // percent-encoded.
    const address = decodeURIComponent(addressOf('/', path, options.query))
    sent.push([`${method} ${address}`, options.body])
  }
  // The provider has nothing but `send`; a call that needs another member of it fails here.
  run(createDataManager({ send } as unknown as ApiClientProvider))
  return sent
}

// A row without a third entry expects no body. Omitted arguments vanish from the address, but 0
// and empty text are sent: `season_id=0`, `search_key=`. The library id 7 shows up only for
// playlists, not for bookmarks or favorites.
it.each<[string, (call: DataManager) => unknown, body?: object]>([
  ['GET /v1/video-box/', call => call.getVideoBoxSliders()],
  ['GET /v1/video-box/movie-box?with_top_rated=0', call => call.getMovieBox(0)],
  ['GET /v1/video-box/series/7?episode_order=desc', call => call.getSeries(7, 'desc')],
  ['GET /v1/video-box/series/7?episode_order=asc&season_id=0&episode_id=0', call => call.getSeries(7, 'asc', 0, 0)],
  ['GET /v1/stream-box/channels/3/playlists/2/videos/7', call => call.getStreamVideo(3, 2, 7)],
  ['GET /v1/stream-box/channels/3/playlists/0/videos/7', call => call.getStreamVideo(3, 0, 7)],
  ['GET /v1/home/v3?page=1', call => call.getHomeSections(1)],
  ['GET /v1/home/v3?page=1&sections[]=moods', call => call.getHomeSections(1, ['moods'])],
  ['GET /v1/home/v3/more?page=1&per_page=20', call => call.getMoreMedia(page, {})],
  [
    'GET /v1/home/v3/more?section=learn_by_youtube&page=1&per_page=20&filters[categories][]=a&filters[categories][]=b',
    call => call.getMoreMedia(page, { section: 'learn_by_youtube', categories: ['a', 'b'] }),
  ],
  [
    'GET /v1/home/v3/more?section=only_in_tavik&filters[playlist_id]=4&page=1&per_page=20',
    call => call.getOnlyInTavikMore(4, page),
  ],
  ['GET /v1/search/?search_key=&page=1&per_page=20', call => call.searchRoot(page, '')],
  ['GET /v1/bookmark-box/bookmarks/', call => call.getLibrary(7, 'bookmark')],
  ['GET /v1/favorites/movies?page=1&per_page=20', call => call.getLibraryMovies(7, 'favorite', page)],
  ['GET /v1/user-playlist/playlists/7', call => call.getLibrary(7, 'playlist')],
  [
    'GET /v1/user-playlist/playlists/7/items/search?search_key=sea&page=1&per_page=20',
    call => call.getLibraryItems(7, 'playlist', page, 'sea'),
  ],
  ['PUT /v1/user-playlist/playlists/7', call => call.renamePlaylist(7, 'Trains'), { title: 'Trains' }],
  ['POST /v1/translate/?language=farsi&word=sea&context=', call => call.translateWord('farsi', 'sea', '')],
  ['PUT /v1/stories/film-7/watched', call => call.markStoryWatched('film-7')],
])('%s', (request, run, body) => {
  // The outer list has one entry, so a call that sends a second request fails too.
  expect(sentBy(run)).toEqual([[decodeURIComponent(request), body]])
})

// Host, missing version prefix and leading dots make no difference: each spelling must end at
// `/v1/home/v3/more`.
it.each([
  'https://api.example.org/api/v1/home/v3/more?section=genres&page=9',
  'https://elsewhere.example/v1/home/v3/more?section=genres&page=9',
  '/v1/home/v3/more?section=genres&page=9',
  'v1/home/v3/more?section=genres&page=9',
  'home/v3/more?section=genres',
  '../../home/v3/more?section=genres',
])('reads the further pages behind %s from our own backend', url => {
  // The `page=9` of the address must give way to page 1, and the undefined `search_key` must not
  // appear at all.
  const [request] = sentBy(call => call.searchByUrl(url, page, Movie, { search: 'train', search_key: undefined }))
  // Had nothing been sent, this gives the text "undefined" and the path check below fails.
  const [path, query] = String(request?.[0]).split('?')
  expect(path).toBe('GET /v1/home/v3/more')
  expect(new URLSearchParams(query)).toEqual(new URLSearchParams({ section: 'genres', ...pageTexts, search: 'train' }))
})

it('leaves out a comma in the path of such an address alone', () => {
  const [request] = sentBy(call => call.searchByUrl('/v1/,video-box/movies?genres=1,2', page, Movie, {}))
  // The comma before `video-box` goes, the one in `1,2` stays, and the page follows the address's
  // own query.
  expect(request?.[0]).toBe('GET /v1/video-box/movies?genres=1,2&page=1&per_page=20')
})
