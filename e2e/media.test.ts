/*
 * Checks the sandbox backend through the app's own `DataManager`, without a browser: catalogue,
 * home sections, watch progress, playlists, bookmarks, comments and refusals. Expected ids and
 * durations come from the sandbox catalogue, of which the first film, series and channel are
 * picked once at the top. One backend serves the whole file, so tests that change something do it
 * as a fresh newcomer. Where it matters who sees what, a second newcomer looks at the same data.
 */
import { channels, films, series } from 'sandbox/world/catalogue.ts'
import { Comment } from 'shared/models/Comment.ts'
import { isLastPage, type PageAbleContent } from 'shared/models/PageAbleContent.ts'
import { type Section, SectionType } from 'shared/models/Section.ts'
import { videoRootItemType } from 'shared/models/VideoRootItem.ts'
import type { DataManager } from 'shared/resources/DataManager.ts'
import { afterAll, beforeAll, expect, it } from 'vitest'
import en from '../material_app/assets/Locale/en.json'
import fa from '../material_app/assets/Locale/fa.json'
import { type Backend, failureOf, firstPage, given, startBackend } from './backend.ts'

let backend: Backend
beforeAll(async () => {
  backend = await startBackend()
})
afterAll(() => backend.close())

const film = given(films[0])
const show = given(series[0])
const season = given(show.seasons[0])
const episode = given(season.episodes[0])
const channel = given(channels[0])

/**
 * A missing page gives undefined, so a comparison with `[]` passes only for a list that came and
 * was empty.
 */
const idsIn = (page: PageAbleContent<{ readonly id?: number }> | undefined) => page?.result?.map(({ id }) => id)

async function homeSections(call: DataManager): Promise<readonly Section[]> {
  const sections: Section[] = []
  // Pages count from 1. The loop has no bound of its own: it ends when an answer proves to be the
  // last page, after the sections of that page are taken too.
  for (let page = 1; ; page++) {
    const data = given((await call.getHomeSections(page)).data)
    sections.push(...given(data.result))
    if (isLastPage(data)) return sections
  }
}

it('shows a section of every type, each with something in it', async () => {
  const call = await backend.signIn()
  const roots = [await call.getVideoBoxSliders(), await call.getSearchBox()]
  const sections = [...(await homeSections(call)), ...roots.flatMap(({ data }) => given(data).sections)]
  // Compares the offending sections themselves with `[]`, so a failure prints which ones are
  // empty.
  expect(sections.filter(({ data }) => !data || (Array.isArray(data) && !data.length))).toEqual([])
  // A type that is added to `SectionType` fails here until the sandbox has a section of it; order
  // and repeats do not matter.
  expect(new Set(sections.map(({ type }) => type))).toEqual(
    new Set(SectionType.members.filter(type => type !== 'none')),
  )
})

it.each([
  ['fa', fa],
  ['en', en],
] as const)('names the tiles of the video tab as the app knows them: %s', async (language, texts) => {
  const { data } = await (await backend.newcomer(language)).getVideoBoxSliders()
  const kinds = data?.sections.flatMap(section =>
    section.type === 'media_box' && section.data ? videoRootItemType(section.data) : [],
  )
  expect(kinds).toEqual(['movie', 'episode', 'stream'])
  const { movie_box, series_box, channel_box } = texts
  // Here the kind is worked out from the title alone, so the app's own texts must lead to the same
  // three kinds, in the same order, as what the backend sends in that language.
  expect([movie_box, series_box, channel_box].map(title => videoRootItemType({ title }))).toEqual(kinds)
})

it('has films that lack something, and lists that go on', async () => {
  const call = await backend.signIn()
  const pages = [1, 2].map(page => call.getMovies({ page, per_page: 20 }, { search_key: '', genre_id: '' }))
  const all = (await Promise.all(pages)).flatMap(({ data }) => given(data?.result))
  // Counts the films that fail a test, by truthiness. The date needs a length above 4, so a bare
  // year such as 1998 counts as lacking, and so does a missing date, whose length becomes NaN. A
  // film without a duration is taken as 60 seconds and does not count as too short.
  const lacking = (test: (movie: (typeof all)[number]) => unknown) => all.filter(movie => !test(movie)).length
  expect({
    picture: lacking(({ photos }) => photos.length),
    description: lacking(({ description }) => description),
    genres: lacking(({ genres }) => genres.length),
    trailer: lacking(movie => movie.trailer_transcode_url),
    stream: lacking(movie => movie.transcode_url || movie.need_change_ip),
    date: lacking(movie => Number(movie.release_date?.length) > 4),
    minute: lacking(({ duration = 60 }) => duration >= 60),
  }).toEqual({ picture: 1, description: 1, genres: 1, trailer: 1, stream: 1, date: 1, minute: 0 })

  const totals = await Promise.all([
    call.getRecentlyPlayed(firstPage),
    call.getComments('movies', film.id, firstPage),
    call.getAffiliateFriends(firstPage, { status: 'pending_activation' }),
    call.getSeasonEpisodes(given(series[3]).id, given(series[3]?.seasons[0]).id, firstPage, {}),
    call.getLeitners(firstPage, { type: 'user' }),
    call.getLeitners(firstPage, { type: 'shared' }),
  ])
  for (const { data } of totals) expect(data?.meta?.total).toBeGreaterThan(20)
})

