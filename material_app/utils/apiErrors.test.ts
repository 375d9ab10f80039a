import { expect, it } from 'vitest'
import { apiErrorMessage } from './apiErrors.ts'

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
