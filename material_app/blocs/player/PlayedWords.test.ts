/*
 * Checks what PlayedWords still knows about the box and the colours of a title when the backend
 * fails, has no box, leaves the count out or is slow. The tests script the answers of
 * `getLinkedLeitner` one by one; the other stubbed calls stay pending, so they change nothing.
 * What was learned is kept outside the bloc, in the shared boxes, which is why a second
 * PlayedWords can show it at once.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { Leitner } from 'shared/models/Leitner.ts'
import { defaultWordColor } from 'shared/models/LeitnerColor.ts'
import { Movie } from 'shared/models/Movie.ts'
import { CallFailure } from 'shared/resources/CallFailure.ts'
import type { DataManager } from 'shared/resources/DataManager.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { PlayedWords } from './PlayedWords.ts'

const currentMedia = Movie.create({ id: 12 })
const lost = new CallFailure('connection', 'no way out')
/**
 * A 404 is an answer: the title has no box yet, so the count is 0. A lost connection leaves the
 * box unknown.
 */
const missing = new CallFailure('status', '', { status: 404, text: {} })
const nineWords = { status: true, data: { id: 5, knowledge_box: { vocab_count: 9 } } }
const never = () => Object.assign(new Promise(() => undefined), { cancel: vi.fn() })

const getLinkedLeitner = vi.fn()
Bloc.mainDataManager = {
  getLinkedLeitner,
  getKnowledgePerLeitner: never,
  getSubtitleUserWords: never,
} as unknown as DataManager
const tellUser = vi.spyOn(Bloc, 'tellUser').mockImplementation(() => undefined)
vi.spyOn(Bloc, 'reportException').mockImplementation(() => undefined)

beforeEach(() => {
  installTestBlocs()
  // The reset also drops queued answers that a test did not use up, so they cannot reach the next
  // one.
  getLinkedLeitner.mockReset().mockImplementation(never)
})

function begin() {
  const words = new PlayedWords({ currentMedia })
  words.begin()
  return words
}

it('takes no lost answer for an empty box, and keeps the last number', async () => {
  getLinkedLeitner.mockRejectedValueOnce(lost).mockRejectedValueOnce(lost).mockRejectedValueOnce(missing)
  const words = begin()
  await vi.waitFor(() => expect(words.isBoxLoading).toBe(false))
  // The load from `begin` is quiet. The failure is told once the viewer waits for the box, as in
  // `findLinkedLeitner`.
  expect(tellUser).not.toHaveBeenCalled()
  expect(await words.findLinkedLeitner()).toBeUndefined()
  expect(tellUser).toHaveBeenCalledExactlyOnceWith({ kind: 'failed', failure: lost })
  expect(await words.findLinkedLeitner()).toEqual({ id: undefined, count: 0 })

  getLinkedLeitner.mockResolvedValueOnce(nineWords).mockRejectedValueOnce(lost)
  words.reload()
  await vi.waitFor(() => expect(words.linkedLeitner).toEqual({ id: 5, count: 9 }))
  words.reload()
  await vi.waitFor(() => expect(words.isBoxLoading).toBe(false))
  // The new bloc gets no answer of its own: its 5 and 9 are read synchronously from the kept box.
  expect([words.linkedLeitner, begin().linkedLeitner]).toEqual(Array(2).fill({ id: 5, count: 9 }))
})

it('takes no box for empty whose answer does not say how many words it holds', async () => {
  const silent = { status: true, data: { id: 5 } }
  getLinkedLeitner.mockResolvedValueOnce(silent).mockResolvedValueOnce(nineWords).mockResolvedValueOnce(silent)
  const words = begin()
  const counts: unknown[] = []
  // The counts run undefined, 9, 9: at first no number is known, then 9 is told, and the last
  // answer names the same box 5 without a number, so the 9 stays. The reload of the last round
  // gets the pending default.
  for (let answer = 0; answer < 3; answer++) {
    await vi.waitFor(() => expect(words.isBoxLoading).toBe(false))
    counts.push(words.linkedLeitner?.count)
    words.reload()
  }
  expect([words.linkedLeitner?.id, counts]).toEqual([5, [undefined, 9, 9]])
})

it('shows an added word in the lines at once, and in the numbers when it has arrived', async () => {
  const words = begin()
  const arrival = new Promise(resolve => setTimeout(resolve))
  // Not awaited yet: the colouring happens before the first `await` in `showAdded`, the numbers
  // change after `arrival`.
  const shown = words.showAdded({ forms: ['sea'], box: Leitner.create({ id: 5 }), title: currentMedia, arrival })
  expect(words.coloring.findSubtitleMatches('The sea.')).toEqual([{ from: 1, to: 1, color: defaultWordColor }])
  expect([words.linkedLeitner, words.selectedLeitnerColors.colors]).toEqual([undefined, []])
  await shown
  expect(words.linkedLeitner).toEqual({ id: 5, count: 1 })
  expect(words.selectedLeitnerColors.colors).toMatchObject([{ id: 5, color: defaultWordColor, count: 1 }])
})
