import type { ComponentType } from 'react'
import type { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { TextKey } from '../utils/texts.ts'

/** What an address says to the page that it leads to. */
export interface Location {
  readonly params: Readonly<Record<string, string | undefined>>
  readonly query: URLSearchParams
  readonly extra: unknown
  /** The address without its query. */
  readonly path: string
}

export type Blocs = Readonly<Record<string, Bloc>>

export interface PageProps<Args = unknown, B extends Blocs = Blocs> {
  readonly args: Args
  readonly blocs: B
}

/** One line of the route table. Either a page or a redirect. */
export interface PageRoute {
  readonly path: string
  /** What the browser calls the page. Without it, the page above names it too. */
  readonly title?: TextKey
  /** Looked up on the way down: the groups that open above many pages would make a huge table. */
  readonly children?: () => readonly PageRoute[]
  /** Another address to go to instead, or nothing to stay. */
  readonly redirect?: (location: Location) => string | undefined
  /** Reads the arguments, once, where the route is matched. Throws at an address that makes no sense. */
  readonly args?: (location: Location) => unknown
  /** Makes the page's blocs when it first shows. They go with the page. */
  readonly blocs?: (args: never) => Blocs
  readonly page?: ComponentType<PageProps<never, never>>
  /** Its feature is still to come: nothing leads here. */
  readonly isPlain?: boolean
}

/** A page whose arguments, blocs and view fit together. */
export const page = <Args = undefined, B extends Blocs = Record<never, Bloc>>(route: {
  readonly path: string
  readonly title?: TextKey
  readonly args?: (location: Location) => Args
  readonly blocs?: (args: Args) => B
  readonly page: ComponentType<PageProps<Args, B>>
  readonly redirect?: PageRoute['redirect']
  readonly children?: () => readonly PageRoute[]
  readonly isPlain?: boolean
}): PageRoute => route as PageRoute
