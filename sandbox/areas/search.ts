import { Hono } from 'hono'
import { pageOfItems } from '../answers.ts'
import { queryOf, reply, type SandboxEnv } from '../requests.ts'
import { searchRoot } from '../state/boxSections.ts'
import { channels, series, titles } from '../world/catalogue.ts'
import { matching } from '../world/find.ts'
import { mediaCall } from './mediaCall.ts'

export const searchArea = () =>
  new Hono<SandboxEnv>()
    .get('/search/', context => {
      const query = queryOf(context)
      const found = matching([...series, ...channels, ...titles], query.maybeText('search_key'))
      return reply(context, pageOfItems(found, query, mediaCall(context).write.item))
    })
    .get('/search/box', context => reply(context, { sections: searchRoot(mediaCall(context).write) }))
