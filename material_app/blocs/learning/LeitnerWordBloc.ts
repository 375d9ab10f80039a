/*
 * Keeps a paged list of words in step with the shared `words` of the locator. The current
 * `question` decides both which call `ask` makes for a page and, through `stillHeld` and
 * `selects`, what becomes of a held word once it changes. A new question replaces the old one in
 * the same list, which then begins again.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { PageQuery } from 'shared/models/PageAbleContent.ts'
import type { Word } from 'shared/models/Word.ts'
import type { LeitnerWordListPageArguments } from '../../models/Arguments/LeitnerWordListPageArguments.ts'
import { locator } from '../../start/locator.ts'
import { UserRecordList } from '../lists/UserRecordList.ts'

export type WordFilter = Partial<LeitnerWordListPageArguments>

/** Which words a list holds: all of a box, those of one of its categories, or the user's own that a filter selects. */
export type WordQuestion =
  { readonly leitnerId: number; readonly categoryId?: number } | { readonly filter: WordFilter }

/** A list of words. Those that are deleted, or leave the category, leave the list too. */
export class LeitnerWordBloc extends Bloc {
  /**
   * Read anew for each page and each check, so it must be set before `words.begin()` runs.
   */
  question: WordQuestion
  readonly words: UserRecordList<Word>

  constructor(question: WordQuestion) {
    super()
    this.question = question
    const { words } = locator()
    this.words = this.part(
      new UserRecordList<Word>(
        {
          // Leaving a category removes a word, but no longer matching a filter doesn't: that is
          // left to `isLeftOver`.
          of: word => this.stillHeld(word),
          isChanging: id => words.isChanging(id),
          noteAnswer: words.noteAnswer,
          subscribe: words.subscribe,
          // True for a word that matched as it was read and no longer does: under `is_difficult:
          // true`, one held as difficult and since marked as easy. For a deleted word `of` gives
          // nothing, and the word is compared with itself.
          isLeftOver: word => this.selects(word) && !this.selects(words.of(word) ?? word),
        },
        page => this.ask(page),
      ),
    )
    void this.words.begin()
  }

  /** Lists other words from now on. */
  choose(question: WordQuestion): void {
    this.question = question
    this.notifyChanged()
    void this.words.begin()
  }

  private ask(page: PageQuery) {
    const { question } = this
    if ('leitnerId' in question) {
      return Bloc.mainDataManager.getLeitnerWords(question.leitnerId, page, question.categoryId)
    }
    // `show_word_type_filter` is taken out so that it doesn't reach the backend.
    const { show_word_type_filter, is_difficult, is_review_state, ...filter } = question.filter
    const query = { ...filter, is_difficult: asNumber(is_difficult), is_review_state: asNumber(is_review_state) }
    return is_review_state
      ? Bloc.mainDataManager.getReviewStatsWords(page, query)
      : Bloc.mainDataManager.getWords(page, query)
  }

  /**
   * A field that the filter leaves open is compared with itself and so matches. For a box the
   * filter is empty, and every word is selected.
   */
  private selects({ is_difficult, knowledge_status, learning_level }: Word): boolean {
    const wanted: WordFilter = 'filter' in this.question ? this.question.filter : {}
    const isDone = knowledge_status === 'knew' || knowledge_status === 'skipped'
    return (
      !(wanted.is_review_state && isDone) &&
      (wanted.is_difficult ?? is_difficult) === is_difficult &&
      (wanted.status ?? knowledge_status) === knowledge_status &&
      (wanted.learning_level ?? learning_level) === learning_level
    )
  }

  private stillHeld(word: Word): Word | undefined {
    const now = locator().words.of(word)
    const { categoryId } = this.question as { readonly categoryId?: number }
    if (!now || now === word || !categoryId) return now
    const isIn = ({ categories }: Word) => !categories || categories.some(({ id }) => id === categoryId)
    // A word without `categories` counts as being in, so a record that lacks them doesn't empty
    // the list. One that was already outside when read stays too.
    return isIn(word) && !isIn(now) ? undefined : now
  }
}

/**
 * Keeps undefined apart from false: `Number(undefined)` would be NaN, and 0 would ask for words
 * without the flag.
 */
const asNumber = (flag: boolean | undefined) => (flag === undefined ? undefined : Number(flag))
