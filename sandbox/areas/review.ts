/*
 * Sums up how well the words of the user's active boxes are known, and lists boxes by level,
 * recency or color. The box routes take the learning state and the writer from a BoxCall, while
 * the check-ins read the account directly. The statistics and the list behind each level choose
 * boxes with the same function, so the two agree on which boxes belong to a level.
 */
import { Hono } from 'hono'
import { restingDays } from 'shared/models/Exam.ts'
import { Leitner } from 'shared/models/Leitner.ts'
import { reply, replyPage } from '../answers/reply.ts'
import { languageOf, queryOf, type SandboxEnv } from '../requests.ts'
import type { Learning } from '../state/Learning.ts'
import { BoxCall } from './boxCall.ts'

/**
 * One word at the level is enough. A box with words at levels 1 and 3 is counted at both, so the
 * box counts of the levels can add up to more than there are boxes.
 */
const boxesAtLevel = ({ active, knowledge }: Learning, level: number) =>
  active.filter(({ words }) => words.some(word => knowledge.isAtLevel(word, level)))

/** How far the user has come, over all boxes. */
export const reviewArea = () =>
  new Hono<SandboxEnv>()
    .get('/review-stats', context => {
      const { learning } = new BoxCall(context)
      // Nothing is merged here: a word that is in two active boxes counts twice.
      const words = learning.active.flatMap(box => box.words)
      // The position in restingDays is the level, so its first entry becomes `level_0`. Reordering
      // that list would renumber the levels.
      const levels = restingDays.map((interval_days, level) => [
        `level_${level}`,
        {
          leitners_count: boxesAtLevel(learning, level).length,
          words_count: words.filter(word => learning.knowledge.isAtLevel(word, level)).length,
          interval_days,
        },
      ])
      return reply(context, { review_stats: Object.fromEntries(levels) })
    })
    .get('/review-stats/leitners', context => {
      const { learning, write } = new BoxCall(context)
      const level = queryOf(context).int('level')
      return replyPage(context, boxesAtLevel(learning, level), box => {
        // The box is written with only its words at this level, not with its whole content.
        const words = box.words.filter(word => learning.knowledge.isAtLevel(word, level))
        return Leitner.toJson(write.leitner(box, words))
      })
    })
    .get('/total-leitners', context => {
      const { learning, write } = new BoxCall(context)
      return replyPage(context, learning.active, write.box)
    })
    .get('/total-knowledge-map', context => {
      const { learning } = new BoxCall(context)
      return reply(context, learning.knowledge.counts(learning.active.flatMap(box => box.words)))
    })
    .get('/recently-leitners', context => {
      const { learning, write } = new BoxCall(context)
      return reply(context, { items: learning.recent.map(write.box) })
    })
    .get('/connected-leitners', context => {
      const { learning, write } = new BoxCall(context)
      return reply(context, { connected_leitners: learning.coloredBoxes.map(write.box) })
    })
    .get('/daily-check-ins', context => {
      const period = queryOf(context).oneOf('type', ['daily', 'weekly', 'monthly'])
      const { checkIns, dueSince } = context.var.account.learning
      return reply(context, checkIns.list(period, languageOf(context), dueSince))
    })
