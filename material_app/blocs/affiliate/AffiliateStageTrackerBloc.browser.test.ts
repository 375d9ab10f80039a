/*
 * Checks that requestRewardChest pays a chest out once at most, whatever gets lost. The backend's
 * answers are laid out in advance: the tracker with its number of friends, the payouts asked for
 * so far, and the request itself. Comparing the tracker with what the page has seen tells whether
 * another device was faster, and comparing the payouts before and after tells whether a request
 * without an answer arrived.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { AffiliateCashedStatsItems, AffiliateStageTracker } from 'shared/models/Affiliate.ts'
import { CallFailure } from 'shared/resources/CallFailure.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { locator } from '../../start/locator.ts'
import { asCall } from '../../testing/asCall.ts'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { AffiliateStageTrackerBloc } from './AffiliateStageTrackerBloc.ts'

const yes = { status: true }
const no = { status: false, message: 'Add a bank card first' }
const timeout = new CallFailure('timeout', '')
/**
 * A 502 leaves open whether the request arrived, so the payouts are read again; the 422 below
 * counts as the backend's no.
 */
const broken = new CallFailure('status', '', { status: 502, text: '' })
const tooFew = new CallFailure('status', '', { status: 422, text: '' })

type Said = object | CallFailure
const answer = (said: Said) => {
  const promise = said instanceof CallFailure ? Promise.reject(said) : Promise.resolve(said)
  return asCall(promise)
}
/** So many friends have brought money. */
const friends = (cashed_out_friends_count?: number) => ({
  status: true,
  data: AffiliateStageTracker.fromJson({ cashed_out_friends_count }),
})
/** So many payouts were asked for, and one has been paid. */
const asked = (silver_count?: number) => ({
  status: true,
  data: AffiliateCashedStatsItems.fromJson(
    silver_count === undefined ? {} : { request_payment: { silver_count }, paid: { silver_count: 1, gold_count: 5 } },
  ),
})

const getStageTracker = vi.fn()
const getAffiliateRewardStats = vi.fn()
const requestRewardChest = vi.fn()
const tellUser = vi.spyOn(Bloc, 'tellUser').mockImplementation(() => undefined)
vi.spyOn(Bloc, 'reportException').mockImplementation(() => undefined)
/**
 * What the page showed when the chest was asked for. A tracker that now says 3 makes the request
 * outdated, and none is sent.
 */
const seen = friends(2).data

beforeEach(() => {
  vi.clearAllMocks()
  Bloc.mainDataManager = { getStageTracker, getAffiliateRewardStats, requestRewardChest } as never
  installTestBlocs()
  locator().staleSections.clear()
})

// Counts decide after a lost answer: 0 before and 1 after means the request arrived, 1 and 1 that
// it didn't. Without counts, or without a second reading, the end stays unknown.
it.each<[string, Said, Said | undefined, readonly Said[], string, number]>([
  // what happens, the tracker, the answer of the request, what was asked for before and after, the end, what is read
  ['the backend agrees', friends(2), yes, [asked(1)], 'done', 0],
  ['it says no', friends(2), no, [asked(1)], 'refused', 1],
  ['it says no with a status', friends(2), tooFew, [asked(1)], 'refused', 1],
  ['the answer is lost, the request was not', friends(2), timeout, [asked(0), asked(1)], 'done', 0],
  ['the request is lost', friends(2), broken, [asked(1), asked(1)], 'lost', 0],
  ['the connection stays away', friends(2), timeout, [asked(1), timeout], 'unknown', 0],
  ['the backend says nothing of the friends', yes, undefined, [asked(1)], 'refused', 1],
  ['another device has asked meanwhile', friends(3), undefined, [asked(1)], 'outdated', 0],
  ['nobody knows how many there were', friends(), yes, [asked()], 'done', 0],
  ['the answer is lost, and nobody knows how many there were', friends(), timeout, [asked(), asked()], 'unknown', 0],
  ['there is no connection to begin with', timeout, undefined, [timeout], 'refused', 1],
])('pays out once at most: %s', async (_, tracker, said, stats, end, told) => {
  getStageTracker.mockImplementationOnce(() => answer(tracker))
  for (const each of stats) getAffiliateRewardStats.mockImplementationOnce(() => answer(each))
  if (said) requestRewardChest.mockImplementationOnce(() => answer(said))
  const bloc = new AffiliateStageTrackerBloc()
  expect(await bloc.requestRewardChest('silver', seen)).toBe(end)
  // A row without an answer to the request expects that none was sent.
  expect(requestRewardChest.mock.calls).toEqual(said ? [[{ type: 'silver' }]] : [])
  expect(tellUser).toHaveBeenCalledTimes(told)
  expect(bloc.isRequestingReward).toBe(false)
  expect(locator().staleSections.all).toEqual(['affiliate_marketing'])
})

it('pays out once when two pages ask at the same time, also when the first one is left', async () => {
  let total = 2
  getStageTracker.mockImplementation(() => answer(friends(total)))
  getAffiliateRewardStats.mockImplementation(() => answer(asked(total)))
  requestRewardChest.mockImplementation(() => {
    // The first payout raises the count from 2 to 3, so the second page, which also saw 2, finds
    // itself outdated. The two must run one after the other: both reading 2 at once would pay
    // twice.
    total++
    return answer(yes)
  })
  const [here, there] = [new AffiliateStageTrackerBloc(), new AffiliateStageTrackerBloc()]
  const payouts = [here, there].map(bloc => bloc.requestRewardChest('bronze', seen))
  // Leaving the page must not stop a payout that has begun.
  here.dispose()
  expect(await Promise.all(payouts)).toEqual(['done', 'outdated'])
  expect(requestRewardChest).toHaveBeenCalledOnce()
})
