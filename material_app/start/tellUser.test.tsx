/*
 * Checks by which way a trouble reaches the user: the error dialog, a passing banner, the update
 * page or none. The stubbed connection and banners are shared by both tests. The calls of tellUser
 * are not awaited, so the results are read from the screen, the stack and the recorded banner
 * calls.
 */
import type { Trouble } from 'shared/blocs/bloc/Outcome.ts'
import { CallFailure } from 'shared/resources/CallFailure.ts'
import { expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import { installTestBlocs } from '../testing/installTestBlocs.ts'
import { renderPages } from '../testing/renderPages.tsx'
import { loadTexts } from '../utils/texts.ts'
import { tellUser } from './tellUser.ts'

const failed = (status: number, message: string): Trouble => ({
  kind: 'failed',
  failure: new CallFailure('status', '', { status, text: { message } }),
})

const connection = { isWatchingKeptFilm: false }
const banners = { showMiniBanner: vi.fn() }
installTestBlocs({ connection, banners })

it('tells one trouble at a time, nothing that the user knows already, and leads to the update', async () => {
  const { stack } = await renderPages({ '/home': () => <p>Home</p>, '/forceUpdate': () => <p>Update</p> })
  const known = Object.assign(new CallFailure('connection', 'no way out'), { isKnown: true })
  tellUser({ kind: 'failed', failure: known })
  tellUser({ kind: 'refused', message: 'The first', data: undefined })
  // Comes while the first dialog is open and is dropped, not queued: once that one closes, no
  // dialog is left.
  tellUser(failed(422, 'The second'))
  await expect.element(page.getByRole('dialog')).toHaveTextContent('The first')
  await page.getByRole('button', { name: 'close_error_dialog' }).click()
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument()

  tellUser(failed(422, 'The third'))
  await expect.element(page.getByRole('dialog')).toHaveTextContent('The third')
  // Status 426 restarts the stack before any message is made, and the open dialog goes with the
  // old pages.
  tellUser(failed(426, 'Too old'))
  await vi.waitFor(() => expect(stack.top).toMatchObject({ address: '/forceUpdate', overlays: [] }))
})

it('says in passing what nobody waits for, and everything to those who watch a kept film', async () => {
  await loadTexts('en')
  await renderPages({ '/home': () => <p>Home</p> })
  const broken: Trouble = { kind: 'failed', failure: new CallFailure('connection', 'no way out') }
  const full: Trouble = { kind: 'refused', message: 'This box is full', data: undefined }
  tellUser(broken)
  // Counts as maintenance, so the translated text is shown and the message of the body is passed
  // over.
  tellUser(failed(503, 'Bad gateway'))
  connection.isWatchingKeptFilm = true
  tellUser(full)
  // tellUser reads the flag before its first await, so it can be put back at once. Left on, it
  // would send the awaited timeout below to the banner too.
  connection.isWatchingKeptFilm = false
  tellUser({ kind: 'failed', failure: Object.assign(new CallFailure('timeout', 'no answer'), { isAwaited: true }) })
  await expect.element(page.getByRole('dialog')).toHaveTextContent('No answer came. Please try again.')
  expect(banners.showMiniBanner.mock.calls.map(([{ content }]) => content)).toEqual([
    'There is no internet connection',
    'Tavik is unavailable for a short while. Please try again in a few minutes.',
    'This box is full',
  ])
})
