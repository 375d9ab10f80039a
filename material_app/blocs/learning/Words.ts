import { Answer } from 'shared/blocs/bloc/Answer.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { moment } from 'shared/blocs/bloc/moment.ts'
import { isGone, isLost, type Outcome, refusal, type Trouble } from 'shared/blocs/bloc/Outcome.ts'
import type { Leitner } from 'shared/models/Leitner.ts'
import { LeitnerCategory } from 'shared/models/LeitnerCategory.ts'
import type { ResponseEntity } from 'shared/models/ResponseEntity.ts'
import { WordCheckResponse } from 'shared/models/Translate.ts'
import { KnowledgeStatus, Word } from 'shared/models/Word.ts'
import type { Operation } from 'shared/resources/ApiClientProvider.ts'
import { locator } from '../../start/locator.ts'
import { mayPass } from '../../utils/apiErrors.ts'
import { translate } from '../../utils/texts.ts'
import { UserRecords } from '../lists/UserRecords.ts'

/** What the user says of a word: that it is difficult, that they knew it, or that they don't want to learn it. */
type Verdict = { readonly is_difficult: boolean } | { readonly knowledge_status: KnowledgeStatus }

/** Nothing is said of a refusal: the word looks as before again. */
const tellOfLostLine = (trouble: Trouble) => {
  if (trouble.kind === 'failed' && mayPass(trouble.failure)) Bloc.tellUser(trouble)
}

/** The word and its box, as far as the backend names them, or the box that has it already. */
export type AddedToBox =
  { readonly added: Word | undefined; readonly box?: Leitner | undefined } | { readonly holder: Leitner }

/** A misspelt word may be refused: what it could be comes all the same. */
class WordCheck extends Answer<WordCheckResponse> {
  protected override dataIn(outcome: Outcome<WordCheckResponse>) {
    return outcome.kind === 'refused' ? outcome.data : super.dataIn(outcome)
  }
}

const fields = ['leitner_id', 'knowledge_status', 'learning_level', 'is_difficult', 'categories'] as const

export class Words extends UserRecords<Word, (typeof fields)[number]> {
  /** Sent to a box, but the answer was lost. */
  private readonly lostWords = new Set<string>()

  constructor() {
    super({
      fields,
      readAnew: ({ leitner_id = 0, id = 0 }) => Bloc.mainDataManager.getLeitnerWord(leitner_id, id),
      onTaken: () => locator().learningChanges.addOfWord(),
    })
  }

  /** Shows at once. When the backend refuses, the word looks as before, and nothing is said. */
  judge(word: Word, verdict: Verdict): Promise<boolean> {
    const { id: word_id = 0 } = word
    const body =
      'is_difficult' in verdict
        ? { word_id, is_difficult: verdict.is_difficult }
        : { word_id, status: KnowledgeStatus.wireText(verdict.knowledge_status) }
    return this.tellBackend(word, verdict, () => Bloc.mainDataManager.addKnowledgeBox(body), { tell: tellOfLostLine })
  }

  /** The word is to be learned from the start. Shows once it is confirmed. */
  reset(word: Word): Promise<boolean> {
    const to = { knowledge_status: 'none', learning_level: 0, is_difficult: false } as const
    const { leitner_id = 0, id = 0 } = word
    const call = () => Bloc.mainDataManager.resetLeitnerWord(leitner_id, id)
    // Sent also where the word looks new already: the backend forgets its mistakes too.
    return this.tellBackend(word, to, call, { waits: true, doesMore: true })
  }

  /** Shows once it is confirmed. */
  remove(word: Word): Promise<boolean> {
    const { leitner_id = 0, id = 0 } = word
    return this.tellBackend(word, 'deleted', () => Bloc.mainDataManager.deleteLeitnerWord(leitner_id, id), {
      waits: true,
    })
  }

  /** It is being reset or deleted, which shows once it is confirmed. */
  readonly isAwaited = ({ id }: Word): boolean => id !== undefined && this.isWaiting(id)

  /** Asks whether there is such a word, and which meanings it has. */
  check(word: string): Answer<WordCheckResponse> {
    const unknown = WordCheckResponse.create({ word, status: 'invalid_word' })
    const answer = new WordCheck(() => Bloc.mainDataManager.checkWord(word), undefined, unknown)
    void answer.load()
    return answer
  }

