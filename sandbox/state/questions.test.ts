import { ExamType } from 'shared/models/ExamQuestion.ts'
import { expect, it } from 'vitest'
import { entries, lookUp, phrases } from '../world/dictionary.ts'
import { wordFrom } from '../world/wordFrom.ts'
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
  const asked = known.flatMap(({ word }, id) => ask(word, type, id) ?? [])
  expect(asked.length).toBeGreaterThan(20)
  expect(asked.filter(({ choices }) => new Set(choices).size !== 4 || choices.length !== 4)).toEqual([])
})

it.each<[ExamType, string, readonly string[]]>([
  ['fillInBlankTypeWord', 'believe', ['think']],
  ['multipleChoiceAudio', 'arrive', ['رسیدن به', 'آمدن']],
  ['quickRecallSentence', 'Ali', ['Reza']],
])('has no second right answer, whatever chance decides: %s, %s', (type, word, rivals) => {
  const choices = entries.flatMap((_, id) => ask(word, type, id)?.choices ?? [])
  expect(choices).toContain(type === 'multipleChoiceAudio' ? lookUp(word)?.translations[0] : word)
  for (const rival of rivals) expect(choices).not.toContain(rival)
})

it('asks about the meaning that the box teaches', () => {
  expect(ask('glass', 'fillInBlankTypeWord', 1)?.question).toBe('This bottle is made of {{WORD}}.')
  expect(ask('glass', 'fillInBlankTypeWord', 1, 'لیوان')?.question).toContain('milk')
  expect(ask('moon', 'multipleChoiceImage', 1)?.image).toBeDefined()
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
