import { matchAddress } from './matchAddress.ts'
import type { PageRoute } from './PageRoute.ts'
import type { PageStack } from './PageStack.ts'

/** How views, blocs and helpers move through the app. The stack itself is made when the app starts. */
let stack: PageStack
let routes: readonly PageRoute[]
const noPush = { location: '', time: Number.NEGATIVE_INFINITY }
let lastPush = noPush

export const installPageStack = (made: PageStack, ofApp: readonly PageRoute[] = []): void => {
  stack = made
  routes = ofApp
  lastPush = noPush
  known.clear()
}

export const pageStack = (): PageStack => stack

const known = new Map<string, boolean>()

/**
 * Whether an address leads to a page. Ask for those from outside, and for pages of the current tab where a tutorial may
 * take its place. Remembered without its ids: lists ask for hundreds that differ in nothing else.
 */
export function hasPage(address: string): boolean {
  const shape = address.replace(/(?<=[/=])\d+(?=[/?&]|$)/g, '0')
  const isThere = known.get(shape) ?? stack.hasPage(shape)
  known.set(shape, isThere)
  return isThere
}

/** Pages that never lie twice in one address: a second player or playlist below an open one. */
const once = ['videoPlayer', 'playlists']

/** An address without its query. */
export const pathOf = (address: string): string => address.replace(/[?#].*$/, '')

/** `/home/home/settings` is `/home/settings`. */
export const dropRepeatedSegments = (location: string): string =>
  location
    .split('/')
    .filter((segment, index, all) => index === 0 || segment !== all[index - 1])
    .join('/')

const countOf = (segment: string, location: string) =>
  pathOf(location)
    .split('/')
    .filter(each => each === segment).length

const hasRepeatedSegment = (location: string) => once.some(segment => countOf(segment, location) > 1)

/** A push back to an address that the current one already lies below. */
const isBackwardDuplicate = (current: string, target: string) =>
  once.some(segment => countOf(segment, target) > 0) && current.startsWith(`${target}/`)

/** Opens a page above the current one. Resolves with what the page leaves behind, or nothing when it can't be opened. */
export async function pushRoute(location: string, extra?: unknown): Promise<unknown> {
  const target = dropRepeatedSegments(location)
  const current = stack.top.address
  if (target === current || target === pathOf(current)) return undefined
  if (hasRepeatedSegment(target) || isBackwardDuplicate(current, target)) return undefined
  // The second tap of a double tap.
  if (target === lastPush.location && performance.now() - lastPush.time < 500) return undefined
  const push = { location: target, time: performance.now() }
  lastPush = push
  const left = await stack.open(target, extra)
  // Whoever presses again after coming back means it.
  push.time = Number.NEGATIVE_INFINITY
  return left
}

/** The address of the page on the screen, less its query, with so many segments taken off its end. */
export function locationUpTo(levelsUp = 0): string {
  const segments = pathOf(stack.top.address).split('/')
  return dropRepeatedSegments(segments.slice(0, segments.length - levelsUp).join('/'))
}

/** The first segment of the current address: the tab from which pages are opened. */
export const currentRootSegment = (): string => stack.top.address.split(/[/?#]/)[1] ?? ''

/** While the player shows, sheets and dialogs are dark in every theme. */
export const isPlayerRouteActive = (): boolean =>
  matchAddress(routes, stack.top.address).some(({ route }) => route.isPlayer)

/** What our links hand over with their address. */
declare module 'react-aria-components' {
  interface RouterConfig {
    routerOptions: { extra?: unknown }
  }
}
