/*
 * Checks the form fields that a report becomes: their names, their text values, what is left out,
 * and the photo file.
 */
import { expect, it } from 'vitest'
import { User } from '../models/User.ts'
import { buildReportFormData } from './buildReportFormData.ts'

/**
 * Spreading a form gives its name and value pairs in the order they were appended, so order is
 * checked too.
 */
const fieldsOf = (report: Parameters<typeof buildReportFormData>[0]) => [...buildReportFormData(report)]

it('says who reports, never the whole account', () => {
  const user = User.create({
    id: '7',
    mobile: '9121234567',
    bank_info: { iban: '1', name: 'M' },
    birthdate: '1998-06-14',
  })
  expect(fieldsOf({ type: 'comment', data: { message: 'Lovely', user } })).toEqual([
    ['type', 'comment'],
    ['data[message]', 'Lovely'],
    ['data[user][id]', '7'],
    ['data[user][mobile]', '9121234567'],
  ])
})

// Null adds no field, and only objects in a list get an index. The text "7" parses to a number, so
// it is kept as it stands. The empty blob has size 0 and adds no photo.
it.each([
  [
    { data: { device: { screen: { width: 5 }, tags: ['a', 'b'], parts: [{ id: 1 }], none: null } } },
    [
      ['data[device][screen][width]', '5'],
      ['data[device][tags][]', 'a'],
      ['data[device][tags][]', 'b'],
      ['data[device][parts][0][id]', '1'],
    ],
  ],
  [
    { data: '[1,2]' },
    [
      ['data[]', '1'],
      ['data[]', '2'],
    ],
  ],
  [{ data: '7' }, [['data', '7']]],
  [{ message: 'Hi', photo: new Blob([]) }, [['data[message]', 'Hi']]],
])('%j becomes fields', (report, fields) => {
  expect(fieldsOf(report)).toEqual([['type', ''], ...fields])
})

it('takes a picture along as a file', () => {
  const photo = buildReportFormData({ photo: new Blob(['x']) }).get('photo') as File
  // The name comes from the clock, so only its shape can be checked.
  expect(photo.name).toMatch(/^\d+\.jpg$/)
  expect(photo.type).toBe('image/jpeg')
})
