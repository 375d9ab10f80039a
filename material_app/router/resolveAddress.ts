import { homeTab, type Tab, tabRoots } from './entries.ts'
import { decoded, type Match, matchAddress } from './matchAddress.ts'
import type { PageRoute } from './PageRoute.ts'
import { appRedirect, type Redirect, type Visitor } from './redirects.ts'

/** More steps than this mean that two redirects send the visitor back and forth. */
const mostRedirects = 5

/** Where an address leads once every redirect has spoken. */
export interface Destination {
  readonly address: string
  readonly tab: Tab | undefined
  /** The addresses of the pages that belong below it, the tab's root first. */
  readonly parents: readonly string[]
  /** What the link brings shows over any page: whoever is in a tab already stays there. */
  readonly isForAnyPage?: boolean | undefined
}

export interface Rules {
  readonly routes: readonly PageRoute[]
  /** Hears of the route at the top of the table through which the address passes, if it leads anywhere. */
  redirect(address: string, route: PageRoute | undefined): Redirect
}

/** One letter at the end of an address, as it stands or percent-encoded. */
const lastLetter = /(%[0-7][\da-f]|%[cd][\da-f]%[\da-f]{2}|%e[\da-f](%[\da-f]{2}){2}|.)$/isu

/** Blanks, invisible marks, closing brackets, quotes, and what ends a sentence or a part of it. */
const stray = /^[\s\p{Cf}\p{Pe}\p{Pi}\p{Pf}>"'.,;:!?…،؛؟۔]$/u

/** Messengers and people leave signs at the end of a link that don't belong to it. */
function withoutStrayEnd(address: string): string {
  const [last = ''] = lastLetter.exec(address) ?? []
  return last && stray.test(decoded(last)) ? withoutStrayEnd(address.slice(0, -last.length)) : address
}

/** Links change on their way: whoever writes them down, measures them or hands them on has a program of their own. */
function asMeant(asked: string): string {
  // Typed with Persian or Arabic digits, or pasted twice.
  const once = asked.replace(/%(?:db%b|d9%a)(\d)/gi, '$1').replace(/(\w)https?:\/\/.*$/is, '$1')
  // Trackers are added with "&" also where no "?" is. Some programs encode that one, and all after it.
  const [, path = once, sign = '', query = ''] = /^([^?]*?)([?&]|%3f)(.*)$/is.exec(once) ?? []
  // Codes to be scanned may hold no other letters than capitals.
  const page = /[a-z]/.test(path) ? path : path.toLowerCase()
  return withoutStrayEnd(`${page}${sign && '?'}${sign.length > 1 ? decoded(query) : query}`)
}

/** Where an address leads after all redirects. Throws when no page can show it. */
export function resolveAddress({ routes, redirect }: Rules, asked: string, extra?: unknown): Destination {
  // "//host/page" names another site, which the history of the browser refuses to hold.
  let address = asMeant(asked).replace(/^[/\\]+/, '/')
  let isForAnyPage: boolean | undefined
  for (let step = 0; step <= mostRedirects; step++) {
    const matches = matchAddress(routes, address, extra)
    const last = matches.at(-1)
    const found = redirect(address, matches[0]?.route)
    const to = found.to ?? last?.route.redirect?.(last.location)
    if (to === undefined || to === address) return { ...destination(address, matches), isForAnyPage }
    address = to
    isForAnyPage = found.isForAnyPage
  }
  throw new Error(`${asked} is redirected for ever`)
}

function destination(address: string, matches: readonly Match[]): Destination {
  const [first, last] = [matches[0], matches.at(-1)]
  if (!first || !last) throw new Error(`${address} leads nowhere`)
  // Arguments that make no sense are found here, before the page is opened.
  last.route.args?.(last.location)
  const tab = tabRoots.indexOf(`/${address.split(/[/?#]/)[1]}`)
  const parents = matches
    .slice(0, -1)
    .filter(makesSense)
    .map(match => match.location.path)
  if (tab >= 0) return { address, tab: tab as Tab, parents }
  // A tutorial or the like: links inside the app open it above the home page too.
  const isForUsers = !first.route.forGuests && !first.route.isStep
  return isForUsers
    ? { address, tab: homeTab, parents: [tabRoots[homeTab], ...parents] }
    : { address, tab: undefined, parents }
}

/** A page that its address alone can't show is left out of the way back. */
function makesSense({ route, location }: Match): boolean {
  try {
    route.args?.(location)
    return true
  } catch {
    return false
  }
}

const anybody: Visitor = {
  isSignedIn: true,
  hasSeenIntro: true,
  needsProfile: false,
  mustUpdate: false,
  isWideScreen: false,
  offersInstall: false,
}

/** Whether there is a page for an address, whoever asks. Shared links name a page without its tab. */
export function leadsToPage(routes: readonly PageRoute[], asked: string): boolean {
  try {
    resolveAddress({ routes, redirect: (address, route) => appRedirect(address, anybody, route) }, asked)
    return true
  } catch {
    return false
  }
}

/**
 * The page that a link to the sign-in, or to its code, names, such as `/signIn?next=/home/movies/5`. Anybody can write
 * one: it counts only if it is a page of ours that needs a sign-in.
 */
export function pageAfterSignIn(routes: readonly PageRoute[], address: string): string | undefined {
  const signIn = matchAddress(routes, address).find(({ route }) => route.forGuests === 'only')
  const next = signIn?.location.query.get('next')
  // Two slashes at the start, of whatever kind, would name a host.
  if (!next || !/^\/\w/.test(next) || !leadsToPage(routes, next)) return undefined
  return matchAddress(routes, next)[0]?.route.forGuests ? undefined : next
}
