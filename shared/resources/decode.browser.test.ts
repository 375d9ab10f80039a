/*
 * Checks with real workers that `decode` gives the same outcome wherever the reading happens,
 * counting the messages posted to see which way was taken.
 */
import { expect, it, vi } from 'vitest'
import { pageOf } from '../models/PageAbleContent.ts'
import { Series } from '../models/Series.ts'
import { decode } from './decode.ts'

const answer = (series: object[]) => JSON.stringify({ status: true, data: { result: series } })
const long = 'x'.repeat(1000)

it('reads large answers in the worker, small ones on the page, with the same outcome', async () => {
  const jobs = vi.spyOn(Worker.prototype, 'postMessage')
  // Each item carries 1,000 characters, so 300 of them pass the 262,144 from which `decode` uses
  // the worker, while 3 stay far below.
  const series = (count: number) => Array.from({ length: count }, (_, id) => ({ id, description: long }))
  const [large, larger, small] = await Promise.all(
    [300, 600, 3].map(count => decode(answer(series(count)), pageOf(Series))),
  )
  expect(jobs).toHaveBeenCalledTimes(2)
  expect([large, larger, small].map(each => each?.data?.result?.length)).toEqual([300, 600, 3])
  expect(small?.data?.result?.[1]).toEqual(large?.data?.result?.[1])

  const broken = decode(JSON.stringify({ status: true, data: long.repeat(300) }), pageOf(Series))
  await expect(broken).rejects.toThrow('expected a page, found "xxx')
})

it('reads a large answer on the page when the worker stops', async () => {
  const jobs = vi.spyOn(Worker.prototype, 'postMessage')
  const reading = decode(answer([{ id: 1, description: 'x'.repeat(300_000) }]), pageOf(Series))
  // `decode` posts its job before it first waits, so the spy already knows the worker here.
  const worker = jobs.mock.contexts.at(-1) as Worker
  worker.terminate()
  // Terminating fires no event of its own; this one makes the waiting job fall back to the page.
  worker.dispatchEvent(new ErrorEvent('error'))
  expect((await reading)?.data?.result?.[0]?.id).toBe(1)
})
