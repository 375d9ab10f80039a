/*
 * Answers what the player asks: what comes next, what was played, which words are heard and what a
 * word means. Calls about a title name it by type and id, in the query or in the body, and titleIn
 * finds it. Both ways of reporting a play end in `watching.play`, and the recently played list is
 * read from the same `watching` state. Phrases and words come from the title's recording, their
 * colors from the account's learning.
 */
import { Hono } from 'hono'
import { mediaJson } from '../answers/MediaJson.ts'
import { reply, replyPage } from '../answers/reply.ts'
import { notFound } from '../Refusal.ts'
import { bodyOf, queryOf, type SandboxEnv } from '../requests.ts'
import { HeardWords } from '../state/HeardWords.ts'
import { episodesOf, films, type Title } from '../world/catalogue.ts'
import { explain, translate } from '../world/dictionary.ts'
import type { Heard } from '../world/recordings.ts'
import { titleIn } from './titleIn.ts'

/** Films that can't simply be played come last: most others are to end in something that can. */
const hindered = films.filter(({ access }) => access === 'announced' || access === 'withheld')
/**
 * Built once, when the module loads. Both halves keep the order of the catalogue, and no film is
 * lost: if A is announced and B and C are neither announced nor withheld, A, B, C becomes B, C, A.
 */
const queuedFilms = [...films.filter(film => !hindered.includes(film)), ...hindered]

/** The player goes on with the rest of the series or playlist, or with another film. */
function queueOf(title: Title): readonly Title[] {
  // The same list for each movie, with the requested film at its usual place and not at the front.
  // Episodes get their whole series, and a video outside a playlist is a queue of one.
  if (title.kind === 'movie') return queuedFilms
  return title.kind === 'episode' ? episodesOf(title.season.series) : (title.playlist?.videos ?? [title])
}

/**
 * Used for phrases and single words alike, so a word's form also goes out as `phrase`.
 */
const heardJson = ({ form, entry, second }: Heard) => ({
  phrase: form,
  lemma: entry.word,
  type: entry.type,
  meaning: entry.meaning,
  meaning_fa: entry.translations.join('، '),
  occurred_at: second,
})

/** In lists of what was played an episode goes by its series. */
const playedType = ({ kind }: Title) => (kind === 'episode' ? 'series' : kind)

export const playerArea = () =>
  new Hono<SandboxEnv>()
    .post('/player-box/watch', async context => {
      const body = await bodyOf(context)
      // Only this call passes on a position; the one to recently-played reports the title alone.
      context.var.account.watching.play(titleIn(body), body.int('last_time'))
      return reply(context)
    })
    .get('/player-box/knowledge-per-leitner', context => {
      const heard = new HeardWords(context.var.account.learning)
      return reply(context, { colors: heard.colorsIn(titleIn(queryOf(context))) })
    })
    .get('/player-box/playlist', context => {
      const write = mediaJson(context)
      const items = queueOf(titleIn(queryOf(context))).map(title => {
        const json = write.title(title)
        // Without a "url" an entry can't play; one that is withheld only lacks the address of its stream.
        const url = title.kind === 'movie' && title.access === 'announced' ? null : (json.transcode_url ?? '')
        // `type` and `url` stand after the spread because they have to win over fields of the same
        // name in `json`. An episode thus leaves as 'series'.
        return { ...json, type: playedType(title), url }
      })
      return reply(context, { items })
    })
    .post('/recently-played/', async context => {
      context.var.account.watching.play(titleIn(await bodyOf(context)))
      return reply(context)
    })
    .get('/recently-played/', context => {
      const { account } = context.var
      const write = mediaJson(context)
      // Here too `type` follows the spread to override it. Only the first genre is sent, and a
      // title without genres gets undefined.
      const json = ({ title, at }: (typeof account.watching.history)[number]) => ({
        ...write.title(title),
        type: playedType(title),
        genre: title.genres.map(write.genre)[0],
        updated_at: new Date(at).toISOString(),
      })
      return replyPage(context, account.watching.history, json)
    })
    .get('/subtitle/phrases', context => {
      const { phrases } = titleIn(queryOf(context)).recording
      return reply(context, { items: [...phrases.values()].map(heardJson) })
    })
    .get('/subtitle/words-world', context => {
      const { phrases, words } = titleIn(queryOf(context)).recording
      // Only the first ones are shown before the film begins.
      const hardestFirst = [...words.values()].sort((a, b) => b.entry.level.localeCompare(a.entry.level))
      return reply(context, { phrases: [...phrases.values()].map(heardJson), words: hardestFirst.map(heardJson) })
    })
    .get('/subtitle/words', context => reply(context, { items: new HeardWords(context.var.account.learning).colors }))
    .post('/translate/', context => {
      // Word and language are taken from the query, although this is a POST.
      const query = queryOf(context)
      const language = query.oneOf('language', ['farsi', 'english'])
      const entry = explain(query.text('word'))
      // A word that the dictionary can't explain ends as not found, before anything is translated.
      if (!entry) throw notFound()
      return reply(context, translate(entry, language))
    })
