import { Activity, createContext, memo, type RefObject, Suspense, use, useEffect, useRef, useState } from 'react'
import type { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { BreakBoundary } from '../views/components/Pages/BreakBoundary.tsx'
import { OverlayHost } from '../views/components/Sheets/OverlayHost.tsx'
import { BrokenPage } from './BrokenPage.tsx'
import { dropSecondTaps } from './dropSecondTaps.ts'
import type { PageRef } from './entries.ts'
import { readyPage } from './lazyPage.ts'
import { matchAddress } from './matchAddress.ts'
import styles from './PageHost.module.css'
import type { Blocs, PageRoute } from './PageRoute.ts'
import type { PageStack } from './PageStack.ts'
import { useFocusOnArrival, useSeenEntrances } from './useArrival.ts'

interface OpenPage {
  readonly id: string
  readonly address: string
  readonly blocs: Blocs
  readonly stack: PageStack
}

/** For `usePage`. */
export const PageContext = createContext<OpenPage | undefined>(undefined)

/** The page around a view: its address, its blocs, and the way to hand its result to the one who opened it. */
export function usePage<B extends Blocs = Blocs>() {
  const page = use(PageContext)
  if (!page) throw new Error('there is no page around this view')
  return { ...page, blocs: page.blocs as B, setResult: (result: unknown) => page.stack.setResult(page.id, result) }
}

/** By page and name. React may begin a page anew before it shows, and would forget the first one as it runs. */
const pageBlocs = new Map<string, Bloc>()

/**
 * The bloc whose code comes with its page: made when the page first shows, and gone when the page leaves the stack.
 * Small ones are made by the route. A second one on the same page needs a name.
 */
export function usePageBloc<B extends Bloc>(make: () => B, name = ''): B {
  const { id, stack } = usePage()
  const [bloc] = useState(() => {
    const key = `${id} ${name}`
    const known = pageBlocs.get(key)
    if (known) return known as B
    const made = make()
    pageBlocs.set(key, made)
    stack.onLeave(id, () => {
      pageBlocs.delete(key)
      made.dispose()
    })
    return made
  })
  return bloc
}

/** Shows the page on the top of the stack and keeps the others as they were left. */
export function PageHost({ stack, routes }: { stack: PageStack; routes: readonly PageRoute[] }) {
  const pages = useBloc(stack, ({ shownPages }) => shownPages)
  const topId = useBloc(stack, ({ top }) => top.id)
  useEffect(() => dropSecondTaps(stack), [stack])
  return pages.map(page => (
    <Activity key={page.id} mode={page.id === topId ? 'visible' : 'hidden'}>
      <BreakBoundary fallback={<BrokenPage />}>
        <Page page={page} stack={stack} routes={routes} />
      </BreakBoundary>
    </Activity>
  ))
}

interface PageProps {
  page: PageRef
  stack: PageStack
  routes: readonly PageRoute[]
}

/** The opening of a page leaves the kept ones alone. */
const Page = memo(function Page({ page, stack, routes }: PageProps) {
  // Made once with the page and given up when it leaves the stack: an effect's clean-up also runs when it only hides.
  const [{ View, args, blocs, isAbove }] = useState(() => {
    const match = matchAddress(routes, page.address, page.extra).at(-1)
    const args = match?.route.args?.(match.location)
    const blocs = match?.route.blocs?.(args as never) ?? {}
    stack.onLeave(page.id, () => {
      for (const bloc of Object.values(blocs)) bloc.dispose()
    })
    return { View: readyPage(match?.route.page), args, blocs, isAbove: stack.entry.pages.length > 1 }
  })
  const box = useRef<HTMLDivElement>(null)
  useSeenEntrances(box)
  if (!View) return null
  return (
    <PageContext value={{ id: page.id, address: page.address, blocs, stack }}>
      <div ref={box} className={styles.page} data-above={isAbove || undefined}>
        <Suspense>
          <View args={args as never} blocs={blocs as never} />
          <Arrival box={box} />
        </Suspense>
      </div>
      <OverlayHost pageId={page.id} />
    </PageContext>
  )
})

/** Stands beside the content, and so waits for it. */
function Arrival({ box }: { box: RefObject<HTMLElement | null> }) {
  useFocusOnArrival(box)
  return null
}
