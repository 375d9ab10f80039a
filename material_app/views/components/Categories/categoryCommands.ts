/*
 * Builds the menu commands for one category, each paired with the condition under which it is
 * offered. Editing and deleting depend on the box being of type "user", while resetting and
 * reporting carry a plain `true`.
 */
import { features } from 'material_app/start/features.ts'
import { locator } from 'material_app/start/locator.ts'
import type { Leitner } from 'shared/models/Leitner.ts'
import type { LeitnerCategory } from 'shared/models/LeitnerCategory.ts'
import type { Command } from '../Menus/CommandMenu.tsx'
import { isSure, offered } from '../Menus/commands.ts'
import { editCategory } from './editCategory.ts'

/** All that can be done with a category of this box, each with its question. */
export function categoryCommands(category: LeitnerCategory, { id = 0, type }: Leitner): readonly Command[] {
  const { categories } = locator()
  const isOwn = type === 'user'
  const remove = async () => {
    // Deleting and resetting ask first; a "no" ends the command before the repository is called.
    if (await isSure('delete_category_description', 'ic_delete')) await categories.remove(category)
  }
  const reset = async () => {
    if (await isSure('leitner_category_restart_description', 'ic_retry')) await categories.reset(category)
  }
  return offered([
    [isOwn, { name: 'edit', icon: 'ic_edit', label: 'edit', run: () => editCategory(id, category) }],
    [isOwn, { name: 'delete', icon: 'ic_delete', label: 'delete', run: remove }],
    [true, { name: 'reset', icon: 'ic_retry', label: 'reset', run: reset }],
    [
      true,
      {
        name: 'report',
        icon: 'ic_report',
        label: 'report',
        // `void` drops the promise, so the menu gets nothing to wait for here, unlike with the
        // other commands.
        run: () => void features.report({ type: 'category', id: String(category.id) }, 'categoryItemMenu'),
      },
    ],
  ])
}
