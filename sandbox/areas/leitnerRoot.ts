import { Hono } from 'hono'
import { rootSections } from '../answers/leitnerRootSections.ts'
import { replyPage } from '../answers/reply.ts'
import { languageOf, type SandboxEnv } from '../requests.ts'

const sectionsPerPage = 6

/** The start page of the word boxes, a few sections at a time. */
export const leitnerRootArea = () =>
  new Hono<SandboxEnv>().get('/root', context => {
    const wanted = context.req.queries('sections[]')
    const sections = rootSections(context.var.account, languageOf(context))
    const found = sections.filter(({ type }) => !wanted || wanted.includes(type))
    return replyPage(context, found, undefined, sectionsPerPage)
  })
