/*
 * Mounts the pages of a test on a real page stack over the browser's history. The stack is
 * installed and started before anything is rendered, so that code under test which asks for the
 * current stack gets this one. Callers receive it together with the rendered screen.
 */
import { type ComponentType, lazy } from 'react'
import { RouterProvider } from 'react-aria-components'
import { render } from 'vitest-browser-react'
import { BrowserHistory } from '../router/BrowserHistory.ts'
import { installPageStack, pushRoute } from '../router/navigation.ts'
import { PageHost } from '../router/PageHost.tsx'
import type { PageRoute } from '../router/PageRoute.ts'
import { PageStack } from '../router/PageStack.ts'
import '../styles/theme.css'
import '../styles/screens.css'
import '../styles/base.css'

const browser = new BrowserHistory()

/** Shows pages on a stack of their own, as the app does: the first address is the one on the screen. */
export async function renderPages(pages: Readonly<Record<string, ComponentType>>) {
  const routes = Object.entries(pages).map(
    ([path, page]): PageRoute => ({ path, page: lazy(async () => ({ default: page })) as PageRoute['page'] }),
  )
  const [first = '/'] = Object.keys(pages)
  const stack = new PageStack(browser, {
    // Every page but the first has the first as its parent.
    resolve: address => ({ address, tab: 0, parents: address === first ? [] : [first] }),
    fallback: () => '/',
    refused: () => undefined,
    hasPage: () => true,
  })
  installPageStack(stack)
  // Clears what an earlier test may have left on this history entry, before the stack starts.
  history.replaceState(null, '')
  await stack.start(first)
  const screen = await render(
    <RouterProvider navigate={(address, options) => void pushRoute(address, options?.extra)}>
      <PageHost stack={stack} routes={routes} />
    </RouterProvider>,
  )
  return { stack, screen }
}
