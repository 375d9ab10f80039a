/*
 * Pins what masking hides and, just as much, what it must leave readable, such as ids, times and
 * plain addresses. Rules for text are tried on strings, rules for names on nested objects.
 */
import { expect, it } from 'vitest'
import { maskSecrets, maskSent, maskText } from './maskSecrets.ts'

// Phone numbers and e-mail addresses keep their last two signs, bank data and tokens none. Where
// the groups of a Persian number stand in reverse, the two that stay come from its prefix: ۱۲ of
// ۰۹۱۲.
it.each([
  ['call 09123456789 now', 'call ***89 now'],
  ['+98 912 345 6789', '***89'],
  ['۰۹۱۲۳۴۵۶۷۸۹', '***۸۹'],
  ['۶۷۸۹  ۳۴۵  ۰۹۱۲', '***۱۲'],
  ['from sara.k+1@mail.example.com', 'from ***om'],
  ['IR82 0540 1026 8002 0817 9090 02', '***'],
  ['6037-9975-1234-5678', '***'],
  ['sent {"iban":"820540102680020817909002","name":"Mina Rahimi"} to /bank-info', 'sent *** to /bank-info'],
  ['Authorization: Bearer 12|abc.DEF', 'Authorization: Bearer ***'],
  ['/oauth2/callback?code=4/0Ab&state=x', '/oauth2/callback?code=***&state=x'],
  ['{"access_token":"abc","code":12345,"id":7}', '{"access_token":"***","code":***,"id":7}'],
  ['eyJhbGciOi.eyJzdWIi.sig-1', '***'],
])('hides the secret in %s', (text, expected) => expect(maskText(text)).toBe(expected))

// Near misses: sixteen digits that begin with 1 are no card, and 9123456789ab is no phone number
// because letters follow its digits.
it.each([
  '1767139200123456',
  '1767139200123',
  '0194c3a2-98e1-7c11-a912-345678901234',
  'Request failed with status code 500',
  'https://tavik.example/home/movies/9120?referralCode=R9',
  '2025-12-31T09:12:34.567Z',
  'https://cdn.example/9123456789ab/720p.m3u8',
])('leaves %s alone', text => expect(maskText(text)).toBe(text))

// The address has 300,000 signs after its path begins. A pattern that started anew at each "eyJ"
// would read the rest each time, and the work would grow with the square of the length.
it('holds nobody up with a long address', () => {
  const address = `https://tavik.example/home/${'eyJ-a'.repeat(60_000)}`
  expect(maskSent(address)).toBe(address)
})

it('cuts every address that leaves the device after its path, and leaves other text alone', () => {
  // "Really?" and "50%?" have a question mark but no slash before it, so they don't count as
  // addresses.
  const told = 'Really? At https://cdn.example/1.m3u8?sign=a#b (/home?invite=c) or "tavik://home#d"; e/f: 50%? No #1'
  expect(maskSent({ told: [told] })).toEqual({
    told: ['Really? At https://cdn.example/1.m3u8 (/home) or "tavik://home"; e/f: 50%? No #1'],
  })
  expect(maskSecrets(told)).toBe(told)
})

it('hides by the name of a value, however deep, and touches neither the original nor what only sounds alike', () => {
  // The key token_fp doesn't end in "token", and fcm_token holds an object, so its inside is
  // looked at instead. In body, the mere presence of iban hides the whole object.
  const sent = {
    user: { id: '7', mobile: 9123456789, email: '' },
    headers: { Authorization: 'Bearer x' },
    fcm_token: { token_fp: 'ab12', event: 'token_obtained' },
    codes: [{ code: '12345' }],
    bank_info: { iban: '82054010268002081790900', name: 'Mina Rahimi' },
    body: { name: 'Mina Rahimi', iban: '' },
  }
  const original = structuredClone(sent)
  expect(maskSecrets(sent)).toEqual({
    user: { id: '7', mobile: '***89', email: '' },
    headers: { Authorization: '***' },
    fcm_token: { token_fp: 'ab12', event: 'token_obtained' },
    codes: [{ code: '***' }],
    bank_info: '***',
    body: '***',
  })
  expect(sent).toEqual(original)
})

it('gives only the text of an error, not the request that it carries', () => {
  const error = Object.assign(new Error('no user 09123456789'), { config: { headers: { Authorization: 'Bearer x' } } })
  expect(maskSecrets([error])[0]).toMatch(/^Error: no user \*\*\*89\n/)
})

it('copies what holds itself', () => {
  const film = { token: 'x', similar: [] as object[] }
  film.similar.push(film)
  const copy = maskSecrets(film)
  expect(copy.token).toBe('***')
  expect(copy.similar).toEqual([copy])
  // Equality alone would accept a second copy; this proves that the circle closes on the copy
  // itself.
  expect(copy.similar[0]).toBe(copy)
})
