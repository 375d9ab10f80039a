/*
 * Signs users in and deletes accounts by means of one-time codes. A code belongs to a purpose and
 * a receiver, and is used with the same pair before anything else happens. A sign-in then ends in
 * `accounts.signIn`. A deletion takes three calls: one sends the code, one trades it for a token,
 * and the last removes the account that the token stands for.
 */
import { randomUUID } from 'node:crypto'
import { type Context, Hono } from 'hono'
import { type Account, type Accounts, tokenOf } from '../accounts.ts'
import { reply } from '../answers/reply.ts'
import { Refusal } from '../Refusal.ts'
import { bodyOf, type Input, type SandboxEnv } from '../requests.ts'
import { secretFor } from '../secrets.ts'

const texts = {
  number: { en: 'This is not a mobile number', fa: 'این شمارهٔ همراه درست نیست' },
  receiver: { en: 'This is neither a mobile number nor an e-mail address', fa: 'شمارهٔ همراه یا ایمیل درست نیست' },
  unknown: { en: 'There is no account with this number or address', fa: 'حسابی با این شماره یا ایمیل پیدا نشد' },
  deletion: { en: 'Ask for the deletion once more', fa: 'درخواست حذف را دوباره بفرستید' },
}

/** The national number without its zero. */
export function mobileOf(body: Input, field = 'mobile'): string {
  const mobile = body.text(field)
  // Ten digits that begin with 9: `9000000000` passes, `09000000000` does not.
  if (!/^9\d{9}$/.test(mobile)) throw new Refusal(422, texts.number, field)
  return mobile
}

function receiverOf(body: Input): string {
  const username = body.text('username')
  // An address needs only an @ with something on both sides and no spaces, so `a@b` is enough.
  if (!/^(9\d{9}|\S+@\S+)$/.test(username)) throw new Refusal(422, texts.receiver, 'username')
  return username
}

/** Sign-in and the deletion of an account: both begin without a token. */
export function authArea(accounts: Accounts) {
  const { codes } = accounts
  // Verified deletions by their token, waiting for the last call. They live as long as this area
  // does and are not stored anywhere else.
  const deletions = new Map<string, Account>()

  const knownAccount = (username: string): Account => {
    const account = accounts.find(username)
    if (!account) throw new Refusal(422, texts.unknown, 'username')
    return account
  }
  const deleteAccount = (context: Context) => {
    // The header carries the token of the deletion here, not the one from signing in.
    const token = tokenOf(context.req.header('Authorization'))
    const account = deletions.get(token)
    if (!account) throw new Refusal(401, texts.deletion)
    // The token is used up: sent again, it finds no account and gets a 401.
    deletions.delete(token)
    accounts.delete(account)
    return reply(context)
  }

  return (
    new Hono<SandboxEnv>()
      .post('/sign-in/mobile', async context => reply(context, codes.send('sign-in', mobileOf(await bodyOf(context)))))
      .post('/otp-code/resend', async context =>
        reply(context, codes.send('sign-in', receiverOf(await bodyOf(context)))),
      )
      .post('/otp-code/verify', async context => {
        const body = await bodyOf(context)
        const username = receiverOf(body)
        // The result is not looked at, so only an error thrown here keeps a wrong code from
        // signing in.
        codes.use('sign-in', username, body.text('code'))
        return reply(context, accounts.signIn(username, body.maybeText('referral_code')))
      })
      // Nobody asks the real service here: each token stands for an account of its own.
      .post('/sign-in/google', async context => {
        const body = await bodyOf(context)
        // The name is made from the token alone, so the same token leads to the same address:
        // `ab.C-1` gives `abc1`, and one of nothing but punctuation gives `somebody`. Tokens that
        // agree in their first 20 remaining characters share an account.
        const name = body.text('google_auth_token').replace(/\W/g, '').slice(0, 20).toLowerCase() || 'somebody'
        return reply(context, accounts.signIn(`${name}@example.com`, body.maybeText('referral_code')))
      })
      .post('/recovery/email/verify', async context => {
        const body = await bodyOf(context)
        // Recovery uses the codes for signing in, such as those from `/otp-code/resend`, which
        // takes e-mail addresses too.
        codes.use('sign-in', body.text('email'), body.text('code'))
        return reply(context, { reset_token: randomUUID() })
      })
      .post('/delete-account/request', async context => {
        const username = receiverOf(await bodyOf(context))
        // Called for its refusal alone: without an account no code is sent.
        knownAccount(username)
        return reply(context, codes.send('deletion', username))
      })
      .post('/delete-account/verify', async context => {
        const body = await bodyOf(context)
        const username = receiverOf(body)
        codes.use('deletion', username, body.text('code'))
        const token = secretFor(`deletion of ${username}`)
        // Looked up anew, as the account may have gone since the code was sent.
        deletions.set(token, knownAccount(username))
        return reply(context, { token })
      })
      .delete('/delete-account/delete', deleteAccount)
  )
}
