/*
 * Searches one list of findable things by name and serves the sections of the search box. Every
 * entry brings its own function for writing itself, so results of different kinds can share a
 * page.
 */
import { Hono } from 'hono'
import { findable } from '../answers/findable.ts'
import { mediaJson } from '../answers/MediaJson.ts'
import { reply, replyPage } from '../answers/reply.ts'
import { searchRoot } from '../answers/videoSections.ts'
import { queryOf, type SandboxEnv } from '../requests.ts'
import { matching } from '../world/find.ts'

export const searchArea = () =>
  new Hono<SandboxEnv>()
    .get('/search/', context => {
      const write = mediaJson(context)
      const found = matching(findable, queryOf(context).maybeText('search_key'))
      // The titles follow the spread to override those of the entry; `original_title` is the
      // English one in any language.
      return replyPage(context, found, ({ title, json }) => ({
        ...json(write),
        title: write.text(title),
        original_title: title.en,
      }))
    })
    .get('/search/box', context => reply(context, { sections: searchRoot(mediaJson(context)) }))
