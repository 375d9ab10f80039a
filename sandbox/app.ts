import type { HttpBindings } from '@hono/node-server'
import { Hono } from 'hono'
import { type Account, Accounts } from './accounts.ts'
import { accepted, Refusal } from './answers.ts'
import { faults } from './faults.ts'

export type SandboxEnv = { Bindings: HttpBindings; Variables: { account: Account } }

/** The local backend: a small world of its own, forgotten when the process ends. */
export function createSandbox(): Hono<SandboxEnv> {
  const accounts = new Accounts()
  const app = new Hono<SandboxEnv>()
  app.use(faults)

  app.get('/api/v1/basic/boot', context =>
    context.json(accepted({ force_update: false, version: '1.0.0', build_number: 1 })),
  )

  app.post('/api/v1/auth/sign-in/mobile', async context => {
    const { mobile } = await context.req.json<{ mobile: string }>()
    return context.json(accepted(accounts.sendCode(String(mobile))))
  })
  app.post('/api/v1/auth/otp-code/verify', async context => {
    const { username, code } = await context.req.json<{ username: string; code: string }>()
    const { token } = accounts.signIn(String(username), String(code))
    return context.json(accepted({ access_token: token }))
  })

  // Whatever is added below needs a signed-in user.
  app.use('/api/*', async (context, next) => {
    context.set('account', accounts.ofToken(context.req.header('Authorization')))
    await next()
  })
  app.get('/api/v1/user/profile', context => context.json(accepted({ id: context.var.account.id })))

  app.all('/api/*', () => {
    throw new Refusal(404, 'There is no such endpoint')
  })

  app.notFound(context => context.json(new Refusal(404, 'There is nothing here').envelope, 404))
  app.onError((error, context) => {
    if (error instanceof Refusal) return context.json(error.envelope, error.httpStatus)
    if (error instanceof SyntaxError) return context.json(new Refusal(400, 'The body is no JSON').envelope, 400)
    console.error(error)
    return context.json(new Refusal(500, 'The local backend failed').envelope, 500)
  })
  return app
}
