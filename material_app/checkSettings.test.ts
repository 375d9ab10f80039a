/*
 * Runs `troubleOf` over pairs of build number and backend address and checks which of the two
 * settings it refuses, if any.
 */
import { expect, it } from 'vitest'
import { troubleOf } from './checkSettings.ts'

it.each([
  ['12', '/api', undefined],
  ['12', 'https://api.example.org/api', undefined],
  ['12', 'http://localhost:4173/api', undefined],
  ['1.2', '/api', 'VITE_BUILD_NUMBER'],
  ['', '/api', 'VITE_BUILD_NUMBER'],
  ['12', 'api.example.org/api', 'VITE_API_BASE_URL'],
  ['12', 'localhost:4173/api', 'VITE_API_BASE_URL'],
  ['12', '//api.example.org/api', 'VITE_API_BASE_URL'],
  ['12', 'https://', 'VITE_API_BASE_URL'],
  ['12', '', 'VITE_API_BASE_URL'],
])('build number "%s" and backend "%s": %s', (number, backend, refused) => {
  const trouble = troubleOf({ VITE_BUILD_NUMBER: number, VITE_API_BASE_URL: backend })
  // The message begins with the name of the refused setting; without trouble both sides are
  // undefined.
  expect(trouble?.split(' ')[0]).toBe(refused)
})
