/*
 * Changes a user's number, username and notification settings. A new number takes two calls: the
 * first sends a code to it, the second uses up that code and only then stores the number. Both
 * calls check that the number is free and name the code by the same text with the account's id.
 */
import { Hono } from 'hono'
import { NotificationSettingModel } from 'shared/models/NotificationSetting.ts'
import type { Accounts } from '../accounts.ts'
import { reply } from '../answers/reply.ts'
import { Refusal } from '../Refusal.ts'
import { bodyOf, type Input, type SandboxEnv } from '../requests.ts'
import { usualSettings } from '../state/Profile.ts'
import { wishesOf } from '../wishes.ts'
import { mobileOf } from './auth.ts'
import { freeUsername } from './user.ts'

const isTaken = { en: 'Another account has this number', fa: 'این شماره برای حساب دیگری ثبت شده است' }

export function settingArea(accounts: Accounts) {
  const { codes } = accounts

  // Refuses a number only if another account has it: user 7 may name their own number again, but
  // not that of user 8. It runs in both steps, as somebody else can take the number in between.
  const freeMobile = (body: Input, userId: number): string => {
    const mobile = mobileOf(body)
    const owner = accounts.find(mobile)
    if (owner && owner.id !== userId) throw new Refusal(422, isTaken, 'mobile')
    return mobile
  }

  return new Hono<SandboxEnv>()
    .on('POST', ['/mobile', '/mobile/resend-otp'], async context => {
      const { id } = context.var.account
      return reply(context, codes.send(`mobile of ${id}`, freeMobile(await bodyOf(context), id)))
    })
    .post('/mobile/verify', async context => {
      const { id, profile } = context.var.account
      const body = await bodyOf(context)
      const mobile = freeMobile(body, id)
      // The text has to equal the one given to `send`, for user 7 `mobile of 7`. It stands before
      // the change, so that an error thrown here leaves the profile as it was.
      codes.use(`mobile of ${id}`, mobile, body.text('code'))
      profile.change({ mobile, region: '+98' })
      return reply(context)
    })
    .put('/username', async context => {
      const { id, profile } = context.var.account
      profile.change({ username: freeUsername(await bodyOf(context), accounts, id) })
      return reply(context, profile.json)
    })
    .get('/notification', context => {
      const { settings } = context.var.account.profile
      // Compares by identity: once settings have been saved, they count as said, even if their
      // values equal the usual ones.
      const isUnsaid = settings === usualSettings && wishesOf(context).has('lean')
      return reply(context, isUnsaid ? [] : NotificationSettingModel.toJson(settings))
    })
    .put('/notification', async context => {
      const { profile } = context.var.account
      const body = await bodyOf(context)
      const settings = body.as(NotificationSettingModel)
      // Hours may have one digit, minutes need two: '7:05' and '23:59' pass, '24:00' and '7:5'
      // don't.
      if (!/^([01]?\d|2[0-3]):[0-5]\d$/.test(settings.reminder_time)) body.refuse('reminder_time')
      profile.settings = settings
      return reply(context, NotificationSettingModel.toJson(profile.settings))
    })
}
