import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { StartExamArguments } from '../../models/Arguments/StartExamArguments.ts'
import { examQuery } from './examQuery.ts'

/**
 * What there is for an exam: words; nothing here now, but new words elsewhere; nothing now and nothing new; or no words
 * at all.
 */
export type ExamSupply = 'words' | 'newWordsElsewhere' | 'done' | 'none'

/** Asks, before an exam begins, whether there are words for it. */
export class BeforeExamBloc extends Bloc {
  /** Undefined once something else is asked. What can't be found out shows in the exam itself. */
  checkCanStart(start: StartExamArguments): Promise<ExamSupply | undefined> {
    return this.during('loading', this.supplyOf(start))
  }

  private async supplyOf(start: StartExamArguments): Promise<ExamSupply | undefined> {
    const outcome = await this.read('words', Bloc.mainDataManager.canStartExam(examQuery(start)), { quiet: true })
    if (outcome.kind === 'cancelled') return undefined
    const count = outcome.kind === 'done' ? outcome.data : undefined
    if (count?.words_count !== 0) return 'words'
    if (count.all_words_count === 0) return 'none'
    if (start.startPointType === 'newLearningWords') return 'done'
    const elsewhere = await this.supplyOf({ startPointType: 'newLearningWords' })
    return elsewhere === 'words' ? 'newWordsElsewhere' : elsewhere && 'done'
  }
}
