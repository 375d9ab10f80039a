/*
 * Lets a user list, filter, mark as read and delete the notices of their own inbox. The handlers
 * only read the request and pass it to the account's inbox, while the language comes in when
 * notices and types are written.
 */
import { Hono } from 'hono'
import { reply, replyPage } from '../answers/reply.ts'
import { idOf, languageOf, queryOf, type SandboxEnv } from '../requests.ts'
import { noticeJson } from '../state/Inbox.ts'

export const notificationsArea = () =>
  new Hono<SandboxEnv>()
    .get('/in-app-notifications/', context => {
      const query = queryOf(context)
      // The three filters go in by position, so their order has to stay that of the inbox's
      // parameters.
      const found = context.var.account.inbox.list(
        query.maybeText('type'),
        query.maybeText('search_key'),
        query.maybeInt('notification_id'),
      )
      return replyPage(context, found, notice => noticeJson(notice, languageOf(context)))
    })
    .get('/in-app-notifications/types', context => reply(context, context.var.account.inbox.types(languageOf(context))))
    .post('/in-app-notifications/:id/mark-as-read', context => {
      context.var.account.inbox.markAsRead(idOf(context, 'id'))
      return reply(context)
    })
    .delete('/in-app-notifications/:id', context => {
      context.var.account.inbox.delete(idOf(context, 'id'))
      return reply(context)
    })
