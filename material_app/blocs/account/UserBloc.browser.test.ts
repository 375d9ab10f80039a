/*
 * Runs UserBloc on the browser's own IndexedDB and localStorage, with a backend of two mocked
 * calls. Before each test Sara signs in on the device; the tests then open further blocs, which
 * act as other tabs or as the next start and meet through what is stored and the messages between
 * tabs. Such a message arrives later than the call that caused it, hence the many vi.waitFor. The
 * helpers at the end delete a database or read out what is stored, so that a test can check the
 * device itself.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { SearchItem } from 'shared/models/SearchItem.ts'
import { User } from 'shared/models/User.ts'
import { clearStore } from 'shared/platform/deviceStores.ts'
import { AppSettingCache } from 'shared/resources/cacheProvider/AppSettingCache.ts'
import { AuthCache } from 'shared/resources/cacheProvider/AuthCache.ts'
import { DownloaderCache } from 'shared/resources/cacheProvider/DownloaderCache.ts'
import { ExamAnswerCache, WordAnswers } from 'shared/resources/cacheProvider/ExamAnswerCache.ts'
import { ExamTimeCache } from 'shared/resources/cacheProvider/ExamTimeCache.ts'
import { SearchCache } from 'shared/resources/cacheProvider/SearchCache.ts'
import { SoundSettingCache } from 'shared/resources/cacheProvider/SoundSettingCache.ts'
import { UserCache } from 'shared/resources/cacheProvider/UserCache.ts'
import type { DataManager } from 'shared/resources/DataManager.ts'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { UserBloc } from './UserBloc.ts'

const token = 'secret-token-4711'
const sara = User.create({
  id: '7',
  username: 'sara',
  mobile: '9123456789',
  email: 'sara@example.org',
  password: 'open sesame',
  avatar: { url: 'https://example.org/sara.webp', ratio: 'square', index: 0, sizes: undefined },
})

const backend = {
  logout: vi.fn(async (_token: string) => ({ status: true })),
  getProfile: vi.fn(async () => ({ status: true, data: sara })),
}
Bloc.mainDataManager = backend as unknown as DataManager

/**
 * What openApp has made, for afterEach to dispose: a bloc that stayed in its tab channels would
 * react to the sign-ins of the next test.
 */
let blocs: UserBloc[] = []
/** The app as a new tab, or the next start, sees it. */
function openApp(): UserBloc {
  const bloc = new UserBloc()
  blocs.push(bloc)
  return bloc
}
beforeEach(async () => {
  vi.clearAllMocks()
  await openApp().signIn(token, sara)
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
  for (const bloc of blocs) bloc.dispose()
  blocs = []
})

it('knows the user again at the next start', async () => {
  const next = openApp()
  await next.loadCachedUser()
  expect(next.token).toBe(token)
  // The password is held in memory after signing in, but the account that comes back from the
  // device lacks it.
  expect(next.user).toEqual({ ...sara, password: undefined })
  expect(next).toMatchObject({ usernamePromptPending: false, avatarUrl: sara.avatar?.url })
})

// Two cases for each box: one failed read must not cost the session, and endless failures must
// reject at the start rather than look like a signed-out user.
it.each(['AuthBox', 'UserBox', 'KeyBox'])('takes nobody for a guest whose %s fails', async name => {
  let failures = 1
  for (const method of ['get', 'getAll'] as const) {
    const read = IDBObjectStore.prototype[method]
    vi.spyOn(IDBObjectStore.prototype, method).mockImplementation(function (this: IDBObjectStore, key: unknown) {
      // The counter goes down only for reads of the box under test, and both methods share it.
      // With 1, the first read throws (1 > 0) and the next goes through (0 > 0 is false).
      if (this.name === name && failures-- > 0) throw new DOMException('the disk is busy', 'UnknownError')
      return read.call(this, key as IDBValidKey)
    })
  }
  const next = openApp()
  await next.loadCachedUser({ atStart: true })
  expect(next).toMatchObject({ token, user: { id: '7' } })

  // Infinity minus one is still Infinity, so from here on no read of this box succeeds.
  failures = Number.POSITIVE_INFINITY
  // Only timeouts are faked. IndexedDB and animation frames run on, so the loop can skip 100 ms of
  // waiting at a time and then give pending reads a real frame to finish.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  const ended = vi.fn()
  openApp().loadCachedUser({ atStart: true }).catch(ended)
  while (!ended.mock.calls.length) {
    await vi.advanceTimersByTimeAsync(100)
    await new Promise(requestAnimationFrame)
  }
  expect(ended).toHaveBeenCalledWith(expect.objectContaining({ message: 'the disk is busy' }))
})

