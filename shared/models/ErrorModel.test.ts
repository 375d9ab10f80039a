/*
 * Checks how the body of a failed call is read: a status counts as a boolean or as text in any
 * letter case, and a field of an odd form is dropped alone.
 */
import { expect, it } from 'vitest'
import { ErrorModel } from './ErrorModel.ts'

it.each([
  [false, false],
  ['FALSE', false],
  ['True', true],
  [1, undefined],
  ['constructor', undefined],
])('takes the status %j of a failed call for %s', (status, expected) => {
  expect(ErrorModel.fromJson({ status }).status).toBe(expected)
})

it('keeps the reasons of every field, and loses nothing else over an odd one', () => {
  expect(ErrorModel.fromJson({ errors: { phone: ['a', 'b'] } }).errors).toEqual({ phone: ['a', 'b'] })
  expect(ErrorModel.fromJson({ errors: { phone: 'a' } }).errors).toEqual({ phone: ['a'] })
  // The first text found is the message, so the empty list of `username` is passed over.
  expect(ErrorModel.fromJson({ message: { username: [], mobile: ['Taken', 'Too short'] } }).message).toBe('Taken')
  expect(ErrorModel.fromJson({ message: 'No', hint: 7, errors: [] })).toMatchObject({
    message: 'No',
    errors: undefined,
  })
})
