import { expect, it } from 'vitest'
import { createSandbox } from './app.ts'

const app = createSandbox()

it.each([
  ['the-yellow-umbrella/master.m3u8', 200, 'application/vnd.apple.mpegurl'],
  ['the-yellow-umbrella/360p/000.ts', 200, 'video/mp2t'],
  ['the-yellow-umbrella/fa.srt', 200, 'application/x-subrip; charset=utf-8'],
  ['the-yellow-umbrella/fa.vtt', 200, 'text/vtt; charset=utf-8'],
  ['the-yellow-umbrella/360p/999.ts', 404, 'application/json'],
  ['..%2fapp.ts', 404, 'application/json'],
  ['..%5capp.ts', 404, 'application/json'],
])('answers for %s with %i, %s', async (path, status, type) => {
  const answer = await app.request(`/media/${path}`)
  expect([answer.status, answer.headers.get('Content-Type')]).toEqual([status, type])
})

it.each([
  ['bytes=0-99', 206],
  ['bytes=9999999-', 416],
])('answers for the part %s of a file with %i', async (Range, status) => {
  const answer = await app.request('/media/the-yellow-umbrella/360p/000.ts', { headers: { Range } })
  expect(answer.status).toBe(status)
})
