/*
 * Checks which commands a box and its categories offer, and what running them leads to. The first
 * two tests read the command lists directly. The others render pages, replace the boxes bloc with
 * a small stub and run a command found by its name, one to follow the copy to the list of boxes,
 * the other to count how often the used colours are asked for.
 */
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { Leitner } from 'shared/models/Leitner.ts'
import { LeitnerCategory } from 'shared/models/LeitnerCategory.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import { categoryCommands } from '../Categories/categoryCommands.ts'
import type { Command } from '../Menus/CommandMenu.tsx'
import { leitnerCommands } from './leitnerCommands.ts'

// Some tests install stubs of their own, so each one starts from fresh blocs.
beforeEach(() => installTestBlocs())

// The names are joined in the order of the menu, so a changed order fails as well. A default box
// can't be deleted, but its categories can.
it.each([
  [{ type: 'admin' }, 'player reset', 'reset report'],
  [{ type: 'user' }, 'player share edit delete reset report', 'edit delete reset report'],
  [{ type: 'user', is_default: true }, 'player share edit reset report', 'edit delete reset report'],
  [{ type: 'shared' }, 'player share delete reset clone report', 'reset report'],
] as const)('offers for %o: %s; for its categories: %s', (fields, ofBox, ofCategory) => {
  const box = Leitner.create({ id: 5, ...fields })
  const names = (commands: readonly Command[]) => commands.map(({ name }) => name).join(' ')
  expect(names(leitnerCommands(box))).toBe(ofBox)
  expect(names(categoryCommands(LeitnerCategory.create({ id: 7 }), box))).toBe(ofCategory)
})

// An explicit `added_to_player` decides, even against a colour. Where it is missing, having a
// colour counts as being in the player.
it.each([
  [{ added_to_player: true, color: 0xff41d0b6 }, 'unlink_to_player'],
  [{ color: 0xff41d0b6 }, 'unlink_to_player'],
  [{ added_to_player: false, color: 0xff41d0b6 }, 'link_to_player'],
  [{}, 'link_to_player'],
])('knows from %o whether a box is in the player', (fields, label) => {
  // Relies on the player command being the first in the list.
  expect(leitnerCommands(Leitner.create({ id: 5, ...fields }))[0]?.label).toBe(label)
})

it('shows the copy of a shared box first among the user’s own, wherever it was made', async () => {
  const { stack } = await renderPages({ '/home': () => 'Home', '/leitnerRoot/leitnerBank': () => 'Boxes' })
  const made = Leitner.create({ id: 9, type: 'user', name: 'Sea words' })
  // Has to be installed before `leitnerCommands` is called, as that takes the boxes from the
  // locator.
  const boxes = { copy: async () => ({ kind: 'done', data: made }) }
  installTestBlocs({ boxes })
  const commands = leitnerCommands(Leitner.create({ id: 5, type: 'shared', name: 'Sea words' }))
  // Not awaited, since it ends only after the dialog has been answered by the click below. No
  // `onCopied` is given, so the list of boxes opens.
  void commands.find(({ name }) => name === 'clone')?.run()
  await page.getByRole('button', { name: 'yes_i_am' }).click()
  await expect.poll(() => stack.top.address).toBe('/leitnerRoot/leitnerBank')
  expect(stack.top.extra).toMatchObject({ leitnerType: 'user', made: { id: 9 } })
})

it('asks once for the colour when the command is pressed twice before its code is there', async () => {
  await renderPages({ '/home': () => 'Home' })
  // Just enough of an answer for the sheet to subscribe to. It has no data, so the sheet goes on
  // waiting.
  const used = { load: () => undefined, dispose: () => undefined, subscribe: () => () => undefined }
  const getUsedColors = vi.fn(() => used)
  installTestBlocs({ boxes: { getUsedColors } })
  const command = leitnerCommands(Leitner.create({ id: 5 })).find(({ name }) => name === 'player')
  // Neither run is awaited, so the second press comes while the code of the sheet is still being
  // imported.
  void command?.run()
  void command?.run()
  // `first()` tolerates a second dialog here, so that a double opening shows up in the count
  // below.
  await page.getByRole('dialog').first().findElement()
  expect(getUsedColors).toHaveBeenCalledTimes(1)
})
