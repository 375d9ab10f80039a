/*
 * Tests how days, weeks and levels of learning are counted, by requests to the app alone.
 * `learner` signs in a new visitor in Tehran's time zone and returns helpers that ask, post,
 * practise and read the check-ins. Tests that depend on the day set the clock before they create
 * the learner, and move it on between steps.
 */
import type { DailyCheckInItem } from 'shared/models/DailyCheckInItem.ts'
import { examAnswerToSubmitEntry, Question } from 'shared/models/ExamItem.ts'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { visitor } from './visitor.ts'

/** In Tehran, where the day begins at 20:30 of the day before. */
const timeIn = (time: string) => vi.setSystemTime(`${time}:00+03:30`)
const place = { 'X-Client-Timezone': 'Asia/Tehran' }

// Only `Date` is faked. Real timers keep running, so awaited requests can finish.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'] }))
afterEach(() => void vi.useRealTimers())

async function learner() {
  const { app, user } = await visitor(place)
  const headers = { ...user, ...place }
  const ask = async (path: string, more = {}) => {
    const answer = await app.request(`/api/${path}`, { headers: { ...headers, ...more } })
    // Only `data` is handed on and the status is not checked, so a refused request shows up as
    // unexpected data in the test.
    return (await answer.json()).data
  }
  const post = async (path: string, body?: object) =>
    (await (await app.request(`/api/${path}`, { method: 'POST', headers, body: JSON.stringify(body) })).json()).data
  /** Answers the first words of a box right. */
  const practise = async (count: number, kind: 'learning' | 'exam', source = 'leitner') => {
    const exam = 'v2/leitner-box/exam'
    const items = await post(`${exam}/start?leitner_id=2&exam_source=${source}&review_type=${kind}&count=${count}`)
    for (const { questions } of items) {
      // One answer per item is enough: it is built from the item's first question and submitted
      // before the next item's.
      const answers = [examAnswerToSubmitEntry(0, Question.fromJson(questions[0]))]
      await post(`${exam}/submit`, { answers })
    }
    // An exam may hold fewer words than `count` asks for, and the tests read from this number how
    // many were due.
    return items.length
  }
  const checkIns = async (period: string, language = 'fa'): Promise<readonly DailyCheckInItem[]> =>
    ask(`v1/leitner-box/daily-check-ins?type=${period}`, { 'Accept-Language': language })
  return { ask, post, practise, checkIns }
}

it('words are due from the beginning of their day on, and a day is done when nothing of it is left', async () => {
  timeIn('2026-03-18T22:00')
  const { practise, checkIns } = await learner()
  // The daily list has seven days with today in fifth place: four days before it and two after it,
  // as the last check of this test shows.
  const today = async () => (await checkIns('daily'))[4]?.status
  expect(await today()).toBe('ignored')
  expect(await practise(2, 'learning')).toBe(2)
  expect(await today()).toBe('completed')

  // This is 20:31 UTC on 18 March, still the same UTC day as the step before. Only counting by
  // Tehran's day makes the two words due now, two hours after they were learned.
  timeIn('2026-03-19T00:01')
  expect(await today()).toBe('in_progress')
  expect(await practise(1, 'exam')).toBe(1)
  // One of the two due words is still open, so the day is not done.
  expect(await today()).toBe('in_progress')

  timeIn('2026-03-21T09:00')
  // Five are asked for and one comes: the word left over from 19 March. The one answered that day
  // is not due yet. So the 19th ends as half done and the 20th, without any practice, as missed.
  expect(await practise(5, 'exam')).toBe(1)
  expect((await checkIns('daily')).map(({ status }) => status).join(' ')).toBe(
    'none completed semi_completed missed completed upcoming upcoming',
  )
})

it('weeks begin on Saturday, and in English on Monday', async () => {
  timeIn('2026-03-18T22:00')
  const { checkIns } = await learner()
  const ends = async (language: string) => {
    const days = await checkIns('weekly', language)
    return [days.length, days[0]?.date, days.at(-1)?.date]
  }
  // 18 March 2026 is a Wednesday. Four whole weeks are shown and the last one contains today, so
  // it ends on Friday the 20th, or in English on Sunday the 22nd.
  expect(await ends('fa')).toEqual([28, '2026-02-21', '2026-03-20'])
  expect(await ends('en')).toEqual([28, '2026-02-23', '2026-03-22'])
})

it('a step of the reviews shows the boxes with its words alone, and a known word stays known', async () => {
  const { ask, post, practise } = await learner()
  await practise(3, 'learning')
  const step = await ask('v1/leitner-box/review-stats/leitners?level=1')
  // `toMatchObject` ignores further fields but not further items, so this also proves that no
  // other box is listed.
  expect(step.result).toMatchObject([{ id: 2, knowledge_box: { vocab_count: 3 }, review_status: 'reviewed' }])

  const { result } = await ask('v1/leitner-box/review-stats/words?level=1')
  await post('v1/leitner-box/knowledge-box', { word_id: result[0].id, status: 'knew' })
  // The right answer in this exam must not turn the status back into that of a word being learned.
  expect(await practise(1, 'exam', 'knew_words')).toBe(1)
  expect(await ask(`v1/leitner-box/leitners/2/words/${result[0].id}`)).toMatchObject({ knowledge_status: 'knew' })
})

it('a word that is no longer known counts as it did before', async () => {
  const { ask, post, practise } = await learner()
  await practise(1, 'learning')
  const words = (await ask('v1/leitner-box/leitners/2/words')).result
  const learned = words.find((word: { learning_level: number }) => word.learning_level === 1)
  const fresh = words.find((word: { learning_level: number }) => word.learning_level === 0)
  const before = await ask('v1/leitner-box/total-knowledge-map')
  // The two words take different ways back: the one at level 1 becomes "learning" again, the fresh
  // one at level 0 "none". The whole map has to equal the one from before.
  for (const { id: word_id } of [learned, fresh]) {
    for (const status of ['knew', 'learning']) await post('v1/leitner-box/knowledge-box', { word_id, status })
  }
  expect(await ask('v1/leitner-box/total-knowledge-map')).toEqual(before)
})
