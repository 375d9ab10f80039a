/*
 * Feeds loadLinkedLeitner an answer, lost connections and a 404 through one mocked call. The
 * failures differ in meaning: a lost connection leaves the number unknown, a 404 says that there
 * is no box.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { Movie } from 'shared/models/Movie.ts'
import { CallFailure } from 'shared/resources/CallFailure.ts'
import type { DataManager } from 'shared/resources/DataManager.ts'
import { expect, it, vi } from 'vitest'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { MediaBloc } from './MediaBloc.ts'

installTestBlocs()

const film = Movie.create({ id: 12 })
const lost = new CallFailure('connection', 'no way out')
const missing = new CallFailure('status', '', { status: 404, text: {} })
const nineWords = { status: true, data: { id: 5, knowledge_box: { vocab_count: 9 } } }

it('takes no lost answer for an empty box, and keeps the last number', async () => {
  const tellUser = vi.spyOn(Bloc, 'tellUser').mockImplementation(() => undefined)
  vi.spyOn(Bloc, 'reportException').mockImplementation(() => undefined)
  // Queued answers are used up in order, one for each load.
  const getLinkedLeitner = vi.fn().mockResolvedValueOnce(nineWords).mockRejectedValueOnce(lost)
  Bloc.mainDataManager = { getLinkedLeitner } as unknown as DataManager
  const bloc = new MediaBloc(film)
  expect(await bloc.loadLinkedLeitner(film)).toEqual({ id: 5, count: 9 })
  expect(await bloc.loadLinkedLeitner(film)).toBeUndefined()
  // A new bloc that has loaded nothing gives the same number, so it must outlive the bloc that
  // read it.
  expect(new MediaBloc(film).linkedLeitnerOf(film)).toEqual({ id: 5, count: 9 })
  expect(tellUser).not.toHaveBeenCalled()

  getLinkedLeitner.mockRejectedValueOnce(lost).mockRejectedValueOnce(missing)
  expect(await bloc.loadLinkedLeitner(film, { waits: true })).toBeUndefined()
  expect(tellUser).toHaveBeenCalledExactlyOnceWith({ kind: 'failed', failure: lost })
  // The 404 replaces the remembered 5 and 9 by no id and a count of zero.
  expect(await bloc.loadLinkedLeitner(film, { waits: true })).toEqual({ id: undefined, count: 0 })
})
