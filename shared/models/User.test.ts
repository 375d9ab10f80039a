/*
 * Checks the account in both directions, as it is read from the backend's shapes and as it is
 * written for a request, and then the models that nest it. The cases share `sara`, whose avatar is
 * a list and whose bank account is an object, the two values that are written in another shape.
 */
import { describe, expect, it } from 'vitest'
import { AuthToken } from './AuthToken.ts'
import { IncomeShareData } from './IncomeShareData.ts'
import { toIdentityMap, User } from './User.ts'

const sara = {
  id: 12,
  username: 'sara',
  mobile: '9120000000',
  region: '+98',
  goal: ['travel', 'work'],
  is_complete: true,
  avatar: [{ url: 'sara.svg', ratio: '1:1' }, { url: 'old.svg' }],
  bank_info: { iban: 'IR00', name: null },
  birthdate: '',
}

describe('an account', () => {
  it('is read from its own odd shapes', () => {
    // The numeric id becomes a text, and the first photo of the list becomes the avatar.
    expect(User.fromJson(sara)).toMatchObject({ id: '12', avatar: { url: 'sara.svg' }, bank_info: { iban: 'IR00' } })
    expect(User.fromJson({ bank_info: { iban: '' }, avatar: [] })).toMatchObject({ id: undefined, avatar: undefined })
    // With an empty number and no name there is no account left to keep.
    expect(User.fromJson({ bank_info: { iban: '' } }).bank_info).toBeUndefined()
  })

  it('is sent with what is set, and nothing else', () => {
    expect(User.toJson(User.create({ region: '+98', mobile: '9120000000' }))).toEqual({
      region: '+98',
      mobile: '9120000000',
    })
    // The avatar goes out as a single photo and the bank account as a JSON text, in which the null
    // name remains. The empty birthdate is deleted by the record's `write`.
    expect(User.toJson(User.fromJson(sara))).toEqual({
      id: '12',
      username: 'sara',
      mobile: '9120000000',
      region: '+98',
      goal: ['travel', 'work'],
      is_complete: true,
      avatar: { url: 'sara.svg', ratio: '1:1', index: null, sizes: null },
      bank_info: '{"iban":"IR00","name":null}',
    })
  })

  it('signs reports with its identity alone', () => {
    // `sara` has no email, so that key is filtered out, and the password is never picked.
    expect(toIdentityMap(User.fromJson({ ...sara, password: 'secret' }))).toEqual({
      id: '12',
      username: 'sara',
      mobile: '9120000000',
    })
    // The default parameter lets a report be signed when nobody is signed in.
    expect(toIdentityMap(undefined)).toEqual({})
  })
})

it('needs token and user to sign in', () => {
  expect(AuthToken.fromJson({ token: 't', user: sara }).user.id).toBe('12')
  // The error names the record and the field that lacks its value.
  expect(() => AuthToken.fromJson({ token: 't' })).toThrow('AuthToken.user: expected a value')
})

it('previews a shared box', () => {
  expect(IncomeShareData.fromJson({ shared_by: sara })).toMatchObject({ name: '', shared_by: { id: '12' } })
  const unknown = { updated_at: undefined, word_count: undefined, shared_by: undefined }
  // 'today' can't be read as a date, so it counts as missing instead of failing the whole box.
  expect(IncomeShareData.fromJson({ updated_at: 'today' })).toMatchObject(unknown)
})
