/*
 * Runs account deletion against kept files and downloads, with the backend calls and the page
 * stack mocked. Before each test one download and one piece of film are put on the device; whether
 * they survive shows if the deleted account was taken for that of the session. The last two tests
 * cover the step before, where a code is exchanged for the token that allows the deletion.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { HlsQuality } from 'shared/models/DownloaderTaskInfo.ts'
import { Movie } from 'shared/models/Movie.ts'
import { User } from 'shared/models/User.ts'
import { keptFiles } from 'shared/platform/keptFiles.ts'
import { OfflineVideoProgressCache } from 'shared/resources/cacheProvider/OfflineVideoProgressCache.ts'
import type { DataManager } from 'shared/resources/DataManager.ts'
import { pause } from 'shared/utils/pause.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { installPageStack } from '../../router/navigation.ts'
import type { PageStack } from '../../router/PageStack.ts'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { downloads } from '../downloads/DownloadsBloc.ts'
import { newDownload } from '../downloads/newDownload.ts'
import { DeleteAccountBloc } from './DeleteAccountBloc.ts'
import { UserBloc } from './UserBloc.ts'

const piece = '/downloads/movies/5/videos/720p/segments/0.ts'
const kept = async () => [...(await keptFiles.sizes(keptFiles.root)).keys()]
const restart = vi.fn()

beforeEach(async () => {
  restart.mockClear()
  // Made anew for each test, because some tests replace or add calls on this object.
  Bloc.mainDataManager = { deleteAccount: async () => ({ status: true }) } as unknown as DataManager
  installPageStack({ restart } as unknown as PageStack)
  installTestBlocs({ user: {} })
  const quality = HlsQuality.create({ quality: '720p' })
  await downloads.add(newDownload(Movie.create({ id: 5, title: 'Film' }), [quality], quality))
  await keptFiles.keep(piece, 'film')
})

/**
 * The `UserBloc` has to be the installed one, since the deletion finds the session through the
 * locator. Without `signedIn` there is no session at all, and the deletion must still succeed.
 */
async function deleted(username: string, signedIn?: Partial<User>): Promise<UserBloc> {
  const user = new UserBloc()
  installTestBlocs({ user })
  if (signedIn) await user.signIn('token', User.create(signedIn))
  expect(await new DeleteAccountBloc().deleteAccount(username, 'deletion token')).toBe(true)
  return user
}

// Both usernames differ in form from what the account holds: the number lacks its leading 0, and
// the address matches only once the account's capital S is lowered.
it.each([
  ['its number', '9121234567', { mobile: '09121234567' }],
  ['its address', 'sara@example.org', { mobile: '9121234567', email: 'Sara@example.org' }],
])('leaves nothing of an account on the device that was deleted by %s', async (_, username, user) => {
  await OfflineVideoProgressCache.save('movies-6', 90)
  expect((await deleted(username, user)).token).toBeUndefined()
  // `deleteAccount` starts the clearing without waiting for it, so the result has to be polled.
  await expect.poll(kept).toEqual([])
  await expect.poll(() => OfflineVideoProgressCache.get('movies-6')).toBe(0)
  expect(downloads.tasks).toEqual([])
})

it('leaves nothing of it either when its session ends before the answer comes', async () => {
  const user = new UserBloc()
  installTestBlocs({ user })
  await user.signIn('token', User.create({ mobile: '9121234567' }))
  const deletion = new DeleteAccountBloc()
  const cancel = vi.fn()
  // Ending the session inside the answer proves that ownership was settled before the call: asked
  // afterwards, no user would be left to compare with.
  const answer = async () => {
    await user.end()
    // The page of the question has gone with the session.
    deletion.keepAccount()
    return { status: true }
  }
  Object.assign(Bloc.mainDataManager, { deleteAccount: () => Object.assign(pause(10).then(answer), { cancel }) })
  expect(await deletion.deleteAccount('9121234567', 'deletion token')).toBe(true)
  // The account was the session's own and the token is gone, so `keepAccount` must leave the
  // running call alone.
  expect(cancel).not.toHaveBeenCalled()
  await expect.poll(kept).toEqual([])
})

it.each([
  ['who is signed in', { id: '8', mobile: '9127654321' }],
  ['who will sign in next', undefined],
])('takes nothing from somebody else %s', async (_, user) => {
  expect((await deleted('9121234567', user)).user).toEqual(user && User.create(user))
  expect(restart).toHaveBeenCalledWith('/signIn')
  // No polling here: nothing is meant to be cleared.
  expect(await kept()).toEqual([piece])
  expect(downloads.tasks).toHaveLength(1)
})

it('goes on with the code that was good before a second thought', async () => {
  // Only the first call gives a token; a second would resolve to nothing.
  const verifyAccountDeletion = vi.fn().mockResolvedValueOnce({ status: true, data: { token: 'deletion token' } })
  Object.assign(Bloc.mainDataManager, { verifyAccountDeletion })
  const deletion = new DeleteAccountBloc()
  // The Persian digits become 12345 too, so the second round gets the remembered token, which
  // `keepAccount` leaves in place.
  for (const code of ['12345', '۱۲۳۴۵']) {
    expect(await deletion.verifyCode('9121234567', code)).toBe('deletion token')
    deletion.keepAccount()
  }
  expect(verifyAccountDeletion).toHaveBeenCalledOnce()
})

it('says so when a code was taken but allows nothing', async () => {
  const tellUser = vi.spyOn(Bloc, 'tellUser').mockImplementation(() => undefined)
  // A success without data counts as done but carries no token, so the bloc itself has to tell the
  // user.
  Object.assign(Bloc.mainDataManager, { verifyAccountDeletion: async () => ({ status: true }) })
  expect(await new DeleteAccountBloc().verifyCode('9121234567', '12345')).toBeUndefined()
  expect(tellUser).toHaveBeenCalledOnce()
})
