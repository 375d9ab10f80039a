import { Hono } from 'hono'
import { ReportItemType } from 'shared/models/Report.ts'
import { reply } from '../answers/reply.ts'
import { bodyOf, type SandboxEnv } from '../requests.ts'

/** What users think of the app and of single things in it. Nobody reads it here. */
export const reportsArea = () =>
  new Hono<SandboxEnv>()
    .post('/feedbacks/', async context => {
      const body = await bodyOf(context)
      body.text('type')
      return reply(context)
    })
    .post('/reports/', async context => {
      const body = await bodyOf(context)
      body.oneOf('type', ReportItemType.members)
      body.int('id')
      return reply(context)
    })
