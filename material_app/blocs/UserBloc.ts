import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { User } from 'shared/models/User.ts'
import { joinTabs } from 'shared/platform/tabs.ts'
import { AuthCache } from 'shared/resources/cacheProvider/AuthCache.ts'
import { ExamTimeCache } from 'shared/resources/cacheProvider/ExamTimeCache.ts'
import { SoundSettingCache } from 'shared/resources/cacheProvider/SoundSettingCache.ts'
import { UserCache } from 'shared/resources/cacheProvider/UserCache.ts'
import type { Session } from 'shared/resources/Session.ts'

interface Clearable {
  clear(): Promise<void>
}

/** The signed-in user: token and account in one place, kept on the device, signed out in all tabs at once. */
export class UserBloc extends Bloc implements Session {
  token: string | undefined
  user: User | undefined
  isSigningOut = false
  /** Set by the app: forgets what else belonged to the user and leads to the sign-in page. */
  onEnded: () => void = () => undefined

  private readonly tabs = joinTabs('session', () => {
    this.hold(undefined, undefined)
    this.onEnded()
  })
  /** One change of the stored account after the other: a late save must not bring it back after a sign-out. */
  private stored: Promise<unknown> = Promise.resolve()

  /** The account still needs a username. */
  get usernamePromptPending(): boolean {
    return this.user !== undefined && !this.user.username
  }

  get avatarUrl(): string | undefined {
    return this.user?.avatar?.url
  }

  /** Who was signed in when the app was last used. */
  async loadCachedUser(): Promise<void> {
    const [tokens, user] = await Promise.all([AuthCache.readAll(), UserCache.getUser()])
    const token = tokens.get('access_token')
    if (!token || this.token) return
    this.hold(token, user)
    if (!user) void this.fetchUser()
  }

  async signIn(token: string, user: User, isGoogle = false): Promise<void> {
    this.hold(token, user)
    await this.store(() => Promise.all([AuthCache.writeTokens(token, isGoogle), UserCache.saveUser(user)]))
  }

  /** Takes over what the backend says of the account. */
  async setUser(user: User): Promise<void> {
    // The answer may be late: after a sign-out, or when somebody else has signed in.
    if (!this.token || (this.user?.id && user.id && this.user.id !== user.id)) return
    this.hold(this.token, user)
    await this.store(() => UserCache.saveUser(user))
  }

  async signOut(): Promise<void> {
    const { token } = this
    this.isSigningOut = true
    await this.leave([AuthCache, UserCache, SoundSettingCache, ExamTimeCache])
    // Whether the backend hears of it changes nothing for the user.
    if (token) Bloc.mainDataManager.logout(token).catch(() => undefined)
    this.isSigningOut = false
    this.notifyChanged()
  }

  /** The backend no longer accepts the token. */
  end(): Promise<void> {
    return this.leave([AuthCache, UserCache])
  }

  override dispose(): void {
    super.dispose()
    this.tabs.leave()
  }

  private async leave(caches: readonly Clearable[]): Promise<void> {
    this.hold(undefined, undefined)
    for (const cache of caches) await this.store(() => cache.clear())
    this.tabs.tell('ended')
    this.onEnded()
  }

  private hold(token: string | undefined, user: User | undefined): void {
    this.token = token
    this.user = user
    this.notifyChanged()
  }

  private async fetchUser(): Promise<void> {
    const outcome = await this.read('profile', Bloc.mainDataManager.getProfile(), { quiet: true })
    if (outcome.kind === 'done' && outcome.data) await this.setUser(outcome.data)
  }

  private store(change: () => Promise<unknown>): Promise<unknown> {
    this.stored = this.stored.then(change, change)
    return this.stored
  }
}
