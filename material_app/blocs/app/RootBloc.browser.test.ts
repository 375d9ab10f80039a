/*
 * Runs RootBloc on a real PageStack over the browser's history, to show that leaving stacked
 * tutorials for a tab also takes them off the tab they were opened from.
 */
import { expect, it } from 'vitest'
import { BrowserHistory } from '../../router/BrowserHistory.ts'
import { type Tab, tabRoots } from '../../router/entries.ts'
import { PageStack } from '../../router/PageStack.ts'
import { RootBloc } from './RootBloc.ts'

const resolve = (address: string) => {
  // An address that is no tab root gives -1, so tutorials resolve without a tab.
  const tab = tabRoots.indexOf(address)
  return { address, tab: tab < 0 ? undefined : (tab as Tab), parents: [] }
}

it.each(['/home', '/tutorial'])('leaves tutorials for a tab, begun at %s', async first => {
  history.replaceState(null, '')
  const stack = new PageStack(new BrowserHistory(), {
    resolve,
    fallback: () => '/home',
    refused: () => undefined,
    hasPage: () => true,
  })
  const root = new RootBloc(stack, () => true)
  await stack.start(first)
  // Begun at `/tutorial`, no tab page lies below the tutorials.
  if (first === '/home') void stack.open('/tutorial')
  void stack.open('/secondTutorial')
  await expect.poll(() => stack.top.address).toBe('/secondTutorial')

  await root.openShellBranchOrRoute(3)
  expect(stack.top.address).toBe('/videoRoot')
  await root.selectTab(0)
  expect(stack.entry.pages.map(({ address }) => address)).toEqual(['/home'])
})
