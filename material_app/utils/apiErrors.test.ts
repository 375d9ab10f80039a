/*
 * Checks which words the user reads about a call that failed or was refused: first the choice
 * among the fields of a body, then the cases where a translated text takes their place.
 */
import { Answer } from 'shared/blocs/bloc/Answer.ts'
import { CallFailure } from 'shared/resources/CallFailure.ts'
import { expect, it } from 'vitest'
import { asCall } from '../testing/asCall.ts'
import { apiErrorMessage, messageOf } from './apiErrors.ts'
import { loadTexts } from './texts.ts'

// Empty texts and the string 'null' are skipped, also within the lists of single fields. In the
// fifth row the empty errors join to an empty string, which counts as no text.
it.each([
  [{ message: 'Too many tries', detail: 'x' }, 'Too many tries'],
  [{ message: 'null', detail: 'No such box', hint: 'x' }, 'No such box'],
  [{ message: '', hint: 'Sign in again', error: 'invalid_grant' }, 'Sign in again'],
  [{ errors: { mobile: ['Too short', ''], code: ['Missing'] } }, 'Too short\nMissing'],
  [{ message: null, errors: {} }, undefined],
  [undefined, undefined],
])('of the refusal %j the user reads %j', (body, message) => {
  expect(apiErrorMessage(body)).toBe(message)
})

// Status 429 is settled before the body is looked at, so the same body speaks for itself only with
// 400.
it.each([
  [400, 'Too short'],
  [429, 'چند بار پشت سر هم'],
])('says in the language of the app that something was tried too often: status %i', async (status, message) => {
  await loadTexts('fa')
  const failure = new CallFailure('status', '', { status, text: '{"message":"Too short"}' })
  expect(messageOf({ kind: 'failed', failure })).toContain(message)
})

it('calls a yes no failure, though there is nothing to show', async () => {
  await loadTexts('en')
  const answer = new Answer(() => asCall(Promise.resolve({ status: true })) as never)
  await answer.load()
  expect(answer.trouble && messageOf(answer.trouble)).toBe('Nothing here yet')
})
