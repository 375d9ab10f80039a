import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { hasArrived } from 'shared/blocs/bloc/Outcome.ts'
import { SharedRecords } from 'shared/blocs/bloc/SharedRecords.ts'
import type { ResponseEntity } from 'shared/models/ResponseEntity.ts'
import { KnowledgeStatus, type Word } from 'shared/models/Word.ts'
import type { Operation } from 'shared/resources/ApiClientProvider.ts'

type WordState = Pick<Word, 'knowledge_status' | 'learning_level' | 'is_difficult' | 'categories'>

/** What the user says of a word: that it is difficult, that they knew it, or that they don't want to learn it. */
type Verdict = { readonly is_difficult: boolean } | { readonly knowledge_status: KnowledgeStatus }

/** The words of all boxes as they stand now, the same on every page. */
export class Words extends SharedRecords<WordState> {
  /** Rises when the backend has taken a change: counts of boxes that were read before are outdated. */
  changesTaken = 0

  /** The same object until the word changes, and nothing once it is deleted. */
  of(word: Word): Word | undefined {
    return word.id === undefined ? word : this.latest(word.id, word)
  }

  /** Shows at once. */
  judge(word: Word, to: Verdict): Promise<void> {
    const { id: word_id = 0 } = word
    const body =
      'is_difficult' in to
        ? { word_id, is_difficult: to.is_difficult }
        : { word_id, status: KnowledgeStatus.wireText(to.knowledge_status) }
    return this.tellBackend(word, to, () => Bloc.mainDataManager.addKnowledgeBox(body))
  }

  /** The word is to be learned from the start. Shows once it is confirmed. */
  reset(word: Word): Promise<void> {
    const to = { knowledge_status: 'none', learning_level: 0, is_difficult: false } as const
    const { leitner_id = 0, id = 0 } = word
    return this.tellBackend(word, to, () => Bloc.mainDataManager.resetLeitnerWord(leitner_id, id), true)
  }

  /** Resolves with true when the word is gone. */
  async remove(word: Word): Promise<boolean> {
    const { leitner_id = 0, id = 0 } = word
    await this.tellBackend(word, 'deleted', () => Bloc.mainDataManager.deleteLeitnerWord(leitner_id, id), true)
    return this.of(word) === undefined
  }

  /** Takes over what an answer says of its words. */
  readonly learnFrom = (answer: readonly Word[], askedAt: number): void => {
    for (const word of answer) if (word.id !== undefined) this.learn(word.id, stateIn(word), askedAt)
  }

  /** The words were changed by another call, such as the answers of an exam. */
  tellChange(): void {
    this.changesTaken++
    this.notifyChanged()
  }

  private async tellBackend(
    word: Word,
    to: Partial<WordState> | 'deleted',
    call: () => Operation<ResponseEntity<unknown>>,
    waits = false,
  ): Promise<void> {
    const { leitner_id = 0, id } = word
    if (id === undefined) return
    await this.change(id, {
      to,
      waits,
      send: async () => {
        const isTaken = hasArrived(await this.write(call()))
        if (isTaken) this.tellChange()
        return isTaken
      },
      readAgain: async () => {
        const { data } = await Bloc.mainDataManager.getLeitnerWord(leitner_id, id)
        return data && stateIn(data)
      },
    })
  }
}

const stateIn = ({ knowledge_status, learning_level, is_difficult, categories }: Word): Partial<WordState> => ({
  knowledge_status,
  learning_level,
  is_difficult,
  categories,
})
