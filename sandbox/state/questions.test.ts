/*
 * Checks the exam questions made about words, mostly by asking every dictionary word for one type
 * and judging all the results together. Each call goes through a helper that gives undefined where
 * the wished type can't be made, so words without the material drop out. The id given to a word is
 * part of the seed, so running through many ids tries many draws, yet a failure comes back the
 * same on each run.
 */
import { isDeepStrictEqual } from 'node:util'
import { ExamType } from 'shared/models/ExamQuestion.ts'
import { expect, it } from 'vitest'
import { entries, lookUp, phrases } from '../world/dictionary.ts'
import { wordFrom } from '../world/wordFrom.ts'
import { pairsBox } from '../world/wordPairs.ts'
import { questionsAbout } from './questions.ts'

const ask = (word: string, type: ExamType, id: number, translation?: string) => {
  const [question] = questionsAbout({ ...wordFrom(word, translation), id, categoryIds: [], createdAt: '' }, 1, type)
  // Where there is no such question, another one comes.
  const isWished = question?.type === ExamType.wireText(type)
  return isWished ? (question.question as { question: string; choices: readonly string[]; image?: unknown }) : undefined
}

const known = [...entries, ...phrases].filter(({ translations }) => translations.length)

it.each<ExamType>([
  'multipleChoiceAudio',
  'multipleChoiceSentence',
  'multipleChoiceImage',
  'quickRecallSentence',
  'fillInBlankTypeWord',
])('always has four different choices: %s', type => {
  // The place in the list serves as the id, so every word also gets a seed of its own.
  const asked = known.flatMap(({ word }, id) => ask(word, type, id) ?? [])
  // Without this, a type that is never made would pass the next check with an empty list.
  expect(asked.length).toBeGreaterThan(20)
  expect(asked.filter(({ choices }) => new Set(choices).size !== 4 || choices.length !== 4)).toEqual([])
})

it.each<[ExamType, string, readonly string[]]>([
  ['fillInBlankTypeWord', 'believe', ['think']],
  ['fillInBlankTypeWord', 'meeting', ['play']],
  ['multipleChoiceAudio', 'arrive', ['رسیدن به', 'آمدن']],
  ['quickRecallSentence', 'Ali', ['Reza']],
])('has no second right answer, whatever chance decides: %s, %s', (type, word, rivals) => {
  // Only the id changes here: the same word is asked once for each entry, each time with other
  // rivals.
  const choices = entries.flatMap((_, id) => ask(word, type, id)?.choices ?? [])
  expect(choices).toContain(type === 'multipleChoiceAudio' ? lookUp(word)?.translations[0] : word)
  for (const rival of rivals) expect(choices).not.toContain(rival)
})

/** How often the answer is found by who doesn't read the question. */
function luckOf(guess: (choices: readonly string[], lastPlace: number) => number): number {
  let [asked, found, lastPlace] = [0, 0, 0]
  for (const [id, { word }] of entries.entries()) {
    const choices = ask(word, 'quickRecallSentence', id)?.choices
    if (!choices) continue
    const place = guess(choices, lastPlace)
    // The guess above must still see the place of the answer before; only then does this one take
    // over.
    lastPlace = choices.indexOf(word)
    asked++
    if (place === lastPlace) found++
  }
  // Four choices give blind luck about 0.25, so the limit of 0.35 below leaves room for chance.
  return found / asked
}

it('can only be answered by who reads the question', () => {
  const places = new Map(entries.map(({ word }, place) => [word, place]))
  const distance = (a = '', b = '') => Math.abs((places.get(a) ?? 0) - (places.get(b) ?? 0))
  // Picks the choice farthest from the others in dictionary order: for places 10, 12, 15 and 90
  // the sums are 87, 83, 83 and 233, so the last.
  const loneliest = (choices: readonly string[]) => {
    const sums = choices.map(choice => choices.reduce((sum, other) => sum + distance(choice, other), 0))
    return sums.indexOf(Math.max(...sums))
  }
  // Step 0 repeats the last place and the others move on from it, which covers every fixed pattern
  // of this sort.
  for (const step of [0, 1, 2, 3]) expect(luckOf((_, last) => (last + step) % 4)).toBeLessThan(0.35)
  expect(luckOf(loneliest)).toBeLessThan(0.35)
  const truths = pairsBox.words.slice(0, 500).flatMap(word => {
    const [question] = questionsAbout(word, 1, 'matchingVisual')
    // A word without a photo gets questions of other types instead, and these must not count as
    // false ones.
    return question?.type === 'matching_visual' ? isDeepStrictEqual(question.answer, { answer: true }) : []
  })
  const trueOnes = truths.filter(Boolean).length
  expect(trueOnes / truths.length).toBeGreaterThan(0.35)
  expect(trueOnes / truths.length).toBeLessThan(0.65)
})

it('asks about the meaning that the box teaches', () => {
  expect(ask('glass', 'fillInBlankTypeWord', 1)?.question).toBe('This bottle is made of {{WORD}}.')
  expect(ask('glass', 'fillInBlankTypeWord', 1, 'لیوان')?.question).toContain('milk')
  expect(ask('moon', 'multipleChoiceImage', 1)?.image).toBeDefined()
  // Its picture shows a train as well.
  expect(ask('night', 'multipleChoiceImage', 1)).toBeUndefined()
  // The rule about scenes holds only where there are choices; recalling the word from the same
  // picture is allowed.
  expect(ask('night', 'quickRecallImage', 1)?.image).toBeDefined()
  // Of this one the dictionary knows nothing but the translation.
  for (const type of ['fillInBlankTypeWord', 'quickRecallSentence'] as const) {
    expect(ask('table', type, 1)).toBeDefined()
    expect(ask('table', type, 1, 'جدول')).toBeUndefined()
  }
})

it('never names the word in its definition', () => {
  const named = known.filter(({ word }, id) =>
    ask(word, 'quickRecallSentence', id)
      ?.question.split(/[^\p{L}'-]+/u)
      .includes(word),
  )
  expect(named).toEqual([])
})