  /** Puts a new word into a box. */
  add(leitnerId: number, form: FormData): Promise<AddedToBox | undefined> {
    const call = Bloc.mainDataManager.addLeitnerWordForm(leitnerId, form)
    const categories = form.getAll('category_id').map(Number)
    const tell = (trouble: Trouble) => this.tellOfCategories(trouble, leitnerId, categories)
    return this.addBy(String(form.get('word')), call, async () => leitnerId, tell)
  }

  /** Puts a word into this box of the user, as it is known already. */
  addTo(
    { id = 0, is_default }: Leitner,
    { word = '', translation = '' }: Pick<Word, 'word' | 'translation'>,
    tell?: (trouble: Trouble) => void,
  ): Promise<AddedToBox | undefined> {
    const { addWordToDefaultLeitner, addLeitnerWord } = Bloc.mainDataManager
    const call: Operation<ResponseEntity<Word | Leitner>> = is_default
      ? addWordToDefaultLeitner(word, translation)
      : addLeitnerWord(id, word, translation)
    return this.addBy(word, call, async () => id, tell)
  }

  /**
   * Adds a word by the call that is given. `boxId` tells which box is meant: if that one holds the word already, and an
   * answer was lost before, the word counts as added.
   */
  async addBy(
    word: string,
    call: Operation<ResponseEntity<Word | Leitner>>,
    boxId: () => Promise<number | undefined>,
    tell: (trouble: Trouble) => unknown = Bloc.tellUser,
  ): Promise<AddedToBox | undefined> {
    const outcome = await this.write(call, { quiet: true })
    const wasLost = this.lostWords.delete(word)
    if (isLost(outcome)) {
      this.lostWords.add(word)
      locator().learningChanges.add()
    }
    if (outcome.kind === 'done') {
      const { data } = outcome
      const answer = data && 'name' in data ? { added: undefined, box: data } : { added: data }
      // A word that was deleted may get its old id again: without this it would still count as deleted.
      if (answer.added) this.noteAnswer([answer.added], moment())
      locator().learningChanges.add()
      return answer
    }
    if (outcome.kind === 'cancelled') return undefined
    const holder = outcome.kind === 'refused' ? (outcome.data as Leitner | undefined) : undefined
    if (!holder?.name) {
      await tell(outcome)
      return undefined
    }
    if (!wasLost || holder.id !== (await boxId())) return { holder }
    locator().learningChanges.add()
    return { added: undefined, box: holder }
  }

  override clear(): void {
    this.lostWords.clear()
    super.clear()
  }

  /** Whether its categories are told, and not so long ago that another device may have changed them. */
  knowsCategories({ id = 0, categories }: Word): boolean {
    return categories !== undefined && !this.isOutdated(id, 'categories')
  }

  /** The word then belongs to these categories of its box and to no other. */
  async move(word: Word, categories: readonly number[]): Promise<Outcome<Word>> {
    const { leitner_id = 0, id = 0 } = word
    const before = this.of(word)?.categories?.map(({ id }) => id)
    const outcome = await this.save(() => Bloc.mainDataManager.syncWordCategories(leitner_id, id, { categories }), {
      sent: Word.create({ id, categories: categories.map(id => LeitnerCategory.create({ id })) }),
      onTaken: () => locator().learningChanges.addMove(categories.filter(id => !before?.includes(id))),
      quiet: true,
    })
    if (outcome.kind === 'refused' || outcome.kind === 'failed') {
      await this.tellOfCategories(outcome, leitner_id, categories)
    }
    return outcome
  }

  /** What is gone may be a category, and then the rest can be saved without it. */
  private async tellOfCategories(trouble: Trouble, leitnerId: number, ids: readonly number[]): Promise<void> {
    const mayBeDeleted = isGone(trouble) && ids.length > 0
    const [deleted] = mayBeDeleted ? await locator().categories.findDeleted(leitnerId, ids) : []
    const { name } = deleted ?? {}
    const message = name ? translate('category_deleted', { name }) : translate('category_deleted_unnamed')
    Bloc.tellUser(deleted ? refusal(message) : trouble)
  }
}