it('leaves nothing readable of the session on the device, and no way to carry the key off', async () => {
  const stored = await everythingStored()
  // The name of the entry is stored readably. Finding it shows that the search reached the token's
  // entry; without this, the checks below would pass on an empty text too.
  expect(stored.text).toContain('access_token')
  for (const secret of [token, '9123456789', 'sara', 'open sesame']) expect(stored.text).not.toContain(secret)
  // One key in all databases, and not extractable: the page can use it but not export its bytes.
  expect(stored.keys.map(key => key.extractable)).toEqual([false])
})

it('signs out everywhere at once, and tells the backend with the token that was', async () => {
  await SoundSettingCache.writeAnswerFeedback(false)
  await SearchCache.writeItem(SearchItem.create({ id: 3, type: 'movie' }))
  await DownloaderCache.writeWordColors('{"train":"#176d60"}')
  await AppSettingCache.putValues({ affiliateDataKey: '{"names": "of friends"}', visitedAffiliateEarnDialog: 'true' })
  const [here, there] = [openApp(), openApp()]
  await Promise.all([here.loadCachedUser(), there.loadCachedUser()])
  here.onEnded = vi.fn()
  there.onEnded = vi.fn()
  backend.logout.mockRejectedValueOnce(new Error('no connection'))
  const unsubscribe = vi.fn()
  const pushManager = { getSubscription: async () => ({ unsubscribe }) }
  const registration = { pushManager } as unknown as ServiceWorkerRegistration
  vi.spyOn(navigator.serviceWorker, 'getRegistration').mockResolvedValueOnce(registration)

  await here.signOut()
  expect(here).toMatchObject({ token: undefined, user: undefined })
  expect(here.onEnded).toHaveBeenCalledOnce()
  expect(backend.logout).toHaveBeenCalledWith(token)
  // signOut doesn't wait for the push subscription or the other tab, so both may follow after it
  // returns.
  await vi.waitFor(() => expect(unsubscribe).toHaveBeenCalledOnce())
  await vi.waitFor(() => expect(there.onEnded).toHaveBeenCalledOnce())
  expect(there).toMatchObject({ token: undefined, user: undefined })

  const next = openApp()
  await next.loadCachedUser()
  expect(next.token).toBeUndefined()
  expect(await SoundSettingCache.readAnswerFeedback()).toBe(true)
  // Searches stay after a sign-out, unlike sounds: the next signIn decides, by comparing
  // searches_of with the new user's id.
  expect(await SearchCache.readAll()).toHaveLength(1)
  expect(await DownloaderCache.readWordColors()).toBeUndefined()
  expect(await AppSettingCache.readText('affiliateDataKey')).toBeUndefined()
  expect(await AppSettingCache.readFlag('visitedAffiliateEarnDialog')).toBe(false)
})

const omid = User.create({ id: '8', fullname: 'Omid' })

it('goes on in all tabs with the one who signed in last', async () => {
  const [here, there] = [openApp(), openApp()]
  await Promise.all([here.loadCachedUser(), there.loadCachedUser()])
  there.onReplaced = vi.fn()
  await here.signIn('newer token', omid)
  // What Sara has just sent from the other tab is answered now.
  await there.setUser(User.copyWith(sara, { fullname: 'Sara' }))
  // The late answer leaves Omid's account alone either way: if this tab has heard of him, the ids
  // 7 and 8 differ; if not, the stored token is no longer its own and nothing is saved.
  await vi.waitFor(() => expect(there.onReplaced).toHaveBeenCalledOnce())
  for (const tab of [there, openApp()]) {
    await tab.loadCachedUser()
    expect(tab).toMatchObject({ token: 'newer token', user: omid })
  }
})

