/*
 * Runs the client's account calls against a backend that is started once for all tests here and
 * closed after them. Its data outlives a single test, so numbers and names used in one are still
 * known in the next. Refusals are read through `failureOf`, and the codes that a phone would get
 * are asked from the backend itself.
 */
import { User } from 'shared/models/User.ts'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Backend, failureOf, firstPage, startBackend } from './backend.ts'

let backend: Backend
beforeAll(async () => {
  backend = await startBackend()
})
afterAll(() => backend.close())

it('a wrong code is refused, the right one counts once', async () => {
  const guest = backend.guest()
  const verify = (code: string) => guest.verifyOtpCode('9121112233', code, 'mobile')
  await guest.signInWithMobile('9121112233')
  const code = backend.codeFor('9121112233')
  // A used code gets the same answer as a wrong one.
  const refusal = { status: 422, body: { status: false, errors: { code: ['The code is wrong'] } } }
  expect(await failureOf(verify('00000'))).toMatchObject(refusal)
  expect((await verify(code)).data?.user).toMatchObject({ mobile: '9121112233', is_complete: false })
  expect(await failureOf(verify(code))).toMatchObject(refusal)
})

it('a number is changed however it is typed, and signs in from then on', async () => {
  const call = await backend.signIn('9122223344')
  // This makes the profile complete, which the check after the change of number relies on.
  await call.updateProfile(User.create({ fullname: 'Omid', gender: 'male', goal: ['travel'] }))
  // Persian digits with a leading zero here, and the country code in the next call: both mean
  // 9133334455, the form in which the number is kept.
  await call.changeMobile('۰۹۱۳۳۳۳۴۴۵۵')
  await call.verifyMobile('+989133334455', backend.codeFor('9133334455'))
  expect((await call.getProfile()).data).toMatchObject({ mobile: '9133334455', fullname: 'Omid', is_complete: true })
  // Signing in with the new number leads to the same account, not to a fresh one, as the name
  // shows.
  const again = await backend.signIn('9133334455')
  expect((await again.getProfile()).data).toMatchObject({ fullname: 'Omid' })
  expect(await failureOf(again.changeMobile('09120000001'))).toMatchObject({ status: 422 })
})

it('a deleted account is gone, with its token', async () => {
  const call = await backend.signIn('9144445566')
  // Deletion is asked for without being signed in: the number and its code give a token of their
  // own, and that token deletes.
  const guest = backend.guest()
  await guest.requestAccountDeletion('9144445566')
  expect(await failureOf(guest.deleteAccount('guessed'))).toMatchObject({ status: 401 })
  const { data } = await guest.verifyAccountDeletion('9144445566', backend.codeFor('9144445566'))
  await guest.deleteAccount(data?.token ?? '')
  // `call` signed in before the deletion. Its token must not outlive the account.
  expect(await failureOf(call.getProfile())).toMatchObject({ status: 401 })
})

it('a name belongs to one user', async () => {
  const [first, second] = [await backend.newcomer(), await backend.newcomer()]
  await first.checkUsername('sea.reader')
  await first.updateUsername({ username: 'sea.reader' })
  // Capitals make no other name, so this one counts as taken.
  expect(await failureOf(second.checkUsername('Sea.Reader'))).toMatchObject({ status: 422 })
  // Its owner may still ask for it: the call would throw if it were refused.
  await first.checkUsername('sea.reader')
})

it('a friend who comes with the link is counted', async () => {
  const call = await backend.newcomer()
  const { data } = await call.getReferralLink()
  // The code is taken from the link's query, as an app opened by the link would do.
  const friend = await backend.signIn('9155556677', new URL(data?.link ?? '').searchParams.get('referralCode') ?? '')
  expect((await call.getStageTracker()).data).toMatchObject({ pending_activation_friends_count: 1 })
  expect(await failureOf(call.requestRewardChest({ type: 'bronze' }))).toMatchObject({ status: 422 })
  // Who has just signed in for the first time has no name yet.
  await friend.updateProfile(User.create({ fullname: 'Omid' }))
  await friend.addWordToDefaultLeitner('boat')
  const [word] = (await friend.getWords(firstPage)).data?.result ?? []
  // One word known gives the friend the score of 1 that is expected below.
  await friend.addKnowledgeBox({ word_id: word?.id ?? 0, status: 'knew' })
  const invited = async () => (await call.getAffiliateFriends(firstPage, { status: 'pending_activation' })).data?.result
  // An array has to match in length too, so this friend is the only one.
  expect(await invited()).toMatchObject([{ user: { fullname: 'Omid' }, leitner_score: 1 }])
})

it('the counts of the notifications follow what is read and deleted', async () => {
  const call = await backend.signIn()
  // Unread counts in the order in which the backend lists the types.
  const unread = async () => (await call.getNotificationTypes()).data?.map(({ unread_count }) => unread_count)
  const page = (number: number) => call.getInAppNotifications({ ...firstPage, page: number }, { type: '' })
  const { data: first } = await page(1)
  const { data: second } = await page(2)
  // The first page is full with 20 and the second holds all the rest, so the total is at most 40.
  expect([first?.result?.length, second?.result?.length]).toEqual([20, (first?.meta?.total ?? 0) - 20])
  // A page past the end is empty and no error.
  expect((await page(9)).data?.result).toEqual([])

  const [all = 0, media, leitner = 0, rewards] = (await unread()) ?? []
  const newest = first?.result?.[0]
  expect(newest).toMatchObject({ type: 'leitner', read_at: '' })
  await call.markNotificationAsRead(newest?.id ?? '')
  // One read notification lowers the count of its type and the count of all, and leaves the others
  // alone.
  expect(await unread()).toEqual([all - 1, media, leitner - 1, rewards])
  await call.deleteInAppNotification(newest?.id ?? '')
  expect((await page(1)).data?.meta?.total).toBe((first?.meta?.total ?? 0) - 1)
})
