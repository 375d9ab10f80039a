import { Translate } from '../../models/Translate.ts'
import { area } from '../area.ts'

export const TranslateClient = area('v1/translate/', ({ post }) => ({
  /** `context` is the line that the word stands in, or the empty text. */
  translateWord: (language: string, word: string, context: string) =>
    post('', Translate, undefined, { query: { language, word, context }, repeatable: true }),
}))
