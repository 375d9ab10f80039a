/*
 * Runs the API client against a sandbox backend that is started once, and checks what becomes of a
 * call when the line, the backend, the session or the user gets in its way. Each client has a host
 * of its own with token, waiting calls and mocks, so nearly all cases can run at once. The
 * X-Sandbox header of a call orders the trouble it shall meet. Expected failures go through
 * failureOf, which hands them over as values, and the part of the user is played with retry,
 * giveUp and cancel.
 */
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { setTimeout as sleep } from 'node:timers/promises'
import { type Served, serveSandbox } from 'sandbox/serve.ts'
import { Boot } from 'shared/models/Boot.ts'
import { ErrorModel } from 'shared/models/ErrorModel.ts'
import { int, type Json } from 'shared/models/fields.ts'
import { dataOf, nothing } from 'shared/models/ResponseEntity.ts'
import { ApiClientProvider, type CallOptions, type Operation } from 'shared/resources/ApiClientProvider.ts'
import type { ApiHost } from 'shared/resources/ApiHost.ts'
import type { CallFailure } from 'shared/resources/CallFailure.ts'
import { WaitingCalls } from 'shared/resources/WaitingCalls.ts'
import { environmentOf } from 'shared/utils/Environment.ts'
import { logger } from 'shared/utils/logger.ts'
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { failureOf, until } from './backend.ts'

let backend: Served
beforeAll(async () => {
  // Port 0 takes any free port, so the address is known only now and no client can be made before.
  backend = await serveSandbox({ port: 0 })
})
afterAll(() => backend.close())

/** A client of its own, so that the cases can run side by side. */
function client(token?: string) {
  const environment = environmentOf({}, backend.address)
  // satisfies checks the host against ApiHost but keeps the narrower types, so that the cases can
  // still reach the mocks and replace single members.
  const host = {
    environment: () => environment,
    session: { token, end: vi.fn() },
    language: () => 'fa',
    waitingCalls: new WaitingCalls(),
    reportException: vi.fn(),
  } satisfies ApiHost
  const api = new ApiClientProvider(host)
  // The wish is spread in last and wins over an X-Sandbox header in the options, while the other
  // headers of the call stay.
  const boot = (wish = '', options: CallOptions = {}) =>
    api.send('GET', 'v1/basic/boot', dataOf(Boot), { ...options, headers: { ...options.headers, 'X-Sandbox': wish } })
  return { host, api, boot }
}

/** A call whose answer the user waits for. */
const awaited = <T>(call: Operation<T>): Operation<T> => Object.assign(call, { isAwaited: () => true })

it.concurrent('decodes the answer into the record of the call', async () => {
  const answer = await client().boot()
  expect(answer).toMatchObject({ status: true, data: { force_update: false, version: '1.0.0' } })
})

it.concurrent('tries a broken line again, and gives the answer that came in the end', async () => {
  const { boot, host } = client()
  const start = Date.now()
  expect((await boot('drop,times=1,case=again')).status).toBe(true)
  // A repeat that follows at once would fail here: the client has to pause for about two seconds
  // first.
  expect(Date.now() - start).toBeGreaterThanOrEqual(1990)
  // Trouble that a repeat has healed is not worth a report.
  expect(host.reportException).not.toHaveBeenCalled()
})

it.concurrent('tries again what broke off in the middle of the answer', async () => {
  expect((await client().boot('cut=20,times=1')).data).toMatchObject({ version: '1.0.0' })
})

it.concurrent('keeps a call whose connection is gone until the user decides', async () => {
  const { boot, host } = client()
  // Saying true stands for a user who can be asked. The calls are then kept instead of failing.
  host.waitingCalls.ask = vi.fn(() => true)
  const calls = [awaited(boot('drop,times=4,case=decide')), awaited(boot('drop,case=for ever'))] as const
  // Taken before giveUp, so that the rejection finds somebody listening.
  const lost = failureOf(calls[1])
  await until(() => expect(host.waitingCalls.ask).toHaveBeenCalled())
  // Both calls must be held before the first retry, or it would miss one of them.
  await until(() => expect(host.waitingCalls.size).toBe(2))
  // Both retries say false because the second call, whose drops have no limit, is lost again each
  // time. The first gets over its four drops meanwhile and resolves, although its neighbour is
  // still stuck.
  expect(await host.waitingCalls.retry()).toBe(false)
  expect(await host.waitingCalls.retry()).toBe(false)
  expect((await calls[0]).status).toBe(true)
  host.waitingCalls.giveUp()
  expect(await lost).toMatchObject({ kind: 'connection', message: 'offline_mode_error_text', isKnown: true })
  expect(host.waitingCalls.ask).toHaveBeenCalledTimes(2)
})

