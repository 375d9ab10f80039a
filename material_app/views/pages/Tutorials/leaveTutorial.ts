import type { Tab } from 'material_app/router/entries.ts'
import { pageStack } from 'material_app/router/navigation.ts'
import { locator } from 'material_app/start/locator.ts'

/** Back to where the tutorial was opened, or to a tab when it was opened by its address. */
export function leaveTutorial(otherwise: Tab): void {
  const stack = pageStack()
  void (stack.entry.pages.length > 1 ? stack.back() : locator().root.openShellBranchOrRoute(otherwise))
}
