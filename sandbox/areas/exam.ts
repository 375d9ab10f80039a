/*
 * Turns calls about exams into calls of the account's `exams`. Counting and starting read their
 * scope in the same way, so equal parameters describe equal scopes. Starting returns words with
 * their questions, and submitted answers name those questions by id.
 */
import { Hono } from 'hono'
import { ExamStartPointType } from 'shared/models/Exam.ts'
import { ExamType } from 'shared/models/ExamQuestion.ts'
import { isJson } from 'shared/models/fields.ts'
import { LeitnerType } from 'shared/models/Leitner.ts'
import { reply } from '../answers/reply.ts'
import { notFound } from '../Refusal.ts'
import { bodyOf, type Input, queryOf, type SandboxEnv, safeInt } from '../requests.ts'
import type { ExamScope, GivenAnswer } from '../state/Exams.ts'
import { wishesOf } from '../wishes.ts'
import { BoxCall } from './boxCall.ts'

const sources = ExamStartPointType.members.map(ExamStartPointType.wireText)

/**
 * Filters that the query leaves out stay undefined. A `leitner_id` of 0 counts as none, and a
 * title needs both its type and an id other than 0.
 */
function scopeOf(query: Input): ExamScope {
  const kind = query.maybeText('knowledge_box_type')
  const id = query.maybeInt('knowledge_box_id')
  return {
    source: ExamStartPointType.fromText(query.maybeOneOf('exam_source', sources)),
    boxId: query.maybeInt('leitner_id') || undefined,
    boxType: query.maybeOneOf('leitner_type', LeitnerType.members),
    categoryId: query.maybeInt('category_id'),
    level: query.maybeInt('level'),
    title: kind && id ? { kind, id } : undefined,
  }
}

/**
 * Gives undefined for an item that is no object, has no text as its answer or no usable question
 * id.
 */
function givenAnswer(item: unknown): GivenAnswer | undefined {
  if (!isJson(item) || typeof item.answer !== 'string') return undefined
  const questionId = safeInt(item.question_id)
  return questionId === undefined ? undefined : { questionId, answer: item.answer }
}

export const examArea = () =>
  new Hono<SandboxEnv>()
    .get('/can-start', context => reply(context, context.var.account.exams.count(scopeOf(queryOf(context)))))
    // The parameters of this POST travel in its address.
    .post('/start', context => {
      const { write } = new BoxCall(context)
      const query = queryOf(context)
      // The address says `exam` where `exams.start` says `review`. `oneOf` names just two choices,
      // so the other one is `learning`.
      const section = query.oneOf('review_type', ['learning', 'exam']) === 'exam' ? 'review' : 'learning'
      const type = ExamType.fromText(wishesOf(context).get('question'))
      // Without a `count` in the query, 10 is asked for.
      const items = context.var.account.exams.start(scopeOf(query), section, query.maybeInt('count') ?? 10, type)
      return reply(
        context,
        items.map(({ placed, questions }) => ({ word: write.placed(placed), questions })),
      )
    })
    .post('/submit', async context => {
      const body = await bodyOf(context)
      const answers = body.list('answers', givenAnswer)
      // A body without any readable answer is refused as bad input; if `submit` then returns
      // nothing, the call ends as not found.
      if (answers.length === 0) body.refuse('answers')
      const answer = context.var.account.exams.submit(answers)
      if (!answer) throw notFound()
      return reply(context, { answer })
    })
