import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { StreamPlayList } from 'shared/models/StreamChannel.ts'
import { expect, it, vi } from 'vitest'
import { Playlists } from './Playlists.ts'

const answer = (data: unknown) => Object.assign(Promise.resolve({ status: true, data }), { cancel: () => undefined })

it('tells playlists, favourites and saved videos apart, whatever ids they have', async () => {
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
