/*
 * Checks which links name a video, and that `find` asks for it with channel, playlist and video in
 * that order, or does not ask at all.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { expect, it, vi } from 'vitest'
import { asCall } from '../../testing/asCall.ts'
import { TutorialBloc } from './TutorialBloc.ts'

// Playlist 0 is valid and passed on, while channel 0 makes the link name no video. In path links
// the words may differ, as the places of the numbers decide.
it.each([
  ['https://tavik.test/channels/12?playlistId=34&videoId=56', [12, 34, 56]],
  ['channels/12/playlists/0/videos/56', [12, 0, 56]],
  ['/kanals/12/lists/34/clips/56', [12, 34, 56]],
  ['channels/0/playlists/34/videos/56', undefined],
  ['channels/12/playlists/34', undefined],
  ['guide/for/new/people/and/others', undefined],
])('finds the video to which %s leads: %j', async (link, ids) => {
  const getStreamVideo = vi.fn(() => asCall(Promise.resolve({ status: true })))
  Bloc.mainDataManager = { getStreamVideo } as unknown as typeof Bloc.mainDataManager
  await new TutorialBloc().find(link)
  expect(getStreamVideo.mock.calls).toEqual(ids ? [ids] : [])
  expect(TutorialBloc.namesVideo(link)).toBe(ids !== undefined)
})
