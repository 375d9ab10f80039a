import type { Context } from 'hono'
import { queryOf } from '../requests.ts'
import { wishesOf } from '../wishes.ts'

/** A "yes" in the envelope of every answer. */
export const reply = (context: Context, data: unknown = null) => context.json({ status: true, message: null, data })

/** A "no" whose data the app reads, such as the box that holds a word already. */
export const decline = (context: Context, data: unknown) => context.json({ status: false, message: null, data })

/**
 * One page of a list, as "page" and "per_page" of the query ask for it. Past the end there is an empty page. Whoever
 * wishes for `pages=3` gets no longer ones, and with `empty` there is nothing in any list.
 */
export function replyPage<T>(
  context: Context,
  all: readonly T[],
  write: (item: T) => unknown = item => item,
  usualLength = 20,
) {
  const query = queryOf(context)
  const wishes = wishesOf(context)
  const items = wishes.has('empty') ? [] : all
  const page = Math.max(1, query.maybeInt('page') ?? 1)
  const longest = Number(wishes.get('pages')) || 100
  const perPage = Math.min(longest, Math.max(1, query.maybeInt('per_page') ?? usualLength))
  const lastPage = Math.max(1, Math.ceil(items.length / perPage))
  const link = (number: number) => (number >= 1 && number <= lastPage ? `?page=${number}` : null)
  return reply(context, {
    result: items.slice((page - 1) * perPage, page * perPage).map(write),
    links: { first: link(1), last: link(lastPage), prev: link(page - 1), next: link(page + 1) },
    meta: { current_page: page, last_page: lastPage, per_page: perPage, total: items.length },
  })
}
