import { Hono } from 'hono'
import type { Accounts } from '../accounts.ts'
import { reply } from '../answers/reply.ts'
import type { SandboxEnv } from '../requests.ts'

export const basicArea = (accounts: Accounts) =>
  new Hono<SandboxEnv>().get('/boot', context => {
    const account = accounts.maybeOfToken(context.req.header('Authorization'))
    return reply(context, {
      force_update: false,
      version: '1.0.0',
      build_number: 1,
      minimum_build_number_to_force_update: 1,
      media_watch_interval: 60,
      is_internal_ip: true,
      enable_affiliate: true,
      language: account?.profile.user.language,
    })
  })
