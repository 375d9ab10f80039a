/*
 * Follows two calls without a connection through the one dialog they share. The first is cancelled
 * while the dialog is open; the second joins afterwards and gets its answer through the retry
 * button.
 */
import { CallFailure } from 'shared/resources/CallFailure.ts'
import { WaitingCalls } from 'shared/resources/WaitingCalls.ts'
import { expect, it } from 'vitest'
import { page } from 'vitest/browser'
import { renderPages } from '../testing/renderPages.tsx'
import { askAboutWaitingCalls } from './askAboutWaitingCalls.tsx'
import { type AppBlocs, installAppBlocs } from './locator.ts'
import { loadTexts } from './texts.ts'

it('asks in one dialog, also when the call that led to it has been cancelled', async () => {
  await loadTexts('en')
  // Opening the dialog and a successful retry both call this. Only the offline choice would need
  // the user and the root.
  installAppBlocs({ connection: { setConnectionError: () => undefined } } as unknown as AppBlocs)
  await renderPages({ '/home': () => <h1>Home</h1> })
  const calls = new WaitingCalls()
  askAboutWaitingCalls(calls)
  const failure = new CallFailure('connection', 'no way out')
  const send = async () => 'answer'
  const dialog = page.getByRole('dialog')

  const left = new AbortController()
  const first = calls.join(failure, send, left.signal)
  await expect.element(dialog).toBeVisible()
  left.abort()
  await expect(first).rejects.toMatchObject({ kind: 'cancelled' })

  // The question is still open, so this call opens no second dialog; with two, the locator would
  // match both and fail.
  const second = calls.join(failure, send, new AbortController().signal)
  await dialog.getByRole('button', { name: 'Try again' }).click()
  expect(await second).toBe('answer')
  await expect.element(dialog).not.toBeInTheDocument()
})
