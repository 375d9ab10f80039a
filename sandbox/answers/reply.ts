import type { Context } from 'hono'
import { queryOf } from '../requests.ts'

/** A "yes" in the envelope of every answer. */
export const reply = (context: Context, data: unknown = null) => context.json({ status: true, message: null, data })

/** A "no" whose data the app reads, such as the box that holds a word already. */
export const decline = (context: Context, data: unknown) => context.json({ status: false, message: null, data })

/** One page of a list, as "page" and "per_page" of the query ask for it. Past the end there is an empty page. */
export function replyPage<T>(
  context: Context,
  items: readonly T[],
  write: (item: T) => unknown = item => item,
  usualLength = 20,
) {
  const query = queryOf(context)
  const page = Math.max(1, query.maybeInt('page') ?? 1)
  const perPage = Math.min(100, Math.max(1, query.maybeInt('per_page') ?? usualLength))
  const lastPage = Math.max(1, Math.ceil(items.length / perPage))
  const link = (number: number) => (number >= 1 && number <= lastPage ? `?page=${number}` : null)
  return reply(context, {
    result: items.slice((page - 1) * perPage, page * perPage).map(write),
    links: { first: link(1), last: link(lastPage), prev: link(page - 1), next: link(page + 1) },
    meta: { current_page: page, last_page: lastPage, per_page: perPage, total: items.length },
  })
}
