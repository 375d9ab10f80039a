import { expect, it } from 'vitest'
import { alignLines } from './alignLines.ts'

type Times = readonly (readonly [start: number, end: number])[]

const linesOf = (times: Times) => times.map(([start, end], index) => ({ index, start, end, text: String(index) }))

const english: Times = [
  [1, 2],
  [2, 4],
  [9, 12],
]

it.each<[string, string, string]>([
  ['a moment later', '1.3-2.3 2.3-4.3 9.4-12.4', '1-2 2-4 9-12'],
  ['a moment earlier', '0.7-1.7 1.8-3.7 8.6-11.6', '1-2 2-4 9-12'],
  ['in two parts', '1.3-2.3 2.3-3 3-4.3 9.3-12.3', '1-2 2-3 3-4 9-12'],
  ['for two lines at once', '1.3-4.3', '1-4'],
  ['where nobody speaks', '0-0.5 1-2 2-4 4.1-4.9 6-7', '0-0.5 1-2 2-4 4.1-4.9 6-7'],
  ['much later', '3-4 5.5-7', '3-4 5.5-7'],
])('gives lines the times of those that they belong to: %s', (_, given, expected) => {
  const times = given.split(' ').map(line => line.split('-').map(Number) as [number, number])
  const aligned = alignLines(linesOf(times), linesOf(english))
  expect(aligned.map(({ start, end }) => `${start}-${end}`).join(' ')).toBe(expected)
})
