import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { Word } from 'shared/models/Word.ts'

/** What is done with the words of a box. */
export class LeitnerWordBloc extends Bloc {
  /** The word then belongs to these categories of its box and to no other. */
  async syncWordCategories(
    categories: readonly number[],
    leitnerId: number,
    wordId: number,
  ): Promise<Word | undefined> {
    const saving = this.write(Bloc.mainDataManager.syncWordCategories(leitnerId, wordId, { categories }))
    const outcome = await this.during('loading', saving)
    return outcome.kind === 'done' ? outcome.data : undefined
  }
}