// Not concurrent, because the stub replaces navigator for everything that runs in this file, and
// other cases would find themselves offline.
it('asks whoever is offline at once, and goes on trying where nobody waits', async () => {
  vi.stubGlobal('navigator', { onLine: false })
  const { boot, host } = client()
  host.waitingCalls.ask = vi.fn(() => true)
  // The second try of each would go through.
  const [asked, unseen] = [awaited(boot('drop,times=1,case=offline')), boot('drop,times=1,case=unseen')]
  expect((await unseen).status).toBe(true)
  // The awaited call is still held although its second try would succeed, which shows that nobody
  // made that try.
  expect(host.waitingCalls.size).toBe(1)
  await host.waitingCalls.retry()
  expect((await asked).status).toBe(true)
  vi.unstubAllGlobals()
})

it.concurrent('asks nobody about a call that does not wait, or for which nobody waits', async () => {
  const { boot, host } = client()
  host.waitingCalls.ask = vi.fn(() => true)
  // One call has a waiting user but may not wait itself, and two have nobody waiting. Each of
  // these reasons is enough to fail without a question.
  const calls = [awaited(boot('drop,case=background', { waits: false })), boot('drop,case=left'), boot('status=503')]
  expect(await Promise.all(calls.map(failureOf))).toMatchObject([
    { kind: 'connection', isKnown: false },
    { kind: 'connection', isKnown: false },
    { status: 503, isKnown: false },
  ])
  expect(host.waitingCalls.ask).not.toHaveBeenCalled()
})

it.concurrent('never repeats a POST by itself, unless its line says that it may', async () => {
  const { api, host } = client()
  host.waitingCalls.ask = vi.fn(() => true)
  // The options come last and replace whole members: headers given there would push out the wish.
  const post = (wish: string, options: CallOptions = {}) =>
    api.send('POST', 'v1/auth/sign-in/mobile', nothing, {
      body: { mobile: '9120000009' },
      headers: { 'X-Sandbox': wish },
      ...options,
    })
  // When the line breaks, the backend may already have acted on the POST, and a repeat could do it
  // twice.
  expect(await failureOf(post('drop,times=1,case=once'))).toMatchObject({ kind: 'connection', isKnown: false })
  expect(host.waitingCalls.ask).not.toHaveBeenCalled()
  expect((await post('drop,times=1,case=twice', { repeatable: true })).status).toBe(true)

  // waits lets the user decide about a POST with a lost connection. The repeat is then their
  // choice, not one of the client.
  const asked = awaited(post('drop,times=1,case=asked', { waits: true }))
  await until(() => expect(host.waitingCalls.size).toBe(1))
  await host.waitingCalls.retry()
  expect((await asked).status).toBe(true)

  // A closed backend has done nothing, but after a lost connection nobody knows.
  const closed = failureOf(awaited(post('status=503')))
  await until(() => expect(host.waitingCalls.size).toBe(1))
  // The next try reads the environment afresh, so the held call now goes to an address where no
  // backend is expected.
  host.environment = () => environmentOf({}, 'http://localhost:9')
  // True does not mean success here. The call is no longer held, but it ends with a failure,
  // because the second try lost its connection and a POST is not kept after that.
  expect(await host.waitingCalls.retry()).toBe(true)
  expect(await closed).toMatchObject({ kind: 'connection' })
})

it.concurrent('neither repeats for one user what another has done, nor takes the answer for theirs', async () => {
  const { boot, host } = client('the first')
  host.waitingCalls.ask = () => true
  // Three stages at which a change of user can catch a call: pausing before its own repeat, held
  // for the user, and still on its way with an answer due after 1500 ms.
  const calls = [
    boot('drop,times=1,case=soon'),
    awaited(boot('status=503,times=1,case=later')),
    boot('delay=1500'),
  ] as const
  const ends = Promise.all(calls.map(failureOf))
  await until(() => expect(host.waitingCalls.size).toBe(1))
  // Changed before any of the three can finish, so each belongs to the first user and has to end
  // as cancelled.
  host.session.token = 'the second'
  await host.waitingCalls.retry()
  expect(await ends).toMatchObject([{ kind: 'cancelled' }, { kind: 'cancelled' }, { kind: 'cancelled' }])

  // The end of an account ends its session too, and is still tried again.
  const last = boot('drop,times=1,case=last', { headers: { Authorization: 'Bearer of the deletion' } })
  host.session.token = undefined
  expect((await last).status).toBe(true)
})

