/*
 * Checks that loading a title deletes the recent search that leads to it when the answer is a 404,
 * and deletes nothing after a 500. The searches and the failures come from mocks, so no server is
 * asked.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { SearchItem, searchItemKey } from 'shared/models/SearchItem.ts'
import { CallFailure } from 'shared/resources/CallFailure.ts'
import { expect, it, vi } from 'vitest'
import { asCall } from '../../testing/asCall.ts'
import { TitleAnswer } from './TitleAnswer.ts'

vi.spyOn(Bloc, 'reportException').mockImplementation(() => undefined)

it('takes a title that is gone out of the recent searches, whatever they call it', async () => {
  const channel = SearchItem.fromJson({ id: 4, type: 'channel' })
  // It lies in channel 4 too, yet must stay: the whole route path is compared, not the channel id.
  const video = SearchItem.fromJson({ id: 9, type: 'stream', channel_id: 4, playlist_id: 2 })
  const deleteRecentSearch = vi.fn()
  Bloc.mainDataManager = { getRecentSearches: async () => [video, channel], deleteRecentSearch } as never
  const fail = (status: number) => () => asCall(Promise.reject(new CallFailure('status', '', { status, text: '' })))
  await new TitleAnswer(fail(500), 'channels/4').load()
  expect(deleteRecentSearch).not.toHaveBeenCalled()
  await new TitleAnswer(fail(404), 'channels/4').load()
  expect(deleteRecentSearch.mock.calls).toEqual([[searchItemKey(channel)]])
})
