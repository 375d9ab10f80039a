/*
 * Collects the media addresses that the lists below name and requests each of them, so that the
 * data cannot point to a missing file unnoticed.
 */
import { expect, it } from 'vitest'
import { visitor } from './visitor.ts'

const lists = [
  'home/v3?per_page=30',
  'home/v3/more?per_page=100',
  'search/?per_page=100',
  'video-box/movies?per_page=100',
  'stream-box/channels',
  'leitner-box/leitners/?type=admin',
  'leitner-box/leitners/default-covers',
  'leitner-box/leitners/1/words?per_page=100',
  'basic/chat-guide',
]

it('names only pictures, films and subtitles that are there, but for two that lack on purpose', {
  timeout: 30_000,
}, async () => {
  const { get } = await visitor()
  const answers = await Promise.all(lists.map(async path => (await get(`/api/v1/${path}`)).text()))
  // Takes whole JSON strings that contain `/media/`, without their quotes. The set keeps an
  // address from being requested twice.
  const paths = new Set(answers.flatMap(answer => answer.match(/(?<=")[^"]*\/media\/[^"]+/g) ?? []))
  // Without this, a pattern that finds nothing would let the test pass.
  expect(paths.size).toBeGreaterThan(300)
  const lost: string[] = []
  for (const path of paths) if ((await get(path)).status !== 200) lost.push(new URL(path).pathname)
  expect(lost.sort()).toEqual(['/media/cuts/four-languages-one-table/ar.vtt', '/media/lost-on-the-way/master.m3u8'])
})
