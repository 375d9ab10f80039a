/*
 * Talks to the server about word boxes: it reads and changes them, their categories and words, and
 * reads the learning progress. Each method makes one request from a relative address, a model for
 * the answer and, where needed, options. Many calls also pass `known`, the facts that the
 * arguments settle beforehand, such as the box id in the address or a name just sent; `named` and
 * `selected` build the larger ones. No state is kept here between calls.
 */
import { DailyCheckInItem } from '../../models/DailyCheckInItem.ts'
import { ReviewStateStats } from '../../models/Exam.ts'
import { isAbsent } from '../../models/fields.ts'
import { IncomeShareData } from '../../models/IncomeShareData.ts'
import { ConnectedLeitnersResponse, Leitner, LeitnerCover, Rate } from '../../models/Leitner.ts'
import { LeitnerCategory } from '../../models/LeitnerCategory.ts'
import { SelectedLeitnerColors } from '../../models/LeitnerColor.ts'
import { type PageQuery, pageOf } from '../../models/PageAbleContent.ts'
import { listOf, nothing } from '../../models/ResponseEntity.ts'
import { WordCheckResponse } from '../../models/Translate.ts'
import { Vocab } from '../../models/Vocab.ts'
import { AddWordAnswer, Word } from '../../models/Word.ts'
import type { CallOptions } from '../ApiClientProvider.ts'
import { path, type Query } from '../address.ts'
import { area } from '../area.ts'

/** Choices that a form offers: whoever types there is not interrupted for them. */
const quiet = { waits: false }
/** What can be sent twice without harm. */
const repeatable = { repeatable: true }

/** What a new name and perhaps a new cover make of a box of the user's own, or of one of its categories. */
const named = (name?: string, image_url?: string) => ({
  type: 'user',
  name,
  image: image_url ? [{ url: image_url }] : undefined,
})

/** All words of a list are what it was asked for. */
const selected = ({ leitner_id, is_difficult, status, learning_level }: Query) => ({
  leitner_id,
  is_difficult: isAbsent(is_difficult) ? undefined : Boolean(is_difficult),
  knowledge_status: status,
  learning_level,
})

