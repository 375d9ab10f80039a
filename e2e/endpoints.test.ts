/*
 * Walks the endpoint tables against one backend that is started before the tests and closed after
 * them. The tables are merged into `rows`, whose answers must carry data, and `commands`, for
 * which a true status is enough. A further test holds the names on a guest's client against both
 * tables and the `local` list, so a new call without a row fails.
 */
import { isJson } from 'shared/models/fields.ts'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Backend, startBackend } from './backend.ts'
import { accountCommands, accountRows, socialRows } from './endpoints/account.ts'
import { boxRows, learningCommands, reviewRows, wordRows } from './endpoints/learning.ts'
import { mediaCommands, mediaRows } from './endpoints/media.ts'
import type { Rows } from './endpoints/Rows.ts'

const rows: Rows = { ...accountRows, ...socialRows, ...boxRows, ...wordRows, ...reviewRows, ...mediaRows }
const commands: Rows = { ...accountCommands, ...learningCommands, ...mediaCommands }

/** They don't ask the backend. */
const local = ['getRecentSearches', 'saveRecentSearch', 'deleteRecentSearch', 'clearRecentSearches']

let backend: Backend
beforeAll(async () => {
  backend = await startBackend()
})
afterAll(() => backend.close())

/** The items of a page or list; any other answer counts as one item. */
const itemsOf = (data: unknown) => {
  // A page is told by its `meta` key. An empty list stays empty, and a missing answer becomes
  // `[undefined]`; the row's test refuses both.
  const items = isJson(data) && 'meta' in data ? data.result : data
  return Array.isArray(items) ? items : [items]
}

it('every call of the DataManager has a row in e2e/endpoints', () => {
  const known = new Set([...local, ...Object.keys(rows), ...Object.keys(commands)])
  expect(Object.keys(backend.guest()).filter(name => !known.has(name))).toEqual([])
})

it.each(Object.entries(rows))('%s brings something that the app can read', async (_, row) => {
  const { status, data } = await row({ call: await backend.signIn(), backend })
  expect(status).toBe(true)
  expect(itemsOf(data)).not.toEqual([])
  expect(itemsOf(data)).not.toContain(undefined)
})

it.each(Object.entries(commands))('%s is done', async (_, row) => {
  expect(await row({ call: await backend.signIn(), backend })).toMatchObject({ status: true })
})
