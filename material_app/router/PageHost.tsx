import {
  Activity,
  createContext,
  memo,
  type ReactNode,
  type RefObject,
  Suspense,
  use,
  useEffect,
  useRef,
  useState,
} from 'react'
import type { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { colourStatusBar } from '../utils/colourStatusBar.ts'
import { CodeOnItsWay } from '../views/components/Loading/CodeOnItsWay.tsx'
import { BreakBoundary } from '../views/components/Pages/BreakBoundary.tsx'
import { OverlayHost } from '../views/components/Sheets/OverlayHost.tsx'
import { overlays } from '../views/components/Sheets/overlays.ts'
import { BrokenPage } from './BrokenPage.tsx'
import { dropSecondTaps } from './dropSecondTaps.ts'
import type { PageRef } from './entries.ts'
import { heldStates } from './heldStates.ts'
import { readyPage } from './lazyPage.ts'
import { matchAddress } from './matchAddress.ts'
import { pageStack } from './navigation.ts'
import styles from './PageHost.module.css'
import type { PageRoute } from './PageRoute.ts'
import type { PageStack } from './PageStack.ts'
import { useFocusOnArrival, useSeenEntrances } from './useArrival.ts'

/** What a page needs from whoever holds it: the stack, or a dialog in front of another page. */
export interface PageHolder {
  readonly id: string
  readonly address: string
  readonly extra?: unknown
  readonly routes: readonly PageRoute[]
  /** Runs when the page is gone, not when it is only hidden. */
  onLeave(dispose: () => void): void
  /** What the opener of the page gets when it is left: keep it up to date. */
  setResult(result: unknown): void
  /** Leaves this page, and no other one that the user has come to meanwhile. */
  close(): void
}

/** For `usePage`. */
export const PageContext = createContext<PageHolder | undefined>(undefined)

/** The page around a view: its address, and the way back to the one who opened it. */
export function usePage(): PageHolder {
  const page = use(PageContext)
  if (!page) throw new Error('there is no page around this view')
  return page
}

/** By page and name. React may begin a page anew before it shows, and would forget the first one as it runs. */
const pageBlocs = new Map<string, Bloc>()

/**
 * A bloc of the page: made when the page first shows, and gone when the page leaves the stack. A second one on the same
 * page needs a name. What a bloc gives as `heldState` it gets back after a phone has thrown the app out of its memory.
 */
export function usePageBloc<B extends Bloc>(make: () => B, name = ''): B {
  const page = usePage()
  const [bloc] = useState(() => {
    const key = `${page.id} ${name}`
    const known = pageBlocs.get(key)
    if (known) return known as B
    const made = make()
    pageBlocs.set(key, made)
    if ('heldState' in made) {
      const before = heldStates.before(page, name)
      if (before) made.heldState = before
      heldStates.hold(page, name, () => made.heldState)
    }
    page.onLeave(() => {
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

/** When a page opens, those that are kept do not render again. */
const Page = memo(function Page({ page: { id, address, extra }, stack, routes }: PageProps) {
  const [{ holder, isAbove }] = useState(() => ({
    holder: {
      id,
      address,
      extra,
      routes,
      onLeave: (dispose: () => void) => stack.onLeave(id, dispose),
      setResult: (result: unknown) => stack.setResult(id, result),
      close: () => void stack.closePage(id),
    },
    isAbove: stack.entry.pages.length > 1,
  }))
  return (
    <HeldPage holder={holder} isAbove={isAbove}>
      <OverlayHost pageId={id} />
    </HeldPage>
  )
})

/** Its code comes late on slow connections, where nothing else would say that the press has counted. */
const OnItsWay = () => (
  <div className={styles.late}>
    <CodeOnItsWay fullHeight />
  </div>
)

interface HeldPageProps {
  holder: PageHolder
  /** It opened above another one. */
  isAbove?: boolean
  /** What lies over the page. */
  children?: ReactNode
}

/** Shows what the address of a page leads to. */
export function HeldPage({ holder, isAbove, children }: HeldPageProps) {
  const [{ View, args }] = useState(() => {
    const match = matchAddress(holder.routes, holder.address, holder.extra).at(-1)
    const args = match?.route.args?.(match.location)
    match?.route.onOpen?.()
    return { View: readyPage(match?.route.page), args }
  })
  const element = useRef<HTMLDivElement>(null)
  useSeenEntrances(element)
  if (!View) return null
  return (
    <PageContext value={holder}>
      <div ref={element} className={styles.page} data-above={isAbove || undefined}>
        <Suspense fallback={<OnItsWay />}>
          <OnceSeen>
            <View args={args as never} />
          </OnceSeen>
          <Arrival element={element} />
        </Suspense>
      </div>
      {children}
    </PageContext>
  )
}

/** Where the code of a page comes late, the user may have gone on: a film would sound behind another page. */
function OnceSeen({ children }: { children: ReactNode }) {
  const { id } = usePage()
  const isSeen = useBloc(pageStack(), stack => !stack.isCovered(id))
  const [hasBegun, setBegun] = useState(isSeen)
  if (isSeen && !hasBegun) setBegun(true)
  return hasBegun ? children : null
}

/** Inside the same Suspense as the page: its effects run when the content is there. */
function Arrival({ element }: { element: RefObject<HTMLElement | null> }) {
  const { id } = usePage()
  // A page that looks different from now on has another address.
  const address = useBloc(pageStack(), ({ top }) => top.address)
  useEffect(() => {
    if (address) colourStatusBar()
  }, [address])
  const isCovered = useBloc(overlays, ({ list }) => list.some(({ pageId }) => pageId === id))
  useFocusOnArrival(element, isCovered)
  return null
}
