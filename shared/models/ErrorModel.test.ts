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

it('keeps the reasons of every field', () => {
  expect(ErrorModel.fromJson({ errors: { phone: ['a', 'b'] } }).errors).toEqual({ phone: ['a', 'b'] })
  expect(() => ErrorModel.fromJson({ errors: { phone: 'a' } })).toThrow('ErrorModel.errors: expected lists of texts')
})