/** Word boxes, their categories and words, what is learned of them, and boxes that others share. */
export const LeitnerClient = area('v1/leitner-box/', ({ get, post, put, delete: remove }) => ({
  // The type goes out in the query and is also known of the listed boxes; the ordering matters to
  // the query alone.
  getLeitners: (page: PageQuery, filter: { readonly type: string; readonly ordering?: string }) =>
    get('leitners/', pageOf(Leitner), { query: { ...filter, ...page }, known: { type: filter.type } }),
  getLeitner: (leitnerId: number) => get(path`leitners/${leitnerId}`, Leitner, { known: { id: leitnerId } }),
  // `known` holds no id here, since the new box gets one only with the answer. The call is not
  // marked repeatable, unlike the resets and ratings below.
  createLeitner: (name: string, image_url?: string) =>
    post('leitners', Leitner, { name, image_url }, { known: named(name, image_url) }),
  // An empty cover address still goes out in the body, but `named` makes no image of it: (5,
  // 'Verbs', '') sends `image_url` as the empty text, while `known` has id 5, name 'Verbs' and an
  // undefined image.
  updateLeitner: (leitnerId: number, name?: string, image_url?: string) =>
    put(
      path`leitners/${leitnerId}`,
      Leitner,
      { name, image_url },
      { known: { id: leitnerId, ...named(name, image_url) } },
    ),
  deleteLeitner: (leitnerId: number) => remove(path`leitners/${leitnerId}`, nothing),
  // A second reset finds the box already reset, which is why this may be repeated.
  resetLeitner: (leitnerId: number) => post(path`leitners/${leitnerId}/reset`, nothing, undefined, repeatable),
  // Sends the rating itself, not a change to it, so a repeated call states the same thing. Its
  // range is not checked here.
  rateLeitner: (leitnerId: number, rating: number) =>
    post(path`leitners/${leitnerId}/rate`, Rate, { rating }, repeatable),
  /** The box of a "movie", "series" or "channel": its tapped words go there. */
  getLinkedLeitner: (type: string, id: number) => get('leitners/linked', Leitner, { query: { type, id } }),
  getUsedLeitnerColors: () => get('leitners/used-colors', SelectedLeitnerColors),
  // The covers are the list in the `items` field of the answer.
  getLeitnerDefaultCovers: () => get('leitners/default-covers', listOf(LeitnerCover, 'items'), quiet),
  /** The player marks the box's words in this colour, an ARGB number in a text. */
  addLeitnerToPlayer: (leitnerId: number, color: string) =>
    post(path`leitners/${leitnerId}/add-to-player`, nothing, { color }, repeatable),
  // The counterpart of `addLeitnerToPlayer`; the box alone is enough, so no colour is sent.
  removeLeitnerFromPlayer: (leitnerId: number) =>
    post(path`leitners/${leitnerId}/remove-from-player`, nothing, undefined, repeatable),

  // All these categories belong to the one box, so its id is known; their own ids come from the
  // answer.
  getLeitnerCategories: (leitnerId: number, page: PageQuery) =>
    get(path`leitners/${leitnerId}/categories`, pageOf(LeitnerCategory), {
      query: { ...page },
      known: { leitner_id: leitnerId },
    }),
  getLeitnerCategory: (leitnerId: number, categoryId: number) =>
    get(path`leitners/${leitnerId}/categories/${categoryId}`, LeitnerCategory, {
      known: { id: categoryId, leitner_id: leitnerId },
    }),
  // The box id is known beforehand, the category's id is not. The rest of `known` comes from
  // `named`, as for a new box.
  createLeitnerCategory: (leitnerId: number, name?: string, image_url?: string) =>
    post(
      path`leitners/${leitnerId}/categories`,
      LeitnerCategory,
      { name, image_url },
      { known: { leitner_id: leitnerId, ...named(name, image_url) } },
    ),
  // Both ids come from the address. `named` adds only `type`, `name` and `image`, so it can't
  // overwrite them.
  updateLeitnerCategory: (leitnerId: number, categoryId: number, name?: string, image_url?: string) =>
    put(
      path`leitners/${leitnerId}/categories/${categoryId}`,
      LeitnerCategory,
      { name, image_url },
      { known: { id: categoryId, leitner_id: leitnerId, ...named(name, image_url) } },
    ),
  deleteLeitnerCategory: (leitnerId: number, categoryId: number) =>
    remove(path`leitners/${leitnerId}/categories/${categoryId}`, nothing),
  resetLeitnerCategory: (leitnerId: number, categoryId: number) =>
    post(path`leitners/${leitnerId}/categories/${categoryId}/reset`, nothing, undefined, repeatable),
  getCategoryDefaultCovers: () => get('categories/default-covers', listOf(LeitnerCover, 'items'), quiet),

  // The filter goes into the query as it is, and `selected` renames part of it to the fields of a
  // word. With { leitner_id: 5, status: 'new' } the query asks for `status`, while `known` holds
  // `leitner_id` 5 and `knowledge_status` 'new'. Without a filter, nothing about the words is
  // settled beforehand.
  getWords: (page: PageQuery, filter: Query = {}) =>
    get('words', pageOf(Word), { query: { ...filter, ...page }, known: selected(filter) }),
  // Takes the same filter as `getWords` and derives `known` in the same way; only the address
  // differs. A new filter key that says something about the words belongs in `selected`, which
  // serves both.
  getReviewStatsWords: (page: PageQuery, filter: Query = {}) =>
    get('review-stats/words', pageOf(Word), {
      query: { ...filter, ...page },
      known: selected(filter),
    }),
  // The category narrows the query but is not put into `known`; only the box id is.
  getLeitnerWords: (leitnerId: number, page: PageQuery, category_id?: number) =>
    get(path`leitners/${leitnerId}/words`, pageOf(Word), {
      query: { category_id, ...page },
      known: { leitner_id: leitnerId },
    }),
  // `options` is spread first, so `known` is kept whatever the caller passes. Leaving `options`
  // out is fine, because spreading undefined adds nothing.
  getLeitnerWord: (
    leitnerId: number,
    wordId: number,
    options?: Pick<CallOptions, 'waits' | 'repeatable' | 'endsSession'>,
  ) =>
    get(path`leitners/${leitnerId}/words/${wordId}`, Word, {
      ...options,
      known: { id: wordId, leitner_id: leitnerId },
    }),
  // Sends the word as plain fields to the same address as `addLeitnerWordForm`. Only the box is
  // known, as the word's id is not among the arguments.
  addLeitnerWord: (leitnerId: number, word: string, translation?: string) =>
    post(path`leitners/${leitnerId}/words`, AddWordAnswer, { word, translation }, { known: { leitner_id: leitnerId } }),
  /** The same with what the form of a new word holds, also a picture. */
  addLeitnerWordForm: (leitnerId: number, form: FormData) =>
    post(path`leitners/${leitnerId}/words`, AddWordAnswer, form, { known: { leitner_id: leitnerId } }),
  /** Puts a tapped word into the box of the played media. With a false status the answer is the box that holds it. */
  addWordToLinkedLeitner: (word: string, translation: string, id: number, type: string) =>
    post('words/add-to-linked-leitner', Leitner, { word, translation, id, type }),
  // The caller names no box, so nothing is known beforehand; the `Leitner` in the answer tells
  // which one it is.
  addWordToDefaultLeitner: (word: string, translation?: string) =>
    post('words/add-to-default-leitner', Leitner, { word, translation }),
  resetLeitnerWord: (leitnerId: number, wordId: number) =>
    post(path`leitners/${leitnerId}/words/${wordId}/reset`, nothing, undefined, repeatable),
  deleteLeitnerWord: (leitnerId: number, wordId: number) =>
    remove(path`leitners/${leitnerId}/words/${wordId}`, nothing),
  // Sends the full list of category ids and also turns it into `known` objects: [3, 7] becomes [{
  // id: 3 }, { id: 7 }], and an empty list stays empty. Since the list states the wanted result
  // instead of a change to it, sending it twice does no harm.
  syncWordCategories: (leitnerId: number, wordId: number, body: { readonly categories: readonly number[] }) =>
    post(path`leitners/${leitnerId}/words/${wordId}/sync-categories`, Word, body, {
      ...repeatable,
      known: { id: wordId, leitner_id: leitnerId, categories: body.categories.map(id => ({ id })) },
    }),
  checkWord: (word: string) => post('check-word', WordCheckResponse, { word }, repeatable),
  // Only the word id is required, so difficulty and status can be set separately or together. Both
  // are sent as values, not flipped, which lets the call be repeated.
  addKnowledgeBox: (body: { readonly word_id: number; readonly is_difficult?: boolean; readonly status?: string }) =>
    post('knowledge-box', nothing, body, repeatable),
  // A box id of 0 counts as no box in `known`, though the query still carries it: with 0 the query
  // has `leitner_id` 0 and `known` has undefined, while 5 appears in both.
  getMediaWords: (type: string, id: number, leitner_id?: number) =>
    get('media/words', listOf(Word, 'items'), {
      query: { type, id, leitner_id },
      known: { leitner_id: leitner_id || undefined },
    }),

  getReviewStats: () => get('review-stats', ReviewStateStats),
  // `level` selects which boxes are listed, whereas `getReviewStats` takes no arguments.
  getReviewStatsLeitners: (level: number, page: PageQuery) =>
    get('review-stats/leitners', pageOf(Leitner), { query: { level, ...page } }),
  getTotalLeitners: (page: PageQuery) => get('total-leitners', pageOf(Leitner), { query: { ...page } }),
  getTotalKnowledgeMap: () => get('total-knowledge-map', Vocab),
  getRecentlyLeitners: () => get('recently-leitners', listOf(Leitner, 'items')),
  getConnectedLeitners: () => get('connected-leitners', ConnectedLeitnersResponse),
  /** Of a "daily", "weekly" or "monthly" calendar. */
  getDailyCheckIns: (type: string) => get('daily-check-ins', listOf(DailyCheckInItem, 'data'), { query: { type } }),

  getSharedLeitner: (leitnerId: number, sharedBy: string) =>
    get(path`shared-leitner/${leitnerId}/shared-by/${sharedBy}`, IncomeShareData, { endsSession: false }),
  acceptSharedLeitner: (leitnerId: number, sharedBy: string) =>
    post(path`shared-leitner/accept/${leitnerId}/shared-by/${sharedBy}`, nothing, undefined, {
      repeatable: true,
      outlivesPage: true,
    }),
  // `leitnerId` is the shared box, not the copy, so it must not go into `known`. Only the new name
  // does; `named` gets no cover here and leaves the image undefined.
  cloneSharedLeitner: (leitnerId: number, name: string) =>
    post(path`shared-leitner/${leitnerId}/clone-leitner`, Leitner, { name }, { known: named(name) }),
}))
