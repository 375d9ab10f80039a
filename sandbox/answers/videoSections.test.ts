/*
 * Follows the address behind each heading of five video pages and expects the list there to hold
 * something.
 */
import { expect, it } from 'vitest'
import { visitor } from '../visitor.ts'

const { get } = await visitor()

it.each([
  'video-box/movie-box?with_top_rated=1',
  'video-box/series-box',
  'stream-box/',
  'search/box',
  'home/v3?sections[]=genres',
])('leads from the headings of %s to their lists', async page => {
  const addresses = (await (await get(`/api/v1/${page}`)).text()).match(/(?<="more_url":")[^"]+/g) ?? []
  expect(addresses).not.toEqual([])
  for (const address of addresses) {
    // The base completes bare paths and is ignored for full addresses; only path and query are
    // used afterwards.
    const { pathname, search } = new URL(address.replace(',', ''), 'https://any.example')
    const { data } = await (await get(`/api/v1${pathname}${search}`)).json()
    expect(data.result, address).not.toEqual([])
  }
})
