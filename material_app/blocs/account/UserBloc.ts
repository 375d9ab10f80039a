import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { User, type UserChanges } from 'shared/models/User.ts'
import { forgetUnsaved } from 'shared/platform/deviceStores.ts'
import { pushService } from 'shared/platform/pushService.ts'
import { joinTabs } from 'shared/platform/tabs.ts'
import { AppSettingCache } from 'shared/resources/cacheProvider/AppSettingCache.ts'
import { AuthCache } from 'shared/resources/cacheProvider/AuthCache.ts'
import {
  clearBoxStoreAndReinitialize,
  type SessionEnd,
} from 'shared/resources/cacheProvider/clearBoxStoreAndReinitialize.ts'
import { ExamTimeCache } from 'shared/resources/cacheProvider/ExamTimeCache.ts'
import { SearchCache } from 'shared/resources/cacheProvider/SearchCache.ts'
import { SoundSettingCache } from 'shared/resources/cacheProvider/SoundSettingCache.ts'
import { UserCache } from 'shared/resources/cacheProvider/UserCache.ts'
import type { Session } from 'shared/resources/Session.ts'

/** The signed-in user: token and account in one place, kept on the device, the same one in all tabs. */
export class UserBloc extends Bloc implements Session {
  token: string | undefined
  user: User | undefined
  /**
   * Set by the app: forgets what else belonged to the user and leads to the sign-in page. It hears of a user who did not
   * leave, but was sent away by the backend.
   */
  onEnded: (interrupted?: User) => void = () => undefined
  /** Set by the app: somebody has signed in in another tab, and this one begins anew as theirs. */
  onReplaced: (before?: User) => void = () => undefined
  /** Set by the app: the first questions were answered in another tab. */
  onCompleted: () => void = () => undefined
  private readonly tabs = joinTabs('session', message => {
    const { user } = this
    for (const name of ['AuthBox', 'UserBox']) forgetUnsaved(name)
    if (message === 'begun') return void this.followDevice(user)
    this.hold(undefined, undefined)
    this.onEnded(message === 'refused' ? user : undefined)
  })
  /** Each change of the account is to begin from what the others have changed. */
  private readonly changes = joinTabs('account', () => void this.followChanges())
  /** One change of the stored account after the other: a late save must not bring it back after a sign-out. */
  private stored: Promise<unknown> = Promise.resolve()

  /** The account still needs a username. */
  get usernamePromptPending(): boolean {
    return this.user !== undefined && !this.user.username
  }

  /** The account has yet to answer the first questions. */
  get needsProfile(): boolean {
    return this.user !== undefined && this.user.is_complete !== true
  }

  get avatarUrl(): string | undefined {
    return this.user?.avatar?.url
  }

  /**
   * Takes over the user who signed in last, in any tab. False: there is nobody new. At the app's start it rejects where
   * the device can't say so.
   */
  async loadCachedUser({ atStart = false } = {}): Promise<boolean> {
    const before = this.token
    const [token, user] = await Promise.all([storedToken(atStart), UserCache.getUser(atStart)])
    if (!token || token === before || this.token !== before) return false
    this.hold(token, user)
    if (!user) void this.getUser({ quiet: true })
    return true
  }

  /** Whether somebody else uses the device by now, or nobody, and this tab has not heard of it. */
  async isOutdated(): Promise<boolean> {
    forgetUnsaved('AuthBox')
    return (await storedToken()) !== this.token
  }

  async signIn(token: string, user: User, isGoogle = false): Promise<void> {
    this.hold(token, user)
    await this.store(async () => {
      // Sounds, exam time and searches stay after a session that has run out, for when the same user comes back.
      const owner = await SoundSettingCache.readOwner()
      if (!owner || owner !== user.id) await Promise.all([SoundSettingCache.clear(), ExamTimeCache.clear()])
      const searcher = await AppSettingCache.readText('searches_of')
      if (!searcher || searcher !== user.id) await SearchCache.clear()
    })
    await this.store(() => Promise.all([AuthCache.writeTokens(token, isGoogle), UserCache.saveUser(user)]))
    this.tabs.tell('begun')
  }

