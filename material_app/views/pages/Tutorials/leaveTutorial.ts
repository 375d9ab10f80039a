import type { Tab } from 'material_app/router/entries.ts'
import { pageStack } from 'material_app/router/navigation.ts'
import { locator } from 'material_app/utils/locator.ts'

/** Back to where the tutorial was opened, or to a tab when it was opened by its address. */
export function leaveTutorial(otherwise: Tab): void {
  const stack = pageStack()
  void (stack.entry.tab === undefined ? locator().root.openShellBranchOrRoute(otherwise) : stack.back())
}
