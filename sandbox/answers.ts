import type { Language } from 'shared/utils/texts.ts'
import type { Input } from './requests.ts'

/** A text of the world in both languages of the app. */
export type Texts = Readonly<Record<Language, string>>

/** What the local backend answers, in the envelope of every answer. */
export const accepted = (data: unknown = null, message: string | null = null) => ({ status: true, message, data })

/** A "no" whose data the app reads, such as the box that holds a word already. */
export const declined = (data: unknown, message: string | null = null) => ({ status: false, message, data })

/** One page of a list, as "page" and "per_page" of the query ask for it. Past the end there is an empty page. */
export function pageOfItems<T>(
  items: readonly T[],
  query: Input,
  write: (item: T) => unknown = item => item,
  usualLength = 20,
) {
  const page = Math.max(1, query.maybeInt('page') ?? 1)
  const perPage = Math.min(100, Math.max(1, query.maybeInt('per_page') ?? usualLength))
  const lastPage = Math.max(1, Math.ceil(items.length / perPage))
  const link = (number: number) => (number >= 1 && number <= lastPage ? `?page=${number}` : null)
  return {
    result: items.slice((page - 1) * perPage, page * perPage).map(write),
    links: { first: link(1), last: link(lastPage), prev: link(page - 1), next: link(page + 1) },
    meta: { current_page: page, last_page: lastPage, per_page: perPage, total: items.length },
  }
}

/** Ends a request with an error status. Users read the message; `field` names the value that is wrong. */
export class Refusal extends Error {
  readonly httpStatus: 400 | 401 | 404 | 416 | 422 | 500
  private readonly text: Texts | string
  private readonly field: string | undefined

  constructor(httpStatus: Refusal['httpStatus'], text: Texts | string, field?: string) {
    super(typeof text === 'string' ? text : text.en)
    this.httpStatus = httpStatus
    this.text = text
    this.field = field
  }

  envelope(language: Language) {
    const message = typeof this.text === 'string' ? this.text : this.text[language]
    return { status: false, message, data: null, errors: this.field ? { [this.field]: [message] } : undefined }
  }
}

/** For ids that name nothing, or something of another user. */
export const notFound = () => new Refusal(404, { en: 'There is nothing like that here', fa: 'چنین چیزی پیدا نشد' })
