import { Hono } from 'hono'
import type { Accounts } from '../accounts.ts'
import { reply, type SandboxEnv } from '../requests.ts'
import { channels, films, videosOf } from '../world/catalogue.ts'
import { mediaCall } from './mediaCall.ts'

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

/** What the guided tutorials show. */
export const chatGuideArea = () =>
  new Hono<SandboxEnv>().get('/chat-guide', context => {
    const { write } = mediaCall(context)
    const [reader] = channels
    const [video, boxVideo] = reader ? videosOf(reader) : []
    return reply(context, {
      movies: films.slice(0, 4).map(film => write.film(film)),
      tutorial_video: video && write.video(video),
      tutorial_leitner_video: boxVideo && write.video(boxVideo),
    })
  })
