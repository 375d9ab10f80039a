import { Hono } from 'hono'
import { pageOfItems } from '../answers.ts'
import { Input, queryOf, reply, type SandboxEnv } from '../requests.ts'
import { helpJson } from '../state/helpJson.ts'
import { homeSections } from '../state/homeSections.ts'
import { titles } from '../world/catalogue.ts'
import { matching } from '../world/find.ts'
import { appHelp, boxHelp } from '../world/helpItems.ts'
import { rowSections, rowsOf } from '../world/rows.ts'
import { mediaCall } from './mediaCall.ts'

const sectionsPerPage = 6

export const homeArea = () =>
  new Hono<SandboxEnv>()
    .get('/home/v3', context => {
      const { account, write } = mediaCall(context)
      const wanted = context.req.queries('sections[]')
      const sections = homeSections.filter(({ type }) => !wanted || wanted.includes(type))
      const page = new Input(Object.entries({ page: context.req.query('page'), per_page: sectionsPerPage }))
      const json = ({ type, title, items }: (typeof homeSections)[number]) => ({
        type,
        title: write.text(title),
        items: items(write, account),
      })
      return reply(context, pageOfItems(sections, page, json))
    })
    .get('/home/v3/more', context => {
      const { account, write } = mediaCall(context)
      const query = queryOf(context)
      const section = query.maybeOneOf('section', rowSections)
      const names = [
        query.maybeText('sub_section'),
        query.maybeText('filters[playlist_id]'),
        ...(context.req.queries('filters[categories][]') ?? []),
      ].filter(Boolean)
      const rows = section ? rowsOf(section, account) : [{ name: '', items: titles }]
      const items = rows.filter(({ name }) => !names.length || names.includes(name)).flatMap(row => row.items)
      return reply(context, pageOfItems(matching([...new Set(items)], query.maybeText('search')), query, write.item))
    })
    .get('/home/need-a-hand', context => reply(context, { items: helpJson(appHelp, mediaCall(context).write) }))
    .get('/home/how-leitner-works', context => reply(context, { items: helpJson(boxHelp, mediaCall(context).write) }))
