/*
 * Checks when a failed call leads to a dialog, and what becomes of the calls that wait behind it.
 * Failures are handed straight to a real WaitingCalls, whose hooks askAboutWaitingCalls has set,
 * while rendered pages supply the page stack and the dialogs. A waiting call then settles through
 * a button, a network event or an answer of the backend. Lists that show their own trouble hear of
 * the same answers without a dialog.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { CallFailure, isWorthWaiting } from 'shared/resources/CallFailure.ts'
import { WaitingCalls } from 'shared/resources/WaitingCalls.ts'
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest'
import { page } from 'vitest/browser'
import { pageStack } from '../router/navigation.ts'
import { installTestBlocs } from '../testing/installTestBlocs.ts'
import { renderPages } from '../testing/renderPages.tsx'
import { loadTexts } from '../utils/texts.ts'
import { ListTrouble } from '../views/components/Lists/ListTrouble.tsx'
import { askAboutWaitingCalls } from './askAboutWaitingCalls.tsx'

const lost = () => new CallFailure('connection', 'no way out')
const closed = () => new CallFailure('status', '', { status: 503, text: { message: 'Bad gateway' } })
/**
 * One object for all tests: whoever changes the flag has to set it back.
 */
const connection = { isWatchingKeptFilm: false, fetchBoot: vi.fn() }
const dialog = page.getByRole('dialog')

let calls: WaitingCalls
/**
 * The call counts as failed already, so send runs only when it is tried again. Passing undefined
 * keeps a default.
 */
const join = (failure = lost(), send = vi.fn(async () => 'answer'), left = new AbortController()) =>
  calls.join(failure, { send, mayWait: isWorthWaiting }, left.signal)

beforeEach(async () => {
  await loadTexts('en')
  installTestBlocs({ connection })
  calls = new WaitingCalls()
  askAboutWaitingCalls(calls)
})

it('asks in one dialog, also when the call that led to it has been cancelled', async () => {
  await renderPages({ '/home': () => <h1>Home</h1> })
  const left = new AbortController()
  const first = join(undefined, undefined, left)
  await expect.element(dialog).toBeVisible()
  left.abort()
  await expect(first).rejects.toMatchObject({ kind: 'cancelled' })

  // The question still lies over this page, so this call joins it instead of opening another
  // dialog.
  const second = join()
  await dialog.getByRole('button', { name: 'Try again' }).click()
  expect(await second).toBe('answer')
  await expect.element(dialog).not.toBeInTheDocument()
})

it('leaves a page that has come over the question to say itself what it lacks', async () => {
  const { stack } = await renderPages({ '/home': () => <h1>Home</h1>, '/home/settings': () => <h1>Settings</h1> })
  const below = join()
  await expect.element(dialog).toBeVisible()
  void stack.open('/home/settings')
  await expect.element(page.getByRole('heading', { name: 'Settings' })).toBeVisible()
  // The question belongs to the page below. Here ask returns false, and the call fails at once
  // instead of waiting behind a dialog of another page.
  await expect(join()).rejects.toMatchObject({ isKnown: false })
  await stack.back()
  await dialog.getByRole('button', { name: 'Try again' }).click()
  expect(await below).toBe('answer')
})

it('tries again by itself once there is a network, each call once, and then asks no longer', async () => {
  await renderPages({ '/home': () => <h1>Home</h1> })
  // Held open, so that the click below comes while the second attempt is still under way. A third
  // call of send would mean that the click had sent it again.
  const answer = Promise.withResolvers<string>()
  // The first attempt comes a little too early.
  const send = vi.fn(() => answer.promise).mockRejectedValueOnce(lost())
  const waiting = join(undefined, send)
  await expect.element(dialog).toBeVisible()
  dispatchEvent(new Event('online'))
  await vi.waitFor(() => expect(send).toHaveBeenCalledTimes(2))
  await dialog.getByRole('button', { name: 'Try again' }).click()
  answer.resolve('answer')
  expect(await waiting).toBe('answer')
  await expect.element(dialog).not.toBeInTheDocument()
  expect(send).toHaveBeenCalledTimes(2)
})

it('asks the backend by itself, of which the browser says nothing, and goes on with the first call that gets through', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  await renderPages({ '/home': () => <h1>Home</h1> })
  const send = vi.fn(async () => 'answer').mockRejectedValueOnce(lost())
  const waiting = join(undefined, send)
  await expect.element(dialog).toBeVisible()
  // Stands for a boot call that gets through: calls.answered() sends the event on which the open
  // dialog tries its waiting calls again.
  const getBoot = vi.fn(async () => calls.answered())
  Bloc.mainDataManager = { getBoot } as never
  await vi.advanceTimersByTimeAsync(10_000)
  // The backend has answered, but the call itself was lost once more. The dialog has to stay for
  // the next round.
  expect(send).toHaveBeenCalledOnce()
  await expect.element(dialog).toBeVisible()
  await vi.advanceTimersByTimeAsync(10_000)
  expect(await waiting).toBe('answer')
  await expect.element(dialog).not.toBeInTheDocument()
  // Closing the dialog also ends the asking: a further minute adds nothing to the two calls.
  await vi.advanceTimersByTimeAsync(60_000)
  expect(getBoot).toHaveBeenCalledTimes(2)
})

