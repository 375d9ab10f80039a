/*
 * Checks which videos `StreamBloc` asks for first, and what it asks for again after a failure. The
 * calls are noted in `asked` in the order they are made.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { expect, it, vi } from 'vitest'
import { asCall } from '../../testing/asCall.ts'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { StreamBloc } from './StreamBloc.ts'

const answer = <T>(data: T) => asCall(Promise.resolve({ status: true, data }))

// Only playlist 7 exists. With 8, its videos are asked for before the playlists arrive, and all
// videos after that.
it.each([
  ['the playlist of a link', { playlistId: 7 }, [7]],
  ['all videos where the playlist is gone', { playlistId: 8 }, [8, 'all']],
  ['all videos under the one of a link', { playlistId: 7, videoId: 70 }, ['all']],
])('begins with %s', async (_, link, expected) => {
  installTestBlocs()
  const asked: unknown[] = []
  // `push` gives the new length, which is at least 1, so the answer behind `&&` is always
  // returned.
  const getChannelVideos = () => asked.push('all') && answer({ result: [] })
  const getPlaylistVideos = (_: number, id: number) => asked.push(id) && answer({ result: [] })
  const others = new Proxy({}, { get: () => () => answer({ playlists: [{ id: 7 }] }) })
  Bloc.mainDataManager = Object.setPrototypeOf({ getChannelVideos, getPlaylistVideos }, others) as never
  const bloc = new StreamBloc({ streamId: 3, ...link })
  await vi.waitFor(() => expect(bloc.playlists.data).toBeDefined())
  expect(asked).toEqual(expected)
})

it('asks once more for a channel that was refused, but not for what has come', async () => {
  installTestBlocs()
  const asked: string[] = []
  const answers: Readonly<Record<string, object>> = {
    getChannel: { status: false },
    getChannelVideos: { status: true, data: { result: [{ id: 5 }] } },
  }
  const ask = (name: string) => () => {
    asked.push(name)
    const answer = answers[name] ?? { status: true, data: { playlists: [] } }
    return asCall(Promise.resolve(answer))
  }
  Bloc.mainDataManager = new Proxy({}, { get: (_, name: string) => ask(name) }) as never
  const bloc = new StreamBloc({ streamId: 3 })
  await vi.waitFor(() => expect(bloc.channel.trouble).toBeDefined())
  // Forgets what the constructor asked for, so that only the calls of `load` remain.
  asked.length = 0
  bloc.load()
  // The playlists have arrived and the videos hold one item, so only the refused channel is
  // missing.
  expect(asked).toEqual(['getChannel'])
})
