/*
 * Keeps a paged list of words in step with the app's shared word store. The list asks through
 * `ask`, which turns the current question into a backend call, and hands what it reads to the
 * store. When the store changes, the listed words are compared with it and those that no longer
 * belong are dropped.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { PagedList } from 'shared/blocs/bloc/PagedList.ts'
import type { PageQuery } from 'shared/models/PageAbleContent.ts'
import type { Word } from 'shared/models/Word.ts'
import type { LeitnerWordListPageArguments } from '../models/Arguments/LeitnerWordListPageArguments.ts'
import { locator } from '../utils/locator.ts'

export type WordFilter = Partial<LeitnerWordListPageArguments>

/** Which words a list holds: all of a box, those of one of its categories, or the user's own that a filter selects. */
export type WordQuestion =
  { readonly leitnerId: number; readonly categoryId?: number } | { readonly filter: WordFilter }

/** A list of words. Those that are deleted, or leave the category, leave the list too. */
export class LeitnerWordBloc extends Bloc {
  question: WordQuestion
  readonly words = this.part(
    new PagedList<Word>(page => this.ask(page), { keyOf: ({ id = 0 }) => id, learn: locator().words.learnFrom }),
  )
  private readonly unfollow = locator().words.subscribe(() => this.dropThoseThatLeft())

  constructor(question: WordQuestion) {
    super()
    this.question = question
    void this.words.begin()
  }

  /** Lists other words from now on. */
  choose(question: WordQuestion): void {
    this.question = question
    this.notifyChanged()
    void this.words.begin()
  }

  override dispose(): void {
    // The store would otherwise go on calling a list that is disposed of.
    this.unfollow()
    super.dispose()
  }

  private ask(page: PageQuery) {
    const { question } = this
    if ('leitnerId' in question) {
      return Bloc.mainDataManager.getLeitnerWords(question.leitnerId, page, question.categoryId)
    }
    // `show_word_type_filter` is taken out here so that it is not sent with the query.
    const { show_word_type_filter, is_difficult, is_review_state, ...filter } = question.filter
    const query = { ...filter, is_difficult: asNumber(is_difficult), is_review_state: asNumber(is_review_state) }
    return is_review_state
      ? Bloc.mainDataManager.getReviewStatsWords(page, query)
      : Bloc.mainDataManager.getWords(page, query)
  }

  private dropThoseThatLeft(): void {
    const { items } = this.words
    const left = new Set(items.filter(word => this.hasLeft(word)))
    // Replacing only when a word has left spares the list an update at every other change in the
    // store.
    if (left.size) this.words.replace(items.filter(word => !left.has(word)))
  }

  private hasLeft(word: Word): boolean {
    const now = locator().words.of(word)
    // The same object means that the store knows nothing newer.
    if (now === word) return false
    if (!now) return true
    const { categoryId } = this.question as { readonly categoryId?: number }
    const isIn = ({ categories }: Word) => categories.some(({ id }) => id === categoryId)
    // In category 4, a word that goes from categories 4 and 9 to 9 alone has left. Without a
    // category only deletion removes a word.
    return categoryId !== undefined && isIn(word) && !isIn(now)
  }
}

/**
 * An unset flag stays undefined, while false becomes 0 and true 1.
 */
const asNumber = (flag: boolean | undefined) => (flag === undefined ? undefined : Number(flag))