it('brings what was lost or filtered on the way once a later call gets through, but not what the backend refused', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  const refused = (text: unknown) => new CallFailure('status', '', { status: 403, text })
  // The names serve as keys and as the expected result, in this order. Both 403 answers differ
  // only in their body: a page of HTML comes from something on the way, an object with a message
  // from the backend.
  const failures = {
    lost: lost(),
    filtered: refused('<html>Blocked</html>'),
    'filtered with a good status': new CallFailure('status', '', { status: 200, text: '<html>Blocked</html>' }),
    refused: refused({ message: 'Not yours' }),
  }
  const asked: string[] = []
  await renderPages({
    '/home': () =>
      Object.entries(failures).map(([name, failure]) => (
        <ListTrouble key={name} trouble={{ kind: 'failed', failure }} onRetry={() => asked.push(name)} />
      )),
  })
  await expect.element(page.getByText('Not yours')).toBeVisible()
  // Sent along with them, it would begin them anew for ever.
  calls.answered()
  expect(asked).toEqual([])
  // After five seconds an answer counts. The second one directly behind it must not ask for the
  // same lists again.
  vi.advanceTimersByTime(5000)
  calls.answered()
  calls.answered()
  expect(asked).toEqual(['lost', 'filtered', 'filtered with a good status'])
})

it('asks the backend by itself, ever less often, while a page lacks what was lost', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'performance'] })
  onTestFinished(() => void vi.useRealTimers())
  const getBoot = vi.fn().mockRejectedValue(lost())
  Bloc.mainDataManager = { getBoot } as never
  const tryAgain = vi.fn()
  const trouble = { kind: 'failed', failure: lost() } as const
  await renderPages({ '/home': () => <ListTrouble trouble={trouble} onRetry={tryAgain} /> })
  await expect.element(page.getByRole('alert')).toBeVisible()
  await vi.advanceTimersByTimeAsync(3_600_000)
  // Asking every ten seconds would make 360 calls in this hour. Fewer than 30 shows that the
  // pauses grow.
  expect(getBoot.mock.calls.length).toBeLessThan(30)
  expect(tryAgain).not.toHaveBeenCalled()
  getBoot.mockImplementation(async () => calls.answered())
  // However long the pauses have become, the next question must fall within this quarter of an
  // hour.
  await vi.advanceTimersByTimeAsync(900_000)
  expect(tryAgain).toHaveBeenCalledOnce()
})

it('tells once that the backend is closed, until it has answered or the user tries again', async () => {
  const tryAgain = vi.fn()
  const trouble = { kind: 'failed', failure: closed() } as const
  await renderPages({ '/home': () => <ListTrouble trouble={trouble} onRetry={tryAgain} /> })
  await expect.element(page.getByRole('alert')).toHaveTextContent(/^Tavik is unavailable/)
  // The second round gets its dialog only because the answer at the end of the first has cleared
  // what the user had read.
  for (const hearAgain of [
    () => calls.answered(),
    () => page.getByRole('alert').getByRole('button', { name: 'Try again' }).click(),
  ]) {
    // Set up before the click, since closing the dialog is what rejects the call. This failure is
    // known, as the user has just read of it; the next one is turned away without a dialog and is
    // not.
    const known = expect(join(closed())).rejects.toMatchObject({ isKnown: true })
    await dialog.getByRole('button', { name: 'Close' }).click()
    await known
    await expect.element(dialog).not.toBeInTheDocument()
    await expect(join(closed())).rejects.toMatchObject({ isKnown: false })
    expect(dialog.query()).toBeNull()
    await hearAgain()
  }
  // The one call is that of the button. The answer in the first round did not make the list ask
  // again.
  expect(tryAgain).toHaveBeenCalledOnce()
})

it('asks nobody who watches a kept film, nor below the downloads', async () => {
  const { stack } = await renderPages({ '/home': () => <h1>Film</h1>, '/downloadManagement': () => <h1>Downloads</h1> })
  connection.isWatchingKeptFilm = true
  for (const failure of [lost(), closed()]) await expect(join(failure)).rejects.toMatchObject({ isKnown: false })
  // Left on, it would turn the next call away by itself, and the downloads page would prove
  // nothing.
  connection.isWatchingKeptFilm = false
  await stack.restart('/downloadManagement')
  // Only a lost connection is tried here: the rule for the downloads doesn't hold for a closed
  // backend.
  await expect(join()).rejects.toMatchObject({ isKnown: false })
  expect(dialog.query()).toBeNull()
})

it.each([
  ['leads to the downloads', '/home', '/downloadManagement'],
  ['keeps the first questions with what was typed', '/additionalInformation', '/additionalInformation'],
])('%s without a connection', async (_, asked, address) => {
  const openTab = vi.fn(() => pageStack().restart('/downloadManagement'))
  // The locator is read when the question is asked, so these blocs still come in time. Both rows
  // have a token: only the page decides whether the downloads open.
  installTestBlocs({ connection, user: { token: 'token' }, root: { openTab } })
  const { stack } = await renderPages({ [asked]: () => 'Asked', '/downloadManagement': () => 'Downloads' })
  const waiting = expect(join()).rejects.toMatchObject({ kind: 'connection' })
  await dialog.getByRole('button', { name: 'Offline mode' }).click()
  await waiting
  await expect.element(dialog).not.toBeInTheDocument()
  // Leaves time for a late change of page, which the second row must not see.
  await new Promise(resolve => setTimeout(resolve, 200))
  expect(stack.top.address).toBe(address)
})