  /** Reads the account anew: it may have changed on another device. */
  async getUser({ quiet = false } = {}): Promise<void> {
    const outcome = await this.read('profile', Bloc.mainDataManager.getProfile(), { quiet })
    if (outcome.kind !== 'done' || !outcome.data) return
    // Whoever has answered the first questions is not to meet them again because an answer does not say so.
    await this.replaceUser(User.copyWith(User.create({ is_complete: this.user?.is_complete }), outcome.data))
  }

  /** Takes over the answer to a change. What it leaves out stays as it was sent, and the rest as it was before. */
  async setUser(answer: User, sent: UserChanges = {}): Promise<void> {
    await this.replaceUser(User.copyWith(User.copyWith(this.user ?? User.create(), sent), answer))
  }

  private async replaceUser(user: User): Promise<void> {
    // An answer still on its way was asked for before this change, and would undo it.
    this.stopReading('profile')
    const { token } = this
    // The answer may be late: after a sign-out, or when somebody else has signed in.
    if (!token || (this.user?.id && user.id && this.user.id !== user.id)) return
    this.hold(token, user)
    await this.store(async () => {
      // Or so it is in another tab, and this one has not heard of it yet.
      if ((await storedToken()) === token) await UserCache.saveUser(user)
    })
    this.changes.tell('changed')
  }

  async signOut(): Promise<void> {
    const { token } = this
    await this.leave('signedOut', this.user)
    // Whether the backend hears of it changes nothing for the user.
    if (token) Bloc.mainDataManager.logout(token).catch(() => undefined)
  }

  /** The account is deleted. Nothing of it stays on the device. */
  async forget(deleted: User | undefined): Promise<void> {
    await this.leave('accountDeleted', deleted)
  }

  /** The backend no longer accepts the token. Another tab may have a newer one. */
  async end(): Promise<void> {
    const { token: refused, user } = this
    this.hold(undefined, undefined)
    const stored = await storedToken()
    if (stored && stored !== refused) await this.followDevice(user)
    else await this.leave('refused', user)
  }

  override dispose(): void {
    super.dispose()
    this.tabs.leave()
    this.changes.leave()
  }

  private async followDevice(before: User | undefined): Promise<void> {
    if (await this.loadCachedUser()) this.onReplaced(before)
  }

  private async followChanges(): Promise<void> {
    forgetUnsaved('UserBox')
    const [token, user] = await Promise.all([storedToken(), UserCache.getUser()])
    if (!token || token !== this.token || !user) return
    const { needsProfile } = this
    // An answer still on its way was asked for before this change, and would undo it.
    this.stopReading('profile')
    this.hold(token, user)
    if (needsProfile && !this.needsProfile) this.onCompleted()
  }

  private async leave(end: SessionEnd, user: User | undefined): Promise<void> {
    const interrupted = end === 'refused' ? user : undefined
    this.hold(undefined, undefined)
    await this.store(() => clearBoxStoreAndReinitialize(end, user?.id))
    const owner = interrupted?.id
    if (owner) await this.store(() => SoundSettingCache.writeOwner(owner))
    this.tabs.tell(interrupted ? 'refused' : 'ended')
    // The backend may never hear of it, and would go on sending what is meant for this user alone.
    void pushService.stop().catch(() => undefined)
    this.onEnded(interrupted)
  }

  private hold(token: string | undefined, user: User | undefined): void {
    this.token = token
    this.user = user
    this.notifyChanged()
  }

  private store(change: () => Promise<unknown>): Promise<unknown> {
    this.stored = this.stored.then(change, change)
    return this.stored
  }
}

const storedToken = async (atStart = false): Promise<string | undefined> =>
  (await AuthCache.readAll(atStart)).get('access_token')