it('withholds a film until the app has looked again where the user is', async () => {
  const call = await backend.newcomer()
  const { id } = given(films.find(({ access }) => access === 'withheld'))
  const ask = async () => (await call.getMovie(id)).data
  // The first boot leaves the film withheld and the second one below opens it, so the calls must
  // keep their places around the checks.
  await call.getBoot()
  expect(await ask()).toMatchObject({ need_change_ip: true, transcode_url: undefined })
  const queue = given((await call.getPlayQueue('movie', id)).data)
  expect(queue.find(item => item.id === id)).toMatchObject({ need_change_ip: true, url: '' })
  // What is only announced has no address at all.
  expect(queue.filter(({ url }) => url === undefined)).toHaveLength(1)
  await call.getBoot()
  expect(await ask()).toMatchObject({ need_change_ip: false, transcode_url: expect.any(String) })
})

it('remembers how far a film was watched, for this user alone', async () => {
  const [call, other] = [await backend.newcomer(), await backend.newcomer()]
  // The episode goes first so that the film is the later entry: the list and the home section
  // below put the latest at the front.
  await call.addRecentlyPlayed('episode', episode.id)
  await call.sendWatchProgress('movie', film.id, 30)
  expect((await call.getMovie(film.id)).data).toMatchObject({ last_time: 30, is_watched: false })
  // Progress equal to the whole duration makes the film watched; 30 seconds did not.
  await call.sendWatchProgress('movie', film.id, film.recording.duration)
  expect((await call.getMovie(film.id)).data?.is_watched).toBe(true)
  expect(idsIn((await call.getRecentlyPlayed(firstPage)).data)).toEqual([film.id, episode.id])
  const [activity] = given((await call.getHomeSections(1, ['last_activity'])).data?.result)
  expect(activity?.data).toMatchObject([
    { id: film.id, type: 'movie' },
    { id: episode.id, series_id: show.id },
  ])

  expect((await other.getMovie(film.id)).data).toMatchObject({ last_time: 0, is_watched: false })
  expect(idsIn((await other.getRecentlyPlayed(firstPage)).data)).toEqual([])
})

it('goes on with a series where the user stopped, unless an episode is asked for', async () => {
  const call = await backend.newcomer()
  // `place` is empty or holds the ids of a season and an episode; with them that episode has to be
  // featured, whatever was watched.
  const featured = async (...place: number[]) =>
    (await call.getSeries(show.id, 'asc', ...place)).data?.featured_episode?.title
  expect(await featured()).toBe('An Apple for an Umbrella')
  // Five seconds into the first episode of the second season are enough to move the featured
  // episode there.
  await call.sendWatchProgress('episode', given(show.seasons[1]?.episodes[0]).id, 5)
  expect(await featured()).toBe('After Lunch')
  // Finishing an episode leads to the one after it, from 0 seconds. The latest progress decides
  // and not the furthest: the stop in the second season gives way.
  await call.sendWatchProgress('episode', episode.id, episode.recording.duration)
  expect(await featured()).toBe('A Bowl of Light')
  const [activity] = given((await call.getHomeSections(1, ['last_activity'])).data?.result)
  expect(activity?.data).toMatchObject([{ id: given(season.episodes[1]).id, last_time: 0 }])
  expect(await featured(season.id, given(season.episodes[1]).id)).toBe('A Bowl of Light')
})

it('keeps what is put into a playlist until it is taken out', async () => {
  const [call, other] = [await backend.newcomer(), await backend.newcomer()]
  const id = given((await call.createPlaylist('Trains')).data?.id)
  await call.addToPlaylist(id, 'movie', film.id)
  // The same film a second time: with the episode the count is 2 and not 3, so a repeat changes
  // nothing.
  await call.addToPlaylist(id, 'movie', film.id)
  await call.addToPlaylist(id, 'episode', episode.id)
  expect((await call.getLibrary(id, 'playlist')).data).toMatchObject({
    title: 'Trains',
    videos_count: 2,
    movies: [{ id: film.id }],
    series: [{ id: episode.id }],
  })
  // The search takes Persian words too; this one finds the film that `train` finds in the next
  // test.
  expect(idsIn((await call.getLibraryItems(id, 'playlist', firstPage, 'قطار')).data)).toEqual([film.id])
  await call.removeFromPlaylist(id, 'movie', film.id)
  expect(idsIn((await call.getLibraryMovies(id, 'playlist', firstPage)).data)).toEqual([])
  expect((await call.getPlaylists(firstPage)).data?.result).toMatchObject([
    { id, type: 'playlist', videos_count: 1 },
    { type: 'favorite', videos_count: 0 },
    { type: 'bookmark', videos_count: 0 },
  ])

  // A stranger gets the same 404 as the owner gets after the deletion, so the answer does not tell
  // that the playlist exists.
  expect(await failureOf(other.getLibrary(id, 'playlist'))).toMatchObject({ status: 404 })
  await call.deletePlaylist(id)
  expect(await failureOf(call.getLibrary(id, 'playlist'))).toMatchObject({ status: 404 })
})