it.concurrent('gives up on a silent line, not on a slow one', async () => {
  const { api } = client()
  // Sends 45 characters, one each 100 ms, which takes about 4.5 seconds. The padding is white
  // space, which JSON allows after its end.
  const slow = createServer(async (_, answer) => {
    for (const part of '{"status":true}'.padEnd(45)) {
      answer.write(part)
      await sleep(100)
    }
    answer.end()
  }).listen(0)
  const address = `http://localhost:${(slow.address() as AddressInfo).port}/`
  // The whole answer takes longer than 3500 ms but no single gap does, so patience has to measure
  // silence and not the total time.
  expect((await api.send('GET', address, nothing, { patience: 3500 })).status).toBe(true)
  slow.close()

  const silent = api.send('POST', 'v1/auth/sign-in/mobile', nothing, {
    body: {},
    headers: { 'X-Sandbox': 'delay=5000' },
    patience: 200,
  })
  expect(await failureOf(silent)).toMatchObject({ kind: 'timeout', message: 'timeout_error_text' })
})

it.concurrent('cancels a call, also while it waits for its next try', async () => {
  const { boot, host } = client()
  const running = boot('delay=5000')
  const waiting = boot('drop,case=cancel')
  // After 300 ms one call still waits for its answer, while the other has lost its line and rests
  // before its next try.
  setTimeout(() => {
    running.cancel()
    waiting.cancel()
  }, 300)
  expect(await failureOf(running)).toMatchObject({ kind: 'cancelled' })
  expect(await failureOf(waiting)).toMatchObject({ kind: 'cancelled' })
  expect(host.waitingCalls.size).toBe(0)
})

it.concurrent('passes on what the backend refuses, and reports an envelope that says no', async () => {
  const { boot, host } = client()
  const failure = await failureOf(boot('status=404'))
  expect(failure).toMatchObject({ kind: 'status', status: 404 })
  expect(ErrorModel.fromJson(failure.body)).toMatchObject({ status: false, message: 'Trouble as ordered: 404' })
  expect(host.reportException).toHaveBeenCalledWith(
    expect.objectContaining({ message: expect.stringContaining('HTTP status 404') }),
    expect.objectContaining({ 'api.request_path': '/api/v1/basic/boot', 'api.http_method': 'GET' }),
  )

  const develop = client()
  develop.host.environment = () => environmentOf({ VITE_ENVIRONMENT: 'develop' }, backend.address)
  // The logger is shared with the cases running alongside, so the check below looks for 418, a
  // status that no other case here orders.
  const log = vi.spyOn(logger, 'error')
  await failureOf(develop.boot('status=418'))
  expect(develop.host.reportException).not.toHaveBeenCalled()
  expect(log).toHaveBeenCalledWith(
    expect.stringContaining('418'),
    expect.objectContaining({ message: 'Trouble as ordered: 418' }),
  )
})

it.concurrent('takes the page of a filter for no answer of the backend, whatever its status', async () => {
  const { api, host } = client()
  // Replaces the method that would be told of an answer. A page from a filter must not pass for a
  // sign that the backend is back.
  host.waitingCalls.answered = vi.fn()
  const filter = createServer((_, answer) => answer.end('<!doctype html><html>Blocked</html>')).listen(0)
  const address = `http://localhost:${(filter.address() as AddressInfo).port}`
  // The page comes with status 200 and is still a failure. Its HTML is not handed on as a body.
  expect(await failureOf(api.send('POST', address, nothing))).toMatchObject({ kind: 'status', body: undefined })
  expect(host.waitingCalls.answered).not.toHaveBeenCalled()
  filter.close()
})

it.concurrent('waits for the user while the backend is closed for maintenance', async () => {
  const { boot, host } = client()
  host.waitingCalls.ask = vi.fn(() => true)
  const call = awaited(boot('status=503,times=1,case=closed'))
  await until(() => expect(host.waitingCalls.ask).toHaveBeenCalledWith(expect.objectContaining({ status: 503 })))
  expect(await host.waitingCalls.retry()).toBe(true)
  expect((await call).status).toBe(true)

  const left = awaited(boot('status=503'))
  await until(() => expect(host.waitingCalls.size).toBe(1))
  // Cancelling has to take the call out of the waiting ones as well, or a later retry would send
  // what nobody wants any more.
  left.cancel()
  expect(await failureOf(left)).toMatchObject({ kind: 'cancelled' })
  expect(host.waitingCalls.size).toBe(0)
})

it.concurrent('ends the session only when the token that is held now was refused', async () => {
  const expired = client('expired')
  expect(await failureOf(expired.api.send('GET', 'v1/user/profile', nothing))).toMatchObject({ status: 401 })
  expect(expired.host.session.end).toHaveBeenCalledTimes(1)

  const renewed = client('old')
  // The refusal arrives after 200 ms and the token changes after 50, so the 401 concerns a token
  // that is no longer held. It cancels the call and leaves the new session alone.
  const late = renewed.api.send('GET', 'v1/user/profile', nothing, { headers: { 'X-Sandbox': 'delay=200' } })
  setTimeout(() => Object.assign(renewed.host.session, { token: 'new' }), 50)
  expect(await failureOf(late)).toMatchObject({ kind: 'cancelled' })
  expect(renewed.host.session.end).not.toHaveBeenCalled()
})

