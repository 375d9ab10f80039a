/*
 * Checks how Playlists keeps one record per list, shared by the lists and pages that show it, and
 * what it concludes when the backend says no, fails or stays silent. Each test puts its own calls
 * into `Bloc.mainDataManager`, then makes changes through Playlists or a library page and looks at
 * the listed items or the outcome. Most tests make a Playlists of their own; the one with a
 * library page takes it from the locator, where that page looks for it.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { Movie } from 'shared/models/Movie.ts'
import { StreamPlayList } from 'shared/models/StreamChannel.ts'
import { CallFailure } from 'shared/resources/CallFailure.ts'
import { expect, it, vi } from 'vitest'
import { locator } from '../../start/locator.ts'
import { asCall } from '../../testing/asCall.ts'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { MediaLibraryBloc } from './MediaLibraryBloc.ts'
import { Playlists } from './Playlists.ts'

const answer = (data: unknown, status = true) => asCall(Promise.resolve({ status, data }))

it('tells playlists, favourites and saved videos apart, whatever ids they have', async () => {
  // The second argument of `map` becomes `this` inside `fromJson`. The keys are "playlist:3",
  // "favorite:3" and "bookmark:0", so removing the first leaves the favourites with the same id
  // alone.
  const lists = [{ id: 3, type: 'playlist' }, { id: 3, type: 'favorite' }, { type: 'bookmark' }].map(
    StreamPlayList.fromJson,
    StreamPlayList,
  )
  const deletePlaylist = vi.fn(() => answer(undefined))
  Bloc.mainDataManager = { getPlaylists: () => answer({ result: lists }), deletePlaylist } as never
  const playlists = new Playlists()
  const all = playlists.listAll()
  const shown = () => all.items.map(({ type }) => type)
  await vi.waitFor(() => expect(shown()).toEqual(['playlist', 'favorite', 'bookmark']))
  await playlists.remove(StreamPlayList.create({ id: 3, type: 'playlist' }))
  expect(shown()).toEqual(['favorite', 'bookmark'])
})

it('lists a playlist as its page has found it: under a new name, or no longer', async () => {
  installTestBlocs()
  const list = StreamPlayList.fromJson({ id: 3, type: 'user_list', title: 'Trains' })
  // This JSON names no type. MediaLibraryBloc adds the one it asked with before it passes the list
  // on, as the type is part of the key.
  const getLibrary = vi.fn(() => answer(StreamPlayList.fromJson({ id: 3, title: 'Night trains' })))
  Bloc.mainDataManager = { getPlaylists: () => answer({ result: [list] }), getLibrary } as never
  const { playlists } = locator()
  const all = playlists.listAll()
  await vi.waitFor(() => expect(all.items).toHaveLength(1))
  const page = new MediaLibraryBloc({ type: 'playlist', listId: 3 })
  await vi.waitFor(() => expect(playlists.of(list)?.title).toBe('Night trains'))

  const gone = new CallFailure('status', '', { status: 404, text: '' })
  getLibrary.mockImplementation(() => asCall(Promise.reject(gone)))
  page.readAnew()
  await vi.waitFor(() => expect(all.items).toEqual([]))
  // The count grows when a playlist is filled or through `onTaken`. Nothing is filled here, so the
  // new title and the loss of the list together come to one change.
  expect(playlists.changes).toBe(1)
})

it.each([
  ['is new there', [{ id: 1 }], true],
  ['was there before', [{ id: 1 }, { id: 101 }], false],
  ['may have been there', undefined, false],
  ['may be further down', Array.from({ length: 400 }, (_, id) => ({ id })), false],
])('tells whether a film that was put into a playlist %s, also when it is put back', async (_, held, isNew) => {
  // One film a page, so the number of films is also the number of pages. Film 101 is on page 2 in
  // the second case and on page 102 in the last. Without `held` the backend refuses to answer.
  const pages = (_id: number, _type: string, { page }: { page: number }) => {
    const result = held?.slice(page - 1, page).map(Movie.fromJson, Movie)
    return answer(result && { result, meta: { current_page: page, last_page: held?.length } }, held !== undefined)
  }
  const done = () => answer(undefined)
  const getLibraryMovies = vi.fn(pages)
  Bloc.mainDataManager = { getLibraryMovies, addToPlaylist: done, removeFromPlaylist: done } as never
  const [playlists, film, playlist] = [new Playlists(), Movie.create({ id: 101 }), StreamPlayList.create({ id: 3 })]
  expect(await playlists.put(film, playlist)).toEqual({ isNew })
  // `put` looks through two pages at most. With 400 pages it gives up before page 102 and says
  // `isNew: false`, since it cannot be sure.
  expect(getLibraryMovies.mock.calls.length).toBeLessThanOrEqual(2)
  await playlists.takeOut(film, playlist)
  // The held films are the same as before, so the answer must be too. This also shows that the
  // first `put` has released its film and playlist: otherwise the second would resolve with
  // undefined.
  expect(await playlists.put(film, playlist)).toEqual({ isNew })
})

it('waits only for a while to hear what a playlist holds', async () => {
  // Must come before `put`, so that its waiting time runs on the fake clock.
  vi.useFakeTimers()
  const getLibraryMovies = () => {
    let cancel = () => {}
    // Settles only when it is cancelled, like a call that gets no answer.
    const never = new Promise((_, reject) => {
      cancel = () => reject(new CallFailure('cancelled', ''))
    })
    return Object.assign(never, { cancel })
  }
  Bloc.mainDataManager = { getLibraryMovies, addToPlaylist: () => answer(undefined) } as never
  const put = new Playlists().put(Movie.create({ id: 101 }), StreamPlayList.create({ id: 3 }))
  await vi.advanceTimersByTimeAsync(5000)
  // Not knowing what the playlist holds does not stop the film from being added; it only rules out
  // `isNew`.
  expect(await put).toEqual({ isNew: false })
  vi.useRealTimers()
})

it('makes a playlist once whose answer was lost, and another one of the same name later', async () => {
  const lists = [{ id: 3, type: 'playlist', title: 'Trains' }]
  const createPlaylist = vi.fn((title: string) => {
    // The id is worked out before the list grows: 4 with one list there, 5 with two.
    lists.push({ id: 3 + lists.length, type: 'playlist', title })
    return answer(lists.at(-1))
  })
  Bloc.mainDataManager = {
    getPlaylists: () => answer({ result: lists.map(StreamPlayList.fromJson, StreamPlayList) }),
    createPlaylist,
  } as never
  const playlists = new Playlists()
  // A playlist called "Trains" is known before anything is made. Its id 3 must not be taken for
  // the one whose answer gets lost.
  const all = playlists.listAll()
  await vi.waitFor(() => expect(all.items).toHaveLength(1))

  createPlaylist.mockImplementationOnce(title => {
    // The backend has made the playlist, though the caller hears of a timeout.
    lists.push({ id: 4, type: 'playlist', title })
    return asCall(Promise.reject(new CallFailure('timeout', '')))
  })
  expect((await playlists.create('Trains')).kind).toBe('failed')
  // The second try finds id 4 in the backend's list and takes it as its own, so `createPlaylist`
  // is not called again. With that settled, the third try makes a new one, id 5.
  expect(await playlists.create('Trains')).toMatchObject({ kind: 'done', data: { id: 4 } })
  expect(createPlaylist).toHaveBeenCalledTimes(1)
  expect(await playlists.create('Trains')).toMatchObject({ kind: 'done', data: { id: 5 } })
})
