import type { Language } from 'shared/utils/texts.ts'
import { inLanguage, type Texts } from './world/texts.ts'

/** Ends a request with an error status. Users read the message; `field` names the value that is wrong. */
export class Refusal extends Error {
  readonly httpStatus: 400 | 401 | 403 | 404 | 416 | 422 | 500
  private readonly text: Texts | string
  private readonly field: string | undefined

  constructor(httpStatus: Refusal['httpStatus'], text: Texts | string, field?: string) {
    super(inLanguage(text, 'en'))
    this.httpStatus = httpStatus
    this.text = text
    this.field = field
  }

  envelope(language: Language) {
    const message = inLanguage(this.text, language)
    return { status: false, message, data: null, errors: this.field ? { [this.field]: [message] } : undefined }
  }
}

/** For ids that name nothing, or something of another user. */
export const notFound = () => new Refusal(404, { en: 'There is nothing like that here', fa: 'چنین چیزی پیدا نشد' })

export function byId<T extends { readonly id: unknown }>(items: readonly T[], id: T['id']): T {
  const found = items.find(item => item.id === id)
  if (!found) throw notFound()
  return found
}
