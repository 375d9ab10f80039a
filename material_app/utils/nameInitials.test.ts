/*
 * Checks that signs are skipped, that two Persian letters stay apart, and that a name without
 * letters or digits gives nothing.
 */
import { expect, it } from 'vitest'
import { nameInitials } from './nameInitials.ts'

it.each([
  ['the “smart” fridge', 'TS'],
  ['(2) «شب» – آخر', '2ش'],
  ['کتاب سبز', 'ک\u00A0س'],
  ['… !', ''],
])('shortens "%s" to "%s"', (name, initials) => expect(nameInitials(name)).toBe(initials))
