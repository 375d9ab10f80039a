/*
 * Sends what the user writes about the app, a title or an exam to the backend, and answers with a
 * boolean. The trimmed message is joined with the surroundings and at most one subject, packed
 * into a form of type comment and written through the data manager. Analytics hears of it only
 * when the write ends as done.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { ExamStartPointType } from 'shared/models/Exam.ts'
import { Media } from 'shared/models/Media.ts'
import type { FeedbackReportSource } from 'shared/models/Report.ts'
import { buildReportFormData } from 'shared/resources/buildReportFormData.ts'
import { trimmed } from 'shared/utils/texts.ts'
import type { StartExamArguments } from '../../models/Arguments/StartExamArguments.ts'
import type { FeedbackSubject } from '../../models/FeedbackSubject.ts'
import { logFeedbackReportSubmitted } from './ReportBloc.ts'
import { surroundings } from './surroundings.ts'

/** What the user thinks of the app, a title or an exam. */
export class FeedbackBloc extends Bloc {
  /** Gives whether the backend has taken it. */
  submit(message: string, source: FeedbackReportSource, subject: FeedbackSubject): Promise<boolean> {
    return this.during('loading', this.send(trimmed(message), source, subject))
  }

  /**
   * An empty message ends here with false, before the surroundings are read or a request is made.
   */
  private async send(message: string, source: FeedbackReportSource, { media, exam }: FeedbackSubject) {
    if (!message) return false
    const about = await surroundings()
    // An exam wins where both are given, and the media is then left out. With neither, media is
    // undefined and the message is about the app itself.
    const subject = exam ? { leitner: toFeedbackMap(exam) } : { media: media && Media.toJson(media) }
    const form = buildReportFormData({ type: 'comment', data: { message, ...about, ...subject } })
    const isTaken = (await this.write(Bloc.mainDataManager.sendFeedback(form))).kind === 'done'
    if (isTaken) logFeedbackReportSubmitted('feedback', source, about.route)
    return isTaken
  }
}

/**
 * Gives the exam's fields the snake_case names of the form. The start point goes out as its wire
 * text, not as the value the app holds.
 */
const toFeedbackMap = (exam: StartExamArguments) => ({
  leitner_id: exam.leitnerId,
  category_id: exam.categoryId,
  knowledge_box_type: exam.knowledgeBoxType,
  knowledge_box_id: exam.knowledgeBoxId,
  level: exam.level,
  start_point_type: ExamStartPointType.wireText(exam.startPointType),
  leitner_type: exam.leitnerType,
  review_type: exam.reviewType,
})
