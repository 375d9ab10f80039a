import { trimmed } from 'shared/utils/texts.ts'
import type { SentCode } from '../models/SentCode.ts'
import type { HeldStates } from './heldStates.ts'
import type { PageRoute } from './PageRoute.ts'

/** What the redirects ask about the one who uses the app. */
export interface Visitor {
  readonly isSignedIn: boolean
  readonly hasSeenIntro: boolean
  /** The first questions are still open. */
  readonly needsProfile: boolean
  readonly mustUpdate: boolean
  readonly isWideScreen: boolean
  /** The browser can install the app, and the user has not been asked yet. */
  readonly offersInstall: boolean
}

interface Interrupted {
  readonly userId: string
  readonly address: string
  readonly extra?: unknown
  readonly held: HeldStates
  /** The link of a shared box that its user had yet to decide about. */
  readonly offeredBox?: string | undefined
}

/** What a link brought along for a later page. */
export interface Remembered {
  readonly destination?: string
  /** The link of a shared box whose sheet is open: the phone may drop the app while its user thinks about it. */
  readonly offeredBox?: string | undefined
  readonly referralCode?: string
  /** From a sign-in that led through another site, with the mark that it was begun here. */
  readonly authorization?: { readonly code: string; readonly state: string }
  readonly opensDownloads?: boolean
  /** The page on which a session ended without the user signing out. */
  readonly interrupted?: Interrupted
  /** It was sent a code, and the account doesn't have it yet. */
  readonly newNumber?: (SentCode & { readonly userId: string; readonly mobile: string }) | undefined
}

export interface Redirect {
  /** Where to go instead; nothing: the address stays. */
  readonly to?: string
  readonly remember?: Remembered
  /** Set for a link from outside that has to wait for the sign-in. */
  readonly isSharedLink?: boolean
  /** What it brings shows over any page: only whoever has none open is led to one. */
  readonly isForAnyPage?: boolean
}

/** Shared links name the page alone: it opens above the home tab. */
const mediaPages = ['movies', 'channels', 'series', 'downloader', 'leitners']

/** Somebody shares a box of words: it is added on the home page, not opened. */
export const isSharedLeitnerLink = (address: string): boolean =>
  address.includes('leitners') && address.includes('shared-by')

/** Where the app begins for this visitor. */
const mainTarget = ({ isSignedIn, needsProfile }: Visitor): string =>
  !isSignedIn ? '/signIn' : needsProfile ? '/additionalInformation' : '/home'

function rootTarget(visitor: Visitor): string {
  if (!visitor.hasSeenIntro) return '/selectLanguage'
  return visitor.isSignedIn && visitor.offersInstall ? '/installPwa' : mainTarget(visitor)
}

const partsOf = (address: string) => new URL(address, 'https://app.invalid')

/** Messengers take marks of a Persian text for the end of its link. */
const referralCodeIn = (query: URLSearchParams) => trimmed(query.get('referralCode') ?? '') || undefined

/** Apps that show the sign-in inside them hand on only its address to the browser: it says what was asked for. */
const signInFor = (address: string): string => `/signIn?next=${encodeURIComponent(address)}`

/** Whoever needs no sign-in goes on at once, all others after it. */
function leadOn(next: string, { isSignedIn, needsProfile }: Visitor): Redirect {
  if (isSignedIn && !needsProfile) return { to: next }
  const referralCode = referralCodeIn(partsOf(next).searchParams)
  return {
    to: isSignedIn ? '/additionalInformation' : undefined,
    remember: { destination: next, ...(referralCode && { referralCode }) },
  }
}

/**
 * Every address passes through here before its page shows. `route` is where it enters the table, if it leads anywhere;
 * `next` is the page that a link to the sign-in names.
 */
export function appRedirect(address: string, visitor: Visitor, route: PageRoute | undefined, next?: string): Redirect {
  const { pathname: path, searchParams: query } = partsOf(address)
  const [, first = ''] = path.split('/')
  if (visitor.mustUpdate && path !== '/forceUpdate') return { to: '/forceUpdate' }
  if (path.includes('oauth2/callback')) {
    const [code, state] = [query.get('code'), query.get('state')]
    const isUsable = code && state && !visitor.isSignedIn
    return { to: mainTarget(visitor), remember: isUsable ? { authorization: { code, state } } : undefined }
  }
  if (path === '/videoPlayer') return { to: '/videoRoot' }

  if (next) return leadOn(next, visitor)
  const referralCode = referralCodeIn(query)
  const remember = referralCode ? { referralCode } : undefined
  if (path === '/signup') {
    const to = mainTarget(visitor)
    // Apps that show the page inside them hand on only its address to the browser.
    const isKept = referralCode && to === '/signIn'
    return { to: isKept ? `${to}?referralCode=${encodeURIComponent(referralCode)}` : to, remember }
  }
  if (first === 'leitners' && isSharedLeitnerLink(path)) {
    return visitor.isSignedIn
      ? { to: '/home', remember: { ...remember, destination: address }, isForAnyPage: true }
      : { to: signInFor(address), remember }
  }
  if (path === '/') return { to: rootTarget(visitor), remember }
  if (path === '/installPwa' && (visitor.isWideScreen || !visitor.offersInstall))
    return { to: mainTarget(visitor), remember }
  if (visitor.isSignedIn && route?.forGuests === 'only') return { to: mainTarget(visitor), remember }
  // The sign-in leads there anyway. Without an account, the answers to the first questions could not be saved.
  if (!visitor.isSignedIn && (address === '/home' || path === '/additionalInformation')) return { to: '/signIn' }
  if (!visitor.isSignedIn && !route?.forGuests) {
    return { to: signInFor(address), remember, isSharedLink: true }
  }
  if (mediaPages.includes(first)) {
    const isDownloads = first === 'downloader'
    const to = `/home${isDownloads ? address.replace('/downloader', '') : address}`
    return { to, remember: { ...remember, opensDownloads: isDownloads } }
  }
  return { remember }
}
