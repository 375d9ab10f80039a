import type { MiddlewareHandler } from 'hono'
import { isAbsent, isJson, type Json } from 'shared/models/fields.ts'
import { wishesOf } from './wishes.ts'

/** Fields by their names, or also by what they lie in: "leitners.type" is the type of each thing in "leitners". */
type Fields = readonly string[]

const names = (fields: Fields, within: string, key: string) =>
  fields.includes(key) || fields.includes(`${within}.${key}`)

/** What has to be there also when it is empty. */
const needed: Fields = ['translations', 'choices']

/** Sections that show without items. */
const needNoItems: readonly unknown[] = ['review_time', 'daily_check_in']

const learned = ['learning_level', 'knowledge_status', 'is_difficult']
const personal = ['username', 'email', 'mobile', 'region', 'fullname', 'gender', 'birthdate', 'level', 'goal']

/** Changes whose answer is a yes and no more. */
const silent =
  /^PUT |^POST .*\/(comments\/|leitners|categories|playlists\/|words|add-to-linked-leitner|clone-leitner|sync-categories)$/

/**
 * What the answers of an address leave out although it is there: whoever asks knows it, hears of it at another one, or can
 * do without.
 */
const leftOut: readonly (readonly [address: RegExp, fields: Fields])[] = [
  [/leitner-box\/root/, ['leitners.type', 'leitners.image', 'leitners.words_count', 'knowledge_box']],
  [/leitner-box\/leitners(\/\d+)?$/, ['type', 'image', 'knowledge_box', 'difficult_words_count']],
  [/leitner-box\/leitners\/$/, ['knowledge_box', 'categories_count']],
  [/leitners\/linked/, ['knowledge_box']],
  [/leitners\/\d+\/categories/, ['leitner_id', 'words_count']],
  [/leitners\/\d+\/words$/, ['leitner_id', 'categories']],
  [/leitners\/\d+\/words\/\d+/, ['leitner_id', ...learned]],
  [/exam\/start/, ['word.translation']],
  [/exam\/submit/, ['answer']],
  [/review-stats$/, ['leitners_count']],
  [/review-stats\/leitners/, ['in_review_count']],
  [/shared-by/, ['updated_at', 'shared_by', 'word_count']],
  [/stage-tracker/, ['total_chests', 'pending_activation_friends_count']],
  [/reward-chests$/, ['chest', 'friends', 'friends_count', 'total']],
  [/reward-stats/, ['total_amount']],
  [/scoring\/friends/, ['media_score', 'progress']],
  [/search\/$/, ['original_title']],
  [/profile\/avatar/, [...personal, 'is_complete', 'is_set_password', 'bank_info', 'language']],
  [/seasons\/\d+\/episodes/, ['series_id', 'series_title', 'season_id', 'series_season_id']],
  [/playlists\/\d+\/videos/, ['channel_id', 'channel_name', 'playlist_id']],
  [/channels\/\d+\/videos/, ['channel_id', 'channel_name']],
  [/comments\/\w+\/\d+$/, ['is_published', 'replies_count']],
]

const isEmpty = (value: unknown) =>
  isAbsent(value) || value === '' || (typeof value === 'object' && !Object.keys(value).length)

/** With `lean`, a "yes" holds as little as the app has to cope with. */
export const lean: MiddlewareHandler = async (context, next) => {
  await next()
  if (!wishesOf(context).has('lean')) return
  const answer = await context.res.json()
  const { method, path } = context.req
  const missing = silent.test(`${method} ${path}`)
    ? ['data']
    : leftOut.flatMap(([address, fields]) => (address.test(path) ? fields : []))

  const spare = (value: unknown, within = ''): unknown => {
    if (Array.isArray(value)) return value.filter(isFilled).map(item => spare(item, within))
    if (!isJson(value)) return value
    const held = Object.entries(value).flatMap(([key, part]) => {
      const left = names(missing, within, key) ? undefined : spare(part, key)
      return isEmpty(left) && !names(needed, within, key) ? [] : [[key, left]]
    })
    return Object.fromEntries(held)
  }
  // Where there is nothing to say, an empty list says it.
  context.res = Response.json(answer.status === true ? { data: [], ...(spare(answer) as Json) } : answer, context.res)
}

/** Sections and rows without anything in them are not sent. */
const isFilled = (item: unknown) =>
  !isJson(item) || !('items' in item) || !isEmpty(item.items) || needNoItems.includes((item as Json).type)
