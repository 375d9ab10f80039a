import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { ExamWordCountValidator } from 'shared/models/Exam.ts'
import type { StartExamArguments } from '../../models/Arguments/StartExamArguments.ts'
import { examQuery } from './examQuery.ts'

/** Asks, before an exam begins, whether there are words for it. */
export class BeforeExamBloc extends Bloc {
  /** Nothing when it can't be found out: then the exam itself will show it. */
  async checkCanStart(start: StartExamArguments): Promise<ExamWordCountValidator | undefined> {
    const question = Bloc.mainDataManager.canStartExam(examQuery(start))
    const outcome = await this.during('loading', this.read('words', question, { quiet: true }))
    return outcome.kind === 'done' ? outcome.data : undefined
  }
}
