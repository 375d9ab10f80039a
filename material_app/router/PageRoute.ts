import type { ComponentType } from 'react'
import type { TextKey } from '../utils/texts.ts'

/** What an address says to the page that it leads to. */
export interface Location {
  readonly params: Readonly<Record<string, string | undefined>>
  readonly query: URLSearchParams
  readonly extra: unknown
  /** The address without its query. */
  readonly path: string
}

/** One line of the route table. Either a page or a redirect. */
export interface PageRoute {
  readonly path: string
  /** What the browser calls the page. Without it, the page above names it too. */
  readonly title?: TextKey
  /**
   * What stands around the page: nothing, where it takes the whole screen and keeps clear of notch and home bar itself, or
   * the usual margins. Without it, the same as around the page below.
   */
  readonly frame?: 'screen' | 'margins'
  /** Sheets and menus are dark over it, and over all pages above it. */
  readonly isPlayer?: boolean
  /** It needs no sign-in, or is of no use after it. */
  readonly forGuests?: 'too' | 'only'
  /** It stands between the sign-in and the home page: nothing lies below it. */
  readonly isStep?: boolean
  /** Looked up on the way down: the groups that open above many pages would make a huge table. */
  readonly children?: () => readonly PageRoute[]
  /** Another address to go to instead, or nothing to stay. */
  readonly redirect?: (location: Location) => string | undefined
  /** Reads the arguments, once, where the route is matched. Throws at an address that makes no sense. */
  readonly args?: (location: Location) => unknown
  /** Runs once for each page that opens. The effects of its view run again whenever it returns to the screen. */
  readonly onOpen?: () => void
  readonly page?: ComponentType<{ args: never }>
}

/** A page whose arguments and view fit together. */
export const page = <Args = undefined>(
  route: Omit<PageRoute, 'args' | 'page'> & {
    readonly args?: (location: Location) => Args
    readonly page: ComponentType<{ args: Args }>
  },
): PageRoute => route as PageRoute

/** A path that only leads to another one. */
export const redirectOnly = (path: string, redirect: NonNullable<PageRoute['redirect']>): PageRoute => ({
  path,
  redirect,
})
