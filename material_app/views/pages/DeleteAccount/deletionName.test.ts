/*
 * Checks which typed names are accepted for a deletion, and in which form they are passed on.
 */
import { expect, it } from 'vitest'
import { deletionName } from './deletionName.ts'

// A number loses its spaces, zero or country code; an address loses outer spaces and capitals.
it.each([
  ['۰۹۱۲ ۱۲۳ ۴۵۶۷', '9121234567'],
  ['+98 912 123 4567', '9121234567'],
  ['Mina@Example.com ', 'mina@example.com'],
  ['mina.r+films@mail.example-site.ir', 'mina.r+films@mail.example-site.ir'],
])('takes %j as %s', (typed, name) => {
  expect(deletionName(typed)).toEqual({ name, error: undefined })
})

// "mina@example" has no dot after the @, and "mina..r" has nothing between its dots.
it.each(['', '0912', 'mina@', 'mina@example', 'mina @example.com', 'mina..r@example.com', '@example.com'])(
  'refuses %j',
  typed => {
    expect(deletionName(typed).error).toBeDefined()
  },
)
