/*
 * Checks when `LeitnerRootBloc` reads all its sections anew, when just the quick ones, and what it
 * keeps or drops. A stubbed `getLeitnerRoot` cuts the module's `types` into pages, and the tests
 * change `types` to show the list a backend whose content has moved on. The first test installs
 * the stub and the test blocs that the later ones go on using, so their order matters.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { LeitnerRootSection, type LeitnerRootType } from 'shared/models/LeitnerRootSection.ts'
import { CallFailure } from 'shared/resources/CallFailure.ts'
import { expect, it, vi } from 'vitest'
import { locator } from '../../start/locator.ts'
import { asCall } from '../../testing/asCall.ts'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { LeitnerRootBloc } from './LeitnerRootBloc.ts'

vi.spyOn(Bloc, 'reportException').mockImplementation(() => undefined)

/** Two sections a page. Each is described with the number of the answer. */
let types: readonly LeitnerRootType[] = ['exam', 'review_time', 'learning_stats', 'leitner_bank']
let answers = 0
const getLeitnerRoot = vi.fn((page: number, wanted?: readonly string[]) => {
  answers++
  const found = types.filter(type => !wanted || wanted.includes(type))
  // Pages count from 1: page 2 takes the indexes 2 and 3, so four types fill two pages.
  const result = found
    .slice(page * 2 - 2, page * 2)
    .map(type => LeitnerRootSection.fromJson({ type, description: String(answers) }))
  const meta = { current_page: page, last_page: Math.ceil(found.length / 2), per_page: 2 }
  return asCall(Promise.resolve({ status: true, data: { result, meta } }))
})

it('reads all anew after learning, else only what the clock changes, and keeps what it has when that fails', async () => {
  Bloc.mainDataManager = { getLeitnerRoot } as never
  installTestBlocs({ settings: { locale: 'en' } })
  const root = new LeitnerRootBloc()
  const shown = () => root.items.map(({ description }) => description).join(' ')
  await vi.waitFor(() => expect(shown()).toBe('1 1'))
  await root.loadNext()
  await root.update()
  // The quick reading is answer 3. It replaces `exam` and `learning_stats` where they stand, while
  // the other two keep what answers 1 and 2 said.
  expect(shown()).toBe('3 1 3 2')

  locator().learningChanges.add()
  const lost = asCall(Promise.reject(new CallFailure('timeout', '')))
  // This takes the place of a single call and leaves `answers` at 3, so the next full reading
  // brings 4 and 5.
  getLeitnerRoot.mockReturnValueOnce(lost)
  await root.update()
  expect([shown(), root.trouble]).toEqual(['3 1 3 2', undefined])
  // The failed refresh left `known` as it was, so this update still finds a difference and reads
  // both pages again.
  await root.update()
  expect(shown()).toBe('4 4 5 5')
})

it('adds a section that comes later, and drops one that has nothing to show any more', async () => {
  types = ['exam', 'leitner_last_activity']
  const root = new LeitnerRootBloc()
  const shown = () => root.items.map(({ type }) => type)
  await vi.waitFor(() => expect(shown()).toEqual(types))
  types = ['learning_stats', 'leitner_last_activity']
  await root.update()
  // It is asked for by another name, which this backend doesn't know.
  expect(shown()).toEqual(['leitner_last_activity', 'learning_stats'])
})

it('reads an empty answer again when the tab shows again', async () => {
  types = []
  const root = new LeitnerRootBloc()
  await root.update()
  await vi.waitFor(() => expect(root.isComplete).toBe(true))
  expect(root.items).toEqual([])
  types = ['exam']
  // With nothing held and the list complete, `update` goes to `refresh` even though neither
  // language nor learning has changed.
  await root.update()
  expect(root.items).toHaveLength(1)
})
