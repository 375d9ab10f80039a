import { Hono } from 'hono'
import { pageOfItems } from '../answers.ts'
import { languageOf, queryOf, reply, type SandboxEnv } from '../requests.ts'
import { rootSections } from '../state/rootSections.ts'

const perPage = 6

/** The start page of the word boxes, a few sections at a time. */
export const leitnerRootArea = () =>
  new Hono<SandboxEnv>().get('/root', context => {
    const wanted = context.req.queries('sections[]')
    const sections = rootSections(context.var.account, languageOf(context))
    const found = sections.filter(({ type }) => !wanted || wanted.some(name => type.endsWith(name)))
    return reply(context, pageOfItems(found, queryOf(context), undefined, perPage))
  })
