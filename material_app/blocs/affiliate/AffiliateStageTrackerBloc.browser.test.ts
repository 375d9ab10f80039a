import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { AffiliateStageTracker } from 'shared/models/Affiliate.ts'
import { CallFailure } from 'shared/resources/CallFailure.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { locator } from '../../start/locator.ts'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { AffiliateStageTrackerBloc } from './AffiliateStageTrackerBloc.ts'

const yes = { status: true }
const no = { status: false, message: 'Add a bank card first' }
const timeout = new CallFailure('timeout', '')
const broken = new CallFailure('status', '', { status: 502, text: '' })
const tooFew = new CallFailure('status', '', { status: 422, text: '' })

type Said = object | CallFailure
const answer = (said: Said) => {
  const promise = said instanceof CallFailure ? Promise.reject(said) : Promise.resolve(said)
  return Object.assign(promise, { cancel: () => undefined })
}
/** So many chests were asked for. */
const chests = (total_chests?: number) => ({ status: true, data: AffiliateStageTracker.fromJson({ total_chests }) })

const getStageTracker = vi.fn()
const requestRewardChest = vi.fn()
const tellUser = vi.spyOn(Bloc, 'tellUser').mockImplementation(() => undefined)
vi.spyOn(Bloc, 'reportException').mockImplementation(() => undefined)
const seen = chests(2).data

beforeEach(() => {
  vi.clearAllMocks()
  Bloc.mainDataManager = { getStageTracker, requestRewardChest } as never
  installTestBlocs()
  locator().staleSections.clear()
})

it.each<[string, Said, Said | undefined, Said | undefined, string, number]>([
  // what happens, the tracker before, the answer of the request, the tracker after, how it ends, what the user reads
  ['the backend agrees', chests(2), yes, undefined, 'done', 0],
  ['it says no', chests(2), no, undefined, 'refused', 1],
  ['it says no with a status', chests(2), tooFew, undefined, 'refused', 1],
  ['the answer is lost, the request was not', chests(2), timeout, chests(3), 'done', 0],
  ['the request is lost', chests(2), broken, chests(2), 'lost', 0],
  ['the connection stays away', chests(2), timeout, timeout, 'unknown', 0],
  ['another device has asked meanwhile', chests(3), undefined, undefined, 'outdated', 0],
  ['nobody knows how many there were', chests(), yes, undefined, 'done', 0],
  ['the answer is lost, and nobody knows how many there were', chests(), timeout, chests(), 'unknown', 0],
  ['there is no connection to begin with', timeout, undefined, undefined, 'refused', 1],
])('pays out once at most: %s', async (_, before, said, after, end, told) => {
  for (const tracker of [before, after]) if (tracker) getStageTracker.mockImplementationOnce(() => answer(tracker))
  if (said) requestRewardChest.mockImplementationOnce(() => answer(said))
  const bloc = new AffiliateStageTrackerBloc()
  expect(await bloc.requestRewardChest('silver', seen)).toBe(end)
  expect(requestRewardChest.mock.calls).toEqual(said ? [[{ type: 'silver' }]] : [])
  expect(tellUser).toHaveBeenCalledTimes(told)
  expect(bloc.isRequestingReward).toBe(false)
  expect(locator().staleSections.all).toEqual(['affiliate_marketing'])
})

it('pays out once when two pages ask at the same time, also when the first one is left', async () => {
  let total = 2
  getStageTracker.mockImplementation(() => answer(chests(total)))
  requestRewardChest.mockImplementation(() => {
    total++
    return answer(yes)
  })
  const [here, there] = [new AffiliateStageTrackerBloc(), new AffiliateStageTrackerBloc()]
  const payouts = [here, there].map(bloc => bloc.requestRewardChest('bronze', seen))
  here.dispose()
  expect(await Promise.all(payouts)).toEqual(['done', 'outdated'])
  expect(requestRewardChest).toHaveBeenCalledOnce()
})
