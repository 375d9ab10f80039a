import { User } from 'shared/models/User.ts'
import { Codes } from './codes.ts'
import { Refusal } from './Refusal.ts'
import { secretFor } from './secrets.ts'
import type { Box } from './state/Box.ts'
import { Calendar } from './state/Calendar.ts'
import { Comments } from './state/Comments.ts'
import { Exams } from './state/Exams.ts'
import { Inbox } from './state/Inbox.ts'
import { Learning } from './state/Learning.ts'
import { Library } from './state/Library.ts'
import { Profile } from './state/Profile.ts'
import { Rewards } from './state/Rewards.ts'
import { Watching } from './state/Watching.ts'
import { bankBoxes } from './world/boxes.ts'
import { furnish } from './world/history.ts'
import { bringFriends, inviters } from './world/inviters.ts'
import { welcome } from './world/notices.ts'
import { pairsBox } from './world/wordPairs.ts'

/** One user of the local backend with everything that belongs to them. It lives as long as the process. */
export class Account {
  readonly id: number
  /** Stands for the user in links that they share. */
  readonly shareCode = secretFor('share code').slice(0, 8)
  readonly newId: () => number
  readonly calendar = new Calendar()
  readonly profile: Profile
  readonly learning: Learning
  readonly exams: Exams
  readonly inbox = new Inbox()
  readonly rewards = new Rewards()
  readonly watching = new Watching()
  readonly library: Library
  readonly comments: Comments

  constructor(newId: () => number, user: Partial<User>, bank: readonly Box[]) {
    this.newId = newId
    this.id = newId()
    this.profile = new Profile(User.create({ ...user, id: String(this.id) }))
    this.learning = new Learning(this, bank)
    this.exams = new Exams(this.learning)
    this.library = new Library(newId)
    this.comments = new Comments(this.profile)
  }
}

/** The mobile number of the account that has some history already. Any other number is new here. */
export const knownMobile = '9120000001'

/** Who has an account, and which token belongs to whom. */
export class Accounts {
  readonly codes: Codes
  private readonly bank = bankBoxes()
  private readonly all = new Set<Account>()
  /** Where the pushes of a session go, by its token. */
  readonly devices = new Map<string, string>()
  private readonly byToken = new Map<string, Account>()
  private lastId = 1000

  constructor(onCode: (receiver: string, code: string) => void = () => undefined) {
    this.codes = new Codes(onCode)
    furnish(this.create({ mobile: knownMobile, region: '+98' }, this.bank), this.create({}))
    for (const [mobile, inviter] of Object.entries(inviters)) {
      bringFriends(this.create({ mobile, region: '+98' }), inviter)
    }
    // What users make keeps its ids when the sample content grows.
    this.lastId = 10_000
  }

  /** Newcomers don't see the box that is only there to be long. */
  private create(user: Partial<User>, bank: readonly Box[] = this.bank.filter(({ id }) => id !== pairsBox.id)) {
    const account = new Account(() => ++this.lastId, user, bank)
    this.all.add(account)
    return account
  }

  /** By mobile number or e-mail address. */
  find(name: string): Account | undefined {
    return this.where(({ mobile, email }) => mobile === name || email === name)
  }

  where(test: (user: User) => boolean): Account | undefined {
    return [...this.all].find(({ profile }) => test(profile.user))
  }

  ofShareCode(code: string | undefined): Account | undefined {
    return [...this.all].find(({ shareCode }) => shareCode === code)
  }

  /** How many users took over a box that was shared with them. */
  countWithBox(box: Box): number {
    return [...this.all].filter(({ learning }) => learning.boxesOf('shared').includes(box)).length
  }

  /** Whoever comes for the first time gets an account, and a friend who invited them hears of it. */
  signIn(name: string, referralCode?: string): { token: string; user: unknown } {
    const known = this.find(name)
    const account = known ?? this.create(name.includes('@') ? { email: name } : { mobile: name, region: '+98' })
    if (!known) {
      account.inbox.add(welcome)
      this.ofShareCode(referralCode)?.rewards.welcome(account)
    }
    const token = secretFor(`token of ${name}`)
    this.byToken.set(token, account)
    return { token, user: account.profile.json }
  }

  signOut(authorization: string | undefined): void {
    this.devices.delete(tokenOf(authorization))
    this.byToken.delete(tokenOf(authorization))
  }

  delete(account: Account): void {
    this.all.delete(account)
    for (const [token, owner] of this.byToken) if (owner === account) this.byToken.delete(token)
  }

  maybeOfToken(authorization: string | undefined): Account | undefined {
    return this.byToken.get(tokenOf(authorization))
  }

  ofToken(authorization: string | undefined): Account {
    const account = this.maybeOfToken(authorization)
    if (!account) throw new Refusal(401, { en: 'Sign in first', fa: 'اول وارد شوید' })
    return account
  }
}

export const tokenOf = (authorization = '') => authorization.replace(/^Bearer /, '')