it('tells all tabs when the first questions are answered in one', async () => {
  const [here, there] = [openApp(), openApp()]
  await Promise.all([here.loadCachedUser(), there.loadCachedUser()])
  there.onCompleted = vi.fn()
  // An answer without an id counts as the same account, and is_complete is added to it. The other
  // tab then reads the account anew and sees needsProfile go from true to false, which calls
  // onCompleted.
  await here.setUser(User.create({ is_complete: true }))
  await vi.waitFor(() => expect(there.onCompleted).toHaveBeenCalledOnce())
  expect(there.needsProfile).toBe(false)
})

it.each([
  ['goes on with the newer session of another tab', 'newer token', omid],
  ['signs out with the token that the device holds', undefined, undefined],
])('%s when its own token is refused', async (_, newer, user) => {
  // The bloc joins the tabs while it is constructed. Made without BroadcastChannel, it hears
  // nothing of the newer sign-in and has to find the other token on the device in end().
  vi.stubGlobal('BroadcastChannel', undefined)
  const late = openApp()
  vi.unstubAllGlobals()
  await late.loadCachedUser()
  if (newer) await openApp().signIn(newer, omid)
  const [replaced, ended] = [vi.spyOn(late, 'onReplaced'), vi.spyOn(late, 'onEnded')]
  await late.end()
  expect(late).toMatchObject({ token: newer, user })
  expect([replaced, ended].map(({ mock }) => mock.calls.length)).toEqual(newer ? [1, 0] : [0, 1])
  const next = openApp()
  await next.loadCachedUser()
  expect(next.token).toBe(newer)
})

it.each([
  ['waits for its user', sara, 200, false, 1],
  ['is not for somebody else', omid, 600, true, 0],
])('what outlives a session that was refused %s', async (_, next, time, hasSounds, searches) => {
  await SearchCache.writeItem(SearchItem.create({ id: 3, type: 'movie' }))
  await AppSettingCache.putValues({ searches_of: sara.id })
  await Promise.all([SoundSettingCache.writeAnswerFeedback(false), ExamTimeCache.store(200)])
  const bloc = openApp()
  await bloc.loadCachedUser()
  await bloc.end()
  // The refused session has left Sara's id as owner of the sounds, and signIn compares it: 7 and 7
  // keep them, 7 and 8 clear them. With 200 stored, effectiveExamTime(600) gives 200 if kept and
  // 600 if cleared.
  await bloc.signIn('another token', next)
  expect(await ExamTimeCache.effectiveExamTime(600)).toBe(time)
  expect(await SoundSettingCache.readAnswerFeedback()).toBe(hasSounds)
  expect(await SearchCache.readAll()).toHaveLength(searches)
})

it.each([
  ['is refused', (bloc: UserBloc) => bloc.end(), 1],
  ['ends with a sign-out', (bloc: UserBloc) => bloc.signOut(), 1],
  ['ends with the account', (bloc: UserBloc) => bloc.forget(sara), 0],
])('answers that wait for the connection outlive a session, but not the account: it %s', async (_, end, left) => {
  // Other tests may have left some.
  await clearStore('examAnswers')
  for (const { id } of [sara, omid]) await ExamAnswerCache.write(ExamAnswerCache.keyOf(id, 5), WordAnswers.create({}))
  const bloc = openApp()
  await bloc.loadCachedUser()
  await end(bloc)
  expect(await ExamAnswerCache.readAll(sara.id)).toHaveLength(left)
  expect(await ExamAnswerCache.readAll(omid.id)).toHaveLength(1)
})

