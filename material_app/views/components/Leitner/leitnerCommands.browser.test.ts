import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { features } from 'material_app/utils/features.ts'
import { Leitner } from 'shared/models/Leitner.ts'
import { LeitnerCategory } from 'shared/models/LeitnerCategory.ts'
import { afterEach, beforeEach, expect, it } from 'vitest'
import { page } from 'vitest/browser'
import { categoryCommands } from '../Categories/categoryCommands.ts'
import { leitnerCommands } from './leitnerCommands.ts'

const later = { share: () => undefined, report: () => undefined }
beforeEach(() => installTestBlocs())
afterEach(() => Object.assign(features, { share: undefined, report: undefined }))

it.each([
  [{ type: 'admin' }, 'player reset', 'reset'],
  [{ type: 'user' }, 'player edit delete reset', 'edit delete reset'],
  [{ type: 'user', is_default: true }, 'player edit reset', 'edit delete reset'],
  [{ type: 'shared' }, 'player delete reset clone', 'reset'],
] as const)('offers for %o: %s; for its categories: %s', (fields, ofBox, ofCategory) => {
  const box = Leitner.create({ id: 5, ...fields })
  const names = () => leitnerCommands(box).map(({ name }) => name)
  const category = LeitnerCategory.create({ id: 7 })
  expect(names().join(' ')).toBe(ofBox)
  expect(
    categoryCommands(category, box)
      .map(({ name }) => name)
      .join(' '),
  ).toBe(ofCategory)

  Object.assign(features, later)
  expect(names().includes('share')).toBe(fields.type !== 'admin')
})

it.each([
  [{ added_to_player: true, color: 0xff41d0b6 }, 'unlink_to_player'],
  [{ color: 0xff41d0b6 }, 'unlink_to_player'],
  [{ added_to_player: false, color: 0xff41d0b6 }, 'link_to_player'],
  [{}, 'link_to_player'],
])('knows from %o whether a box is in the player', (fields, label) => {
  expect(leitnerCommands(Leitner.create({ id: 5, ...fields }))[0]?.label).toBe(label)
})

it('shows the copy of a shared box first among the user’s own, wherever it was made', async () => {
  const { stack } = await renderPages({ '/home': () => 'Home', '/leitnerRoot/leitnerBank': () => 'Boxes' })
  const made = Leitner.create({ id: 9, type: 'user', name: 'Sea words' })
  const boxes = { copy: async () => ({ kind: 'done', data: made }) }
  installTestBlocs({ boxes })
  const commands = leitnerCommands(Leitner.create({ id: 5, type: 'shared', name: 'Sea words' }))
  void commands.find(({ name }) => name === 'clone')?.run()
  await page.getByRole('button', { name: 'yes_i_am' }).click()
  await expect.poll(() => stack.top.address).toBe('/leitnerRoot/leitnerBank')
  expect(stack.top.extra).toMatchObject({ leitnerType: 'user', made: { id: 9 } })
})
