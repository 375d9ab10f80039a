import { Hono } from 'hono'
import { mediaJson } from '../answers/MediaJson.ts'
import { reply, replyPage } from '../answers/reply.ts'
import { searchRoot } from '../answers/videoSections.ts'
import { queryOf, type SandboxEnv } from '../requests.ts'
import { channels, series, titles } from '../world/catalogue.ts'
import { matching } from '../world/find.ts'

export const searchArea = () =>
  new Hono<SandboxEnv>()
    .get('/search/', context => {
      const query = queryOf(context)
      const found = matching([...series, ...channels, ...titles], query.maybeText('search_key'))
      return replyPage(context, found, mediaJson(context).item)
    })
    .get('/search/box', context => reply(context, { sections: searchRoot(mediaJson(context)) }))