it('lets go of what the account no longer has when it is read anew, but asks nobody the first questions again', async () => {
  const bloc = openApp()
  await bloc.loadCachedUser()
  await bloc.setUser(User.create({ is_complete: true }))
  // getUser replaces the account where setUser adds to it: mobile, email and avatar are missing
  // here and must go. Only is_complete is carried over.
  backend.getProfile.mockResolvedValueOnce({ status: true, data: User.create({ id: '7', username: 'sara' }) })
  await bloc.getUser()
  expect(bloc.user).toEqual(User.create({ id: '7', username: 'sara', is_complete: true }))
})

it('lets no late answer bring an account back or replace another one', async () => {
  const bloc = openApp()
  await bloc.loadCachedUser()
  // Both calls start in one go. setUser has queued its save before signOut queues the clearing,
  // and since changes run one after the other, the clearing comes last.
  await Promise.all([bloc.setUser(User.copyWith(sara, { fullname: 'Sara' })), bloc.signOut()])
  await bloc.setUser(sara)
  expect(bloc.user).toBeUndefined()
  expect(await everythingStored()).not.toMatchObject({ text: expect.stringContaining('access_token') })

  await bloc.signIn('another token', User.create({ id: '8' }))
  await bloc.setUser(sara)
  expect(bloc).toMatchObject({ user: { id: '8' }, usernamePromptPending: true })
})

it('leaves no account on the device when another tab signs out while this one stores it', async () => {
  const [here, there] = [openApp(), openApp()]
  for (const bloc of [here, there]) await bloc.loadCachedUser()
  // Places the sign-out between two steps of the save: this tab has taken on the changed account,
  // asks for the stored token, and gets the empty answer of a device just cleared. The account
  // must then not be written.
  vi.spyOn(AuthCache, 'readAll').mockImplementationOnce(async () => {
    await there.signOut()
    await vi.waitFor(() => expect(here.token).toBeUndefined())
    return new Map()
  })
  await here.setUser(User.create({ fullname: 'Sara' }))
  expect(await UserCache.getUser()).toBeUndefined()
})

it('asks the backend for an account that can no longer be read', async () => {
  await deleted('UserBox')
  const next = openApp()
  await next.loadCachedUser()
  await vi.waitFor(() => expect(next.user?.id).toBe('7'))
})

it('starts signed out when the key is lost', async () => {
  await deleted('KeyBox')
  const next = openApp()
  await next.loadCachedUser()
  expect(next.token).toBeUndefined()
  await next.signIn(token, sara)
  expect((await AuthCache.readAll()).get('access_token')).toBe(token)
})

const deleted = (name: string) => settled(indexedDB.deleteDatabase(name))

/**
 * Settles on success alone. After a failed request the test waits until its time runs out.
 */
const settled = <T>(request: IDBRequest<T>) =>
  new Promise<T>(resolve => {
    request.onsuccess = () => resolve(request.result)
  })

/** All databases as one text, bytes included. */
async function everythingStored(): Promise<{ text: string; keys: CryptoKey[] }> {
  const keys: CryptoKey[] = []
  let text = ''
  // Goes down through keys and values alike. Bytes are read as latin1, one character each, so
  // plain text inside them would still be found.
  const collect = (value: unknown): void => {
    if (value instanceof CryptoKey) keys.push(value)
    else if (value instanceof ArrayBuffer || ArrayBuffer.isView(value)) text += new TextDecoder('latin1').decode(value)
    else if (typeof value === 'object' && value) for (const entry of Object.entries(value)) entry.forEach(collect)
    else text += `${value}\n`
  }
  for (const { name = '' } of await indexedDB.databases()) {
    const database = await settled(indexedDB.open(name))
    for (const name of database.objectStoreNames) {
      const store = database.transaction(name).objectStore(name)
      // The second request comes right after the first has succeeded, while the transaction is
      // still active. Waiting for anything else in between would let it end.
      collect([await settled(store.getAllKeys()), await settled(store.getAll())])
    }
    // An open connection would hold up a later deleteDatabase.
    database.close()
  }
  return { text: text + JSON.stringify(localStorage), keys }
}
