/*
 * Puts the local backend together from its areas and the middleware around them. The order of
 * registration decides what a request goes through: the first routes skip all middleware, basic
 * and auth answer without a token, and everything after the token check finds its account in the
 * context. Handlers refuse by throwing, and the error handler at the end turns whatever was thrown
 * into the envelope that the app reads.
 */
import { Hono, type MiddlewareHandler } from 'hono'
import { bodyLimit } from 'hono/body-limit'
import { compress } from 'hono/compress'
import { ReadError } from 'shared/models/fields.ts'
import { Accounts } from './accounts.ts'
import { authArea } from './areas/auth.ts'
import { basicArea } from './areas/basic.ts'
import { categoriesArea } from './areas/categories.ts'
import { commentsArea } from './areas/comments.ts'
import { examArea } from './areas/exam.ts'
import { homeArea } from './areas/home.ts'
import { leitnerArea } from './areas/leitner.ts'
import { leitnerRootArea } from './areas/leitnerRoot.ts'
import { libraryArea } from './areas/library.ts'
import { notificationsArea } from './areas/notifications.ts'
import { playerArea } from './areas/player.ts'
import { reportsArea } from './areas/reports.ts'
import { reviewArea } from './areas/review.ts'
import { scoringArea } from './areas/scoring.ts'
import { searchArea } from './areas/search.ts'
import { settingArea } from './areas/setting.ts'
import { shareArea } from './areas/share.ts'
import { friendsBox, sharedBoxArea } from './areas/sharedBox.ts'
import { streamArea } from './areas/stream.ts'
import { userArea } from './areas/user.ts'
import { videoArea } from './areas/video.ts'
import { wordsArea } from './areas/words.ts'
import { faults } from './faults.ts'
import { journal } from './journal.ts'
import { lean } from './lean.ts'
import { media } from './media.ts'
import { notFound, Refusal } from './Refusal.ts'
import { appAddress, languageOf, type SandboxEnv } from './requests.ts'
import { uploads } from './uploads.ts'
import { orders } from './wishes.ts'

export interface SandboxOptions {
  /** Hears of every one-time code, since no message is sent anywhere. */
  readonly onCode?: (receiver: string, code: string) => void
}

/** The local backend: a small world of its own, forgotten when the process ends. */
export function createSandbox({ onCode }: SandboxOptions = {}): Hono<SandboxEnv> {
  // The areas and the token check share this one instance, so an account that signs in through the
  // auth area is found again by its token.
  const accounts = new Accounts(onCode)
  const app = new Hono<SandboxEnv>()
  // Throwing sends the refusal through the error handler, which gives it the usual envelope and
  // language.
  const tooLarge = () => {
    throw new Refusal(422, { en: 'This is too large', fa: 'حجم آنچه فرستادید زیاد است' })
  }
  // Before the troubles, which could otherwise never be ended.
  app.route('/api/sandbox', orders)
  // Registered this early, its endpoints answer without the token check and the middleware below.
  app.route('/api/friends-box', friendsBox(accounts))
  app.use(faults)
  // The limit is 20 MiB, which is 20,971,520 bytes.
  app.use(bodyLimit({ maxSize: 20 * 1024 * 1024, onError: tooLarge }))
  app.use(journal)
  // Middleware registered first is outermost, so on the way back compression comes last. The other
  // way round, the next step would search compressed bytes for addresses.
  app.use('/api/*', compress())
  app.use('/api/*', withFullAddresses)
  app.use('/api/*', lean)
  app.route('/media/uploads', uploads)
  app.route('/media', media)
  app.route('/api/v1/basic', basicArea(accounts))
  app.route('/api/v1/auth', authArea(accounts))

  // Whatever is added below needs a signed-in user.
  app.use('/api/*', async (context, next) => {
    // Handlers below read `context.var.account`, so it has to be set before `next` runs them.
    const account = accounts.ofToken(context.req.header('Authorization'))
    account.calendar.moveTo(context.req.header('X-Client-Timezone'))
    context.set('account', account)
    await next()
  })
  app.route('/api/v1/user/setting', settingArea(accounts))
  app.route('/api/v1/user', notificationsArea())
  app.route('/api/v1/user', userArea(accounts))
  app.route('/api/v1/leitner-box', leitnerArea())
  // The `:boxId` of this mount path is the one that `BoxCall` reads for the categories, whose own
  // paths don't name it.
  app.route('/api/v1/leitner-box/leitners/:boxId/categories', categoriesArea())
  app.route('/api/v1/leitner-box', wordsArea())
  app.route('/api/v1/leitner-box', reviewArea())
  app.route('/api/v1/leitner-box', sharedBoxArea(accounts))
  app.route('/api/v2/leitner-box', leitnerRootArea())
  app.route('/api/v2/leitner-box/exam', examArea())
  app.route('/api/v1/scoring', scoringArea())
  app.route('/api/v1/share', shareArea())
  app.route('/api/v1', homeArea())
  app.route('/api/v1', videoArea())
  app.route('/api/v1', streamArea())
  app.route('/api/v1', searchArea())
  app.route('/api/v1', playerArea())
  app.route('/api/v1', libraryArea())
  app.route('/api/v1', commentsArea())
  app.route('/api/v1', reportsArea())

  // Has to stay behind the areas, since handlers run in the order of registration and this one
  // would answer in their place.
  app.all('/api/*', ({ req }) => {
    throw new Refusal(404, `There is no endpoint ${req.method} ${req.path}`)
  })
  // Unknown paths outside `/api/` end here; those inside meet the catch-all first.
  app.notFound(context => context.json(notFound().envelope(languageOf(context)), 404))
  app.onError((error, context) => {
    const refusal = refusalOf(error)
    return context.json(refusal.envelope(languageOf(context)), refusal.httpStatus)
  })
  return app
}

/** The app loads pictures only from full addresses. Inside the local backend they are paths: it has no fixed place. */
const withFullAddresses: MiddlewareHandler = async (context, next) => {
  await next()
  if (!context.res.body) return
  const answer = await context.res.text()
  // The opening quote is part of the search, so a full address that merely contains `/media/`
  // stays as it is. The old answer, given as the second argument, hands on its status and headers.
  context.res = new Response(answer.replaceAll('"/media/', `"${appAddress(context)}/media/`), context.res)
}

/**
 * A refusal passes through with its own status. Anything unforeseen is logged and answered with a
 * general 500, so its details appear in the console and not in the answer.
 */
function refusalOf(error: Error): Refusal {
  if (error instanceof Refusal) return error
  // A record was read from what the request brought.
  if (error instanceof ReadError) return new Refusal(422, error.message)
  console.error(error)
  return new Refusal(500, 'The local backend failed')
}
