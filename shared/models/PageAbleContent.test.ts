/*
 * Checks where `readPage` finds the items of a page and when `isLastPage` takes a page for the
 * last.
 */
import { expect, it } from 'vitest'
import { isLastPage, readPage } from './PageAbleContent.ts'
import { Vocab } from './Vocab.ts'

const page = (current_page: number | undefined, last_page: number | undefined, ...counts: number[]) =>
  readPage(Vocab, { result: counts.map(vocab_count => ({ vocab_count })), meta: { current_page, last_page } })

it('reads items from "result", else from "data", and nothing from other shapes', () => {
  expect(readPage(Vocab, { data: [{ vocab_count: 1 }] }).result).toHaveLength(1)
  // An empty `result` still wins, since only null or undefined gives way to `data`.
  expect(readPage(Vocab, { result: [], data: [{}] }).result).toEqual([])
  expect(readPage(Vocab, { result: {} }).result).toBeUndefined()
})

it('goes on after a page whose numbers are texts, and keeps one whose links or numbers are empty lists', () => {
  const meta = { current_page: '1', last_page: '3', per_page: '20' }
  // The texts must become numbers first: compared as texts, '10' would come before '9'.
  expect(isLastPage(readPage(Vocab, { result: [{}], meta }))).toBe(false)
  expect(readPage(Vocab, { result: [{}], links: [], meta: [] }).result).toHaveLength(1)
})

it.each([
  [1, 3, false],
  [3, 3, true],
  [4, 3, true],
  [undefined, undefined, true],
  [undefined, 3, false],
])('page %s of %s is the last one: %s', (current, last, expected) => {
  // With both numbers unknown the page is the last, with only one unknown it is not.
  expect(isLastPage(page(current, last))).toBe(expected)
})
