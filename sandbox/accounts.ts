import { randomInt, randomUUID } from 'node:crypto'
import { Refusal } from './answers.ts'

/** One user of the local backend with everything that belongs to them. It lives as long as the process. */
export class Account {
  readonly mobile: string
  readonly id: number

  constructor(id: number, mobile: string) {
    this.id = id
    this.mobile = mobile
  }
}

/** Who has an account, which code was sent to whom, and which token belongs to whom. */
export class Accounts {
  private readonly byMobile = new Map<string, Account>()
  private readonly byToken = new Map<string, Account>()
  private readonly codes = new Map<string, { code: string; expires: number }>()

  sendCode(mobile: string): { code: number; expire_time: number } {
    const code = randomInt(10_000, 100_000)
    const expire_time = 120
    this.codes.set(mobile, { code: String(code), expires: Date.now() + expire_time * 1000 })
    return { code, expire_time }
  }

  signIn(mobile: string, code: string): { token: string; account: Account; isNew: boolean } {
    const sent = this.codes.get(mobile)
    if (sent?.code !== code) throw new Refusal(422, 'The code is wrong', { code: ['The code is wrong'] })
    if (sent.expires < Date.now()) throw new Refusal(422, 'The code has expired', { code: ['The code has expired'] })
    this.codes.delete(mobile)
    const known = this.byMobile.get(mobile)
    const account = known ?? new Account(this.byMobile.size + 1, mobile)
    this.byMobile.set(mobile, account)
    const token = randomUUID()
    this.byToken.set(token, account)
    return { token, account, isNew: !known }
  }

  ofToken(authorization: string | undefined): Account {
    const account = this.byToken.get(authorization?.replace(/^Bearer /, '') ?? '')
    if (!account) throw new Refusal(401, 'Sign in first')
    return account
  }
}
