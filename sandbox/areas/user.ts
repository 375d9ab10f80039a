/*
 * Reads and changes the user's profile, and handles what belongs to being signed in: device
 * tokens, referral link and logout. The handlers that edit the profile check their input first,
 * then pass just the fields concerned to `profile.change` and answer with the whole profile. What
 * has to be compared or kept across users goes through `accounts`.
 */
import { Hono } from 'hono'
import { EnglishLevel } from 'shared/models/Leitner.ts'
import { Photo } from 'shared/models/Photo.ts'
import { type Accounts, tokenOf } from '../accounts.ts'
import { reply } from '../answers/reply.ts'
import { Refusal } from '../Refusal.ts'
import { appAddress, bodyOf, type Input, languageOf, queryOf, type SandboxEnv } from '../requests.ts'
import { keepPicture } from '../uploads.ts'

const texts = {
  username: {
    en: 'Use at least five Latin letters, digits, dots or underscores, beginning with a letter',
    fa: 'دست‌کم پنج نویسه از حرف لاتین، رقم، نقطه یا زیرخط، که با حرف شروع شود',
  },
  isTaken: { en: 'This username is taken', fa: 'این نام کاربری گرفته شده است' },
  iban: { en: 'This is not an IBAN', fa: 'این شمارهٔ شبا درست نیست' },
  invitation: { en: 'Learn English with me in Tavik:', fa: 'بیایید با هم در تاویک انگلیسی یاد بگیریم:' },
}

/** A name that this user may take. */
export function freeUsername(input: Input, accounts: Accounts, userId: number): string {
  // Throws or returns the name as typed, so it serves both for checking a name and for changing
  // it.
  const username = input.text('username')
  // One letter and at least four more characters: 'ab.12' passes, 'ab12' is too short and '1abcd'
  // begins with a digit.
  if (!/^[a-z][\w.]{4,}$/i.test(username)) throw new Refusal(422, texts.username, 'username')
  // Upper and lower case make no difference here: 'Tavik1' is taken if somebody has 'tavik1'.
  // Users don't collide with themselves, so they can change the case of their own name.
  const owner = accounts.where(user => user.username?.toLowerCase() === username.toLowerCase())
  if (owner && owner.id !== userId) throw new Refusal(422, texts.isTaken, 'username')
  return username
}

const textIn = (item: unknown) => (typeof item === 'string' ? item : undefined)

export const userArea = (accounts: Accounts) =>
  new Hono<SandboxEnv>()
    .get('/profile', context => reply(context, context.var.account.profile.json))
    // The app sends the whole user. Name, number and address have calls of their own.
    .put('/profile', async context => {
      const { profile } = context.var.account
      const body = await bodyOf(context)
      // A goal that wasn't sent goes on as undefined and not as an empty list, which keeps "not
      // sent" apart from "emptied".
      profile.change({
        fullname: body.maybeText('fullname'),
        gender: body.maybeOneOf('gender', ['female', 'male', 'prefer-not-to-say']),
        birthdate: body.maybeText('birthdate'),
        level: body.maybeOneOf('level', EnglishLevel.members),
        goal: body.has('goal') ? body.list('goal', textIn) : undefined,
        language: body.maybeText('language'),
      })
      return reply(context, profile.json)
    })
    .post('/profile/avatar-base64', async context => {
      const { profile } = context.var.account
      // Copies the decoded bytes out of Node's Buffer into a plain Uint8Array.
      const bytes = Uint8Array.from(Buffer.from((await bodyOf(context)).text('avatar'), 'base64'))
      // The picture is kept first, and the profile gets only its address, not the bytes.
      profile.change({ avatar: Photo.create({ url: keepPicture(bytes, 'avatar'), ratio: 'square' }) })
      return reply(context, profile.json)
    })
    .delete('/profile/avatar', context => {
      const { profile } = context.var.account
      profile.change({ avatar: null })
      return reply(context, profile.json)
    })
    .post('/profile/bank-info', async context => {
      const { profile } = context.var.account
      const body = await bodyOf(context)
      const [iban, name] = [body.maybeText('iban'), body.maybeText('name')]
      // Expects the 24 digits alone, without country letters. A missing or empty IBAN skips the
      // check.
      if (iban && !/^\d{24}$/.test(iban)) throw new Refusal(422, texts.iban, 'iban')
      // Either of the two is enough to keep an entry; if both are missing or empty, the bank
      // details are cleared.
      profile.change({ bank_info: iban || name ? { iban, name } : null })
      return reply(context, profile.json)
    })
    .post('/email', async context => {
      const { profile, id } = context.var.account
      const body = await bodyOf(context)
      // This value and the token are read but not used further. The address is built from the
      // username, in lower case, or for user 7 without one from `user7`.
      body.oneOf('provider', ['google'])
      body.text('access_provider_token')
      profile.change({ email: `${profile.user.username ?? `user${id}`}@example.com`.toLowerCase() })
      return reply(context, profile.json)
    })
    .get('/check-username', context => {
      // Only the possible refusal matters here. The returned name is dropped, and nothing is
      // reserved.
      freeUsername(queryOf(context), accounts, context.var.account.id)
      return reply(context)
    })
    .get('/referrals/referral-link', context => {
      const link = `${appAddress(context)}/signup?referralCode=${context.var.account.shareCode}`
      return reply(context, { link, text: texts.invitation[languageOf(context)] })
    })
    .post('/device-token', async context => {
      const body = await bodyOf(context)
      // Kept by sign-in token and not by user, so two sign-ins of one account each have a device
      // token of their own.
      accounts.devices.set(tokenOf(context.req.header('Authorization')), body.text('device_token'))
      return reply(context)
    })
    .post('/notification-events/:id', async context => {
      const body = await bodyOf(context)
      body.oneOf('action', ['click'])
      return reply(context)
    })
    .post('/logout', context => {
      accounts.signOut(context.req.header('Authorization'))
      return reply(context)
    })