it.concurrent('asks the account whether the session has ended where a call can not say so', async () => {
  // Refuses everything but the account, which answers with the status that the token names.
  const backend = createServer(({ url, headers }, answer) => {
    // The token doubles as the order: with "Bearer 401" the account answers 401, while all other
    // addresses answer 401 in any case.
    const status = url?.endsWith('/user/profile') ? Number(headers.authorization?.replace('Bearer ', '')) : 401
    answer.writeHead(status).end('{"status":true}')
  }).listen(0)
  const environment = environmentOf({}, `http://localhost:${(backend.address() as AddressInfo).port}`)
  const ask = async (accountStatus: string) => {
    const { api, host } = client(accountStatus)
    host.environment = () => environment
    // A bare mock would leave the token in place. Here the end of the session takes it away, as
    // the client then has to notice.
    host.session.end.mockImplementation(() => Object.assign(host.session, { token: undefined }))
    const { kind, status } = await failureOf(api.send('POST', 'v1/refused', nothing, { endsSession: false }))
    return { kind, status, ends: host.session.end.mock.calls.length }
  }
  // With 200 the account confirms the session, so the 401 belongs to the call alone. With 401 the
  // session ends once and the call is cancelled. With 500 nothing is known: the session stays, and
  // the call fails as if it had timed out.
  expect(await ask('200')).toEqual({ kind: 'status', status: 401, ends: 0 })
  expect(await ask('401')).toEqual({ kind: 'cancelled', status: undefined, ends: 1 })
  expect(await ask('500')).toEqual({ kind: 'timeout', status: undefined, ends: 0 })
  backend.close()
})

it.concurrent('takes the token and our headers only to our own backend', async () => {
  // A second sandbox of the same kind, so that only the address tells own from foreign.
  const other = await serveSandbox({ port: 0 })
  const { api } = client('secret')
  const echo = (address: string, headers?: CallOptions['headers']) =>
    failureOf(api.send('GET', `${address}/api/v1/echo`, nothing, { headers }))
  const [own, foreign, special] = await Promise.all([
    echo(backend.address),
    echo(other.address),
    echo(backend.address, { authorization: 'Bearer special' }),
  ])
  await other.close()
  // The failure keeps the error of the request as its cause, and the headers that were sent are
  // read from there.
  const sent = (failure: CallFailure) => (failure.cause as { config: { headers: object } }).config.headers
  expect(sent(own)).toMatchObject({ Authorization: 'Bearer secret', 'X-STORE-TYPE': 'web', 'ACCEPT-LANGUAGE': 'fa' })
  expect(sent(foreign)).not.toHaveProperty('Authorization')
  expect(sent(foreign)).not.toHaveProperty('X-STORE-TYPE')
  expect(sent(special), 'a call may bring a token of its own').toMatchObject({ authorization: 'Bearer special' })
})

it.concurrent('counts a deletion as done when it is gone after a lost answer, and only then', async () => {
  const { api } = client()
  const deletions = new Map<string | undefined, number>()
  const forgetful = createServer(({ url, socket }, answer) => {
    // Counted for each address, so that the first request can be told from its repeat.
    const count = (deletions.get(url) ?? 0) + 1
    deletions.set(url, count)
    // The first deletion of /lost gets no answer and the repeat gets 404, which means that it is
    // gone: done. /unknown gets 404 at the first try, with no lost answer before it, and that
    // stays a failure.
    if (url === '/lost' && count === 1) socket.destroy()
    else answer.writeHead(404).end('{"status":false}')
  }).listen(0)
  const address = `http://localhost:${(forgetful.address() as AddressInfo).port}`
  expect(await api.send('DELETE', `${address}/lost`, nothing)).toMatchObject({ status: true })
  expect(await failureOf(api.send('DELETE', `${address}/unknown`, nothing))).toMatchObject({ status: 404 })
  forgetful.close()
})

it.concurrent('reads what the call names, also where the decoding worker does not know it', async () => {
  const { api } = client()
  // The worker knows nothing of this name, so the client has to fall back on the function that
  // came with the call.
  const version = { name: 'Unheard', fromAnswer: ({ data }: Json) => (data as Json).version }
  expect((await api.send('GET', 'v1/basic/boot', version)).data).toBe('1.0.0')
  // Reading "x" as a whole number throws, and the message has to survive in the failure.
  const unreadable = { name: 'Broken', fromAnswer: () => int.codec.read('x') }
  expect(await failureOf(api.send('GET', 'v1/basic/boot', unreadable))).toMatchObject({
    kind: 'unreadable',
    message: expect.stringContaining('expected a whole number'),
  })
})