it('marks what is bookmarked and followed wherever it stands', async () => {
  const call = await backend.newcomer()
  await call.toggleBookmark('movie', film.id)
  expect((await call.getMovies(firstPage, { search_key: 'train', genre_id: '' })).data?.result).toMatchObject([
    { id: film.id, is_bookmarked: true },
  ])
  expect(idsIn((await call.getLibraryMovies(0, 'bookmark', firstPage)).data)).toEqual([film.id])

  // Read before the subscription, since the count must rise by exactly one from whatever it was.
  const before = given((await call.getChannel(channel.id)).data?.subscribers_count)
  expect((await call.toggleChannelSubscription(channel.id)).data).toEqual({ subscribe: true })
  expect((await call.getChannel(channel.id)).data).toMatchObject({ is_subscribed: true, subscribers_count: before + 1 })
  const [followed] = given((await call.getHomeSections(1, ['subscribed_content'])).data?.result)
  expect(followed?.data).toMatchObject([{ name: 'channels', items: [{ id: channel.id }] }])
})

it('ends a list where it ends', async () => {
  const call = await backend.newcomer()
  const pages = [1, 2, 3].map(page => call.getChannelVideos(channel.id, { page, per_page: 20 }))
  const [first, second, past] = (await Promise.all(pages)).map(({ data }) => given(data))
  const total = given(first?.meta?.total)
  // This needs a total of 21 to 40: with 33 videos the pages hold 20, 13 and 0. Asking past the
  // end gives an empty page that counts as the last one, and no failure.
  expect([first, second, past].map(page => page?.result?.length)).toEqual([20, total - 20, 0])
  expect([first, second, past].map(page => isLastPage(given(page)))).toEqual([false, true, true])
  // No video may stand on both pages, or the set would be smaller than the total.
  expect(new Set([...given(idsIn(first)), ...given(idsIn(second))]).size).toBe(total)
})

it('files answers below the comment that began the talk, and shows a new one to nobody else yet', async () => {
  const [call, other] = [await backend.newcomer(), await backend.newcomer()]
  const write = async (comment: string, parent_id?: number) =>
    given((await call.addComment(Comment.create({ id: film.id, type: 'movie', comment, parent_id }))).data?.id)
  const comments = async (user: DataManager) =>
    given((await user.getComments('movies', film.id, { page: 1, per_page: 100 })).data?.result)

  const others = await comments(other)
  const first = await write('What a cat!')
  // The inner `write` runs first, so the outer one answers an answer. Both are counted below the
  // first comment: its `replies_count` is 2, and neither stands in the list itself.
  await write('And her ear!', await write('I know', first))
  await call.likeComment(first)
  const [newest, ...rest] = await comments(call)
  expect(newest).toMatchObject({
    id: first,
    is_published: false,
    replies_count: 2,
    like_count: 1,
    like_status: 'liked',
  })
  expect(rest).toEqual(others)
  expect(await comments(other)).toEqual(others)
  await call.deleteComment(first)
  // The answers go with the comment they belong to, so the count equals the list from before.
  expect((await call.getCommentCount('movie', film.id)).data?.count).toBe(others.length)
  expect(await failureOf(other.deleteComment(given(others[0]?.id)))).toMatchObject({ status: 404 })
})

// A row holds the words for the test name, the expected status and the call. `toString` in the
// last row is a name that plain objects inherit, so a bare lookup in a table of sections would
// find something there.
it.each<[string, number, (call: DataManager) => Promise<unknown>]>([
  ['a film that does not exist', 404, call => call.getMovie(0)],
  ['an episode of another series', 404, call => call.getSeries(given(series[1]).id, 'asc', season.id, episode.id)],
  ['a film that is called an episode', 404, call => call.sendWatchProgress('episode', film.id, 1)],
  ['more stars than there are', 422, call => call.rateMovie(film.id, 6)],
  ['a playlist without a name', 422, call => call.createPlaylist(' ')],
  ['a word that no dictionary knows', 404, call => call.translateWord('farsi', 'qwrtz', '')],
  ['a list of the home page that is none', 422, call => call.getMoreMedia(firstPage, { section: 'toString' })],
])('refuses %s', async (_, status, request) => {
  expect(await failureOf(request(await backend.newcomer()))).toMatchObject({ status })
})
