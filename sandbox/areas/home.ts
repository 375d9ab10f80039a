/*
 * Answers for the home screen: its sections, the longer lists behind them, and the films and help
 * of the guides. Handlers choose from the catalogue, and a writer made from the context turns the
 * choice into JSON. Some wishes damage or empty these answers on purpose, to show how the app
 * copes.
 */
import { Hono } from 'hono'
import { helpJson } from '../answers/helpJson.ts'
import { rowSections, rowsOf, suits } from '../answers/homeRows.ts'
import { homeSections } from '../answers/homeSections.ts'
import { mediaJson } from '../answers/MediaJson.ts'
import { reply, replyPage } from '../answers/reply.ts'
import { queryOf, type SandboxEnv } from '../requests.ts'
import { wishesOf } from '../wishes.ts'
import { films, titles, videos } from '../world/catalogue.ts'
import { matching } from '../world/find.ts'
import { appHelp, boxHelp } from '../world/helpItems.ts'

/**
 * Takes the place of the usual 20 in `replyPage`; a `per_page` in the query still goes first.
 */
const sectionsPerPage = 6

export const homeArea = () =>
  new Hono<SandboxEnv>()
    .get('/home/v3', context => {
      const { account } = context.var
      const write = mediaJson(context)
      // Undefined if the query names no sections, and then all are given. Their order is that of
      // `homeSections`, whatever the query says.
      const wanted = context.req.queries('sections[]')
      const sections = homeSections.filter(({ type }) => !wanted || wanted.includes(type))
      // `damage=genres` shows what a section costs that can't be read.
      const damaged = wishesOf(context).get('damage')
      // `replyPage` cuts out the page before it writes, so only the sections on that page gather
      // their items.
      const json = ({ type, title, items }: (typeof homeSections)[number]) => ({
        type,
        title: write.text(title),
        items: type === damaged ? 'damaged' : items(write, account),
      })
      return replyPage(context, sections, json, sectionsPerPage)
    })
    .get('/home/v3/more', context => {
      const { account } = context.var
      const write = mediaJson(context)
      const query = queryOf(context)
      const section = query.maybeOneOf('section', rowSections)
      // Names of rows from three parameters, without empty ones. They are alternatives: a row that
      // matches one of them is taken.
      const names = [
        query.maybeText('sub_section'),
        query.maybeText('filters[playlist_id]'),
        ...(context.req.queries('filters[categories][]') ?? []),
      ].filter(Boolean)
      // Without a section, all titles form a single row with an empty name. Names in the query
      // then match nothing, since empty ones were dropped above.
      const rows = section ? rowsOf(section, account) : [{ name: '', items: titles }]
      const items = rows.filter(({ name }) => !names.length || names.includes(name)).flatMap(row => row.items)
      // A title may stand in several of the chosen rows; the set keeps its first place only.
      return replyPage(context, matching([...new Set(items)], query.maybeText('search')), write.item)
    })
    // What the guided tutorials show. With `empty` they have no films, with `damage=teacher` no teacher, and with
    // `damage=captions` also a film without words to tap.
    .get('/basic/chat-guide', context => {
      const write = mediaJson(context)
      const wishes = wishesOf(context)
      const teacher = wishes.get('damage') === 'teacher' ? [] : videos.slice(0, 2)
      // With an empty list both are undefined, and the JSON has neither field.
      const [tutorial_video, tutorial_leitner_video] = teacher.map(video => write.video(video))
      const open = films.filter(({ access }) => access === 'open')
      // Up to three open films with captions that suit the account, and on request every open one
      // without captions behind them.
      const guide = [
        ...open.filter(film => film.captions.length && suits(film, context.var.account)).slice(0, 3),
        ...(wishes.get('damage') === 'captions' ? open.filter(({ captions }) => !captions.length) : []),
      ]
      const movies = wishes.has('empty') ? [] : guide.map(film => write.film(film))
      return reply(context, { movies, tutorial_video, tutorial_leitner_video })
    })
    .get('/home/need-a-hand', context => reply(context, { items: helpJson(appHelp, mediaJson(context)) }))
    .get('/home/how-leitner-works', context => reply(context, { items: helpJson(boxHelp, mediaJson(context)) }))
