/*
 * Checks that wishes change the answers of the sandbox, whether they come in the header X-Sandbox
 * or in the cookie that an address sets. One visitor signs in before the tests and serves them
 * all, so they share one app and its state. Wishes go with single calls, so none carries over to
 * the next test.
 */
import { expect, it } from 'vitest'
import { visitor } from './visitor.ts'

const { app, user, get } = await visitor()

it('gives the trouble that was ordered by an address, until it is taken back', async () => {
  // Only the pair before the first semicolon goes back to the app; the rest are attributes of the
  // cookie.
  const [cookie = ''] = (await get('/api/sandbox?refuse&only=profile')).headers.get('Set-Cookie')?.split(';') ?? []
  const answer = async (path: string, headers = {}) => (await get(path, { Cookie: cookie, ...headers })).json()

  expect(await answer('/api/v1/user/profile')).toEqual({ status: false, message: expect.any(String), data: [] })
  // The empty cookie replaces the one that is otherwise sent, so nothing is ordered here.
  expect(await answer('/api/v1/user/profile', { Cookie: '' })).toMatchObject({ status: true })
  // Carries the cookie, but its address has no "profile" in it.
  expect(await answer('/api/v1/recently-played/')).toMatchObject({ status: true })
  expect((await get('/api/sandbox', { Cookie: cookie })).headers.get('Set-Cookie')).toContain('sandbox=; Max-Age=0')
})

it.each([
  ['pages=3', 3, 3],
  ['empty', 0, 20],
])('gives lists as they are wished for: %s', async (wish, length, perPage) => {
  const page = async (headers = {}) => (await get('/api/v1/search/?per_page=20', headers)).json()
  // Without a wish the page is full, so the difference below comes from the wish.
  expect((await page()).data.result).toHaveLength(20)
  const { data } = await page({ 'X-Sandbox': wish })
  expect([data.result.length, data.meta.per_page]).toEqual([length, perPage])
})

it('damages one section of the home page', async () => {
  const { data } = await (await get('/api/v1/home/v3', { 'X-Sandbox': 'damage=whats_new' })).json()
  const damaged = data.result.filter(({ items }: { items: unknown }) => typeof items === 'string')
  // The list must match in length too, so a second damaged section would fail.
  expect(damaged).toMatchObject([{ type: 'whats_new' }])
})

it('asks with one type of question only', async () => {
  const path = '/api/v2/leitner-box/exam/start?leitner_id=2&exam_source=leitner&review_type=learning'
  const headers = { ...user, 'X-Sandbox': 'question=write_the_word' }
  const { data } = await (await app.request(path, { method: 'POST', headers })).json()
  const types = data.flatMap(({ questions }: { questions: { type: string }[] }) => questions.map(({ type }) => type))
  // Expects exactly 20 questions, over all the groups together.
  expect(types).toEqual(Array(20).fill('write_the_word'))
})

it('leaves out what the app has to do without, and no more', async () => {
  const lean = async (path: string) => (await (await get(path, { 'X-Sandbox': 'lean' })).json()).data
  const [category] = (await lean('/api/v1/leitner-box/leitners/2/categories')).result
  expect(category).toMatchObject({ id: expect.any(Number), name: expect.any(String) })
  for (const key of ['leitner_id', 'words_count']) expect(category).not.toHaveProperty(key)

  const { result } = await lean('/api/v2/leitner-box/root')
  const types = result.map(({ type }: { type: string }) => type)
  expect(types).toContain('review_time')
  // Nobody has learned yet.
  expect(types).not.toContain('leitner_last_activity')
})
