/*
 * Answers `/boot` with version numbers and settings for signed-in users and strangers alike; the
 * wish `vpn` makes the call seem to come from outside.
 */
import { Hono } from 'hono'
import type { Accounts } from '../accounts.ts'
import { reply } from '../answers/reply.ts'
import type { SandboxEnv } from '../requests.ts'
import { wishesOf } from '../wishes.ts'

export const basicArea = (accounts: Accounts) =>
  new Hono<SandboxEnv>().get('/boot', context => {
    // This area is mounted ahead of the token check, so there may be no account, and `language` is
    // then left out of the JSON.
    const account = accounts.maybeOfToken(context.req.header('Authorization'))
    const isInternal = !wishesOf(context).has('vpn')
    if (isInternal) account?.watching.lookAgain()
    return reply(context, {
      force_update: false,
      version: '1.0.0',
      build_number: 1,
      minimum_build_number_to_force_update: 1,
      // The films last little more than a minute.
      media_watch_interval: 10,
      is_internal_ip: isInternal,
      enable_affiliate: true,
      language: account?.profile.user.language,
    })
  })
