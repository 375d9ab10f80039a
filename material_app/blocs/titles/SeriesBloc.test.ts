/*
 * Checks where `SeriesBloc` ends up when a link leads nowhere, and when it asks again after
 * something was played. Both tests put their own `getSeries` before a proxy that answers every
 * other call at once.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { Series } from 'shared/models/Series.ts'
import { CallFailure } from 'shared/resources/CallFailure.ts'
import { expect, it, vi } from 'vitest'
import { asCall } from '../../testing/asCall.ts'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { SeriesBloc } from './SeriesBloc.ts'

const answer = <T>(data: T) => asCall(Promise.resolve({ status: true, data }))

it('shows the series, in the season of the link, when the episode of the link is gone', async () => {
  installTestBlocs()
  vi.spyOn(Bloc, 'reportException').mockImplementation(() => undefined)
  const gone = new CallFailure('status', '', { status: 404, text: '' })
  // Fails only while an episode is named, so the second request, which drops the place of the
  // link, succeeds.
  const getSeries = vi.fn((id: number, _order: string, _seasonId?: number, episodeId?: number) =>
    episodeId ? asCall(Promise.reject(gone)) : answer(Series.create({ id })),
  )
  // Season 21 comes second on purpose: without the season of the link, the first one, 20, would be
  // selected.
  const others = new Proxy({}, { get: () => () => answer({ seasons: [{ id: 20 }, { id: 21 }] }) })
  Bloc.mainDataManager = Object.setPrototypeOf({ getSeries }, others) as never
  const bloc = new SeriesBloc({ seriesId: 2, seasonId: 21, episodeId: 22 })
  await vi.waitFor(() => expect(bloc.series.data?.id).toBe(2))
  expect(bloc).toMatchObject({ selectedSeason: { id: 21 }, isPlaceGone: true })
})

it('asks for the next episode once the backend has heard what was watched, and not when nothing was', async () => {
  installTestBlocs()
  const getSeries = vi.fn((..._: unknown[]) => answer(Series.create({ id: 2 })))
  const others = new Proxy({}, { get: () => () => answer({ seasons: [], similar_series: [] }) })
  Bloc.mainDataManager = Object.setPrototypeOf({ getSeries }, others) as never
  const bloc = new SeriesBloc({ seriesId: 2, seasonId: 21, episodeId: 22, order: 'asc' })
  await bloc.applyPlayerResult(undefined)

  let arrive = () => {}
  const reported = new Promise<void>(resolve => {
    arrive = resolve
  })
  const isApplied = bloc.applyPlayerResult({ kind: 'episode', id: 22, reported })
  // Gives waiting callbacks a full turn, so that a request sent before `arrive` would show up
  // here.
  await new Promise(resolve => setTimeout(resolve))
  expect(getSeries.mock.calls).toEqual([[2, 'asc', 21, 22]])
  arrive()
  await isApplied
  // The season and the episode are dropped, but the order of the link stays.
  expect(getSeries.mock.calls.slice(1)).toEqual([[2, 'asc', undefined, undefined]])
})
