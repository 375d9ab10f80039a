import { type Answer, answerTo } from 'shared/blocs/bloc/Answer.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { Outcome } from 'shared/blocs/bloc/Outcome.ts'
import type { Leitner } from 'shared/models/Leitner.ts'
import type { WordCheckResponse } from 'shared/models/Translate.ts'
import { KnowledgeStatus, type Word } from 'shared/models/Word.ts'
import { LearningRecords } from './LearningRecords.ts'

/** What the user says of a word: that it is difficult, that they knew it, or that they don't want to learn it. */
type Verdict = { readonly is_difficult: boolean } | { readonly knowledge_status: KnowledgeStatus }

const nobody = () => undefined

const fields = ['leitner_id', 'knowledge_status', 'learning_level', 'is_difficult', 'categories'] as const

export class Words extends LearningRecords<Word, (typeof fields)[number]> {
  /** Set by the app: hears that a box has a new word. */
  onAdded: () => void = () => undefined

  constructor(onTaken: () => void) {
    super({
      fields,
      readAnew: ({ leitner_id = 0, id = 0 }) => Bloc.mainDataManager.getLeitnerWord(leitner_id, id),
      onTaken,
    })
  }

  /** Shows at once. When the backend refuses, the word looks as before, and nothing is said. */
  judge(word: Word, verdict: Verdict): Promise<boolean> {
    const { id: word_id = 0 } = word
    const body =
      'is_difficult' in verdict
        ? { word_id, is_difficult: verdict.is_difficult }
        : { word_id, status: KnowledgeStatus.wireText(verdict.knowledge_status) }
    return this.tellBackend(word, verdict, () => Bloc.mainDataManager.addKnowledgeBox(body), false, nobody)
  }

  /** The word is to be learned from the start. Shows once it is confirmed. */
  reset(word: Word): Promise<boolean> {
    const to = { knowledge_status: 'none', learning_level: 0, is_difficult: false } as const
    const { leitner_id = 0, id = 0 } = word
    return this.tellBackend(word, to, () => Bloc.mainDataManager.resetLeitnerWord(leitner_id, id), true)
  }

  /** Shows once it is confirmed. */
  remove(word: Word): Promise<boolean> {
    const { leitner_id = 0, id = 0 } = word
    return this.tellBackend(word, 'deleted', () => Bloc.mainDataManager.deleteLeitnerWord(leitner_id, id), true)
  }

  /** It is being reset or deleted, which shows once it is confirmed. */
  readonly isAwaited = ({ id }: Word): boolean => id !== undefined && this.isWaiting(id)

  /** Asks whether there is such a word, and which meanings it has. */
  check(word: string): Answer<WordCheckResponse> {
    return answerTo(() => Bloc.mainDataManager.checkWord(word))
  }

  /** Puts a new word into a box. With a refusal may come the box that has it already. */
  async add(leitnerId: number, form: FormData): Promise<Outcome<Word | Leitner>> {
    const outcome = await this.write(Bloc.mainDataManager.addLeitnerWordForm(leitnerId, form), { quiet: true })
    if (outcome.kind === 'done') this.onAdded()
    return outcome
  }

  /** The word then belongs to these categories of its box and to no other. */
  move({ leitner_id = 0, id = 0 }: Word, categories: readonly number[]): Promise<Outcome<Word>> {
    return this.save(() => Bloc.mainDataManager.syncWordCategories(leitner_id, id, { categories }))
  }
}
