/*
 * Checks where `appRedirect` sends a visitor and what it keeps for later. The route and the page
 * after sign-in are worked out from the real table, so the cases also depend on which routes are
 * open to guests. One table looks at the target alone, the other at the whole redirect.
 */
import { expect, it } from 'vitest'
import { matchAddress } from './matchAddress.ts'
import { appRedirect, type Visitor } from './redirects.ts'
import { pageAfterSignIn } from './resolveAddress.ts'
import { routes } from './routes/routes.ts'

/**
 * Signed in with nothing left to do, so a row names only what differs.
 */
const visitor: Visitor = {
  isSignedIn: true,
  hasSeenIntro: true,
  needsProfile: false,
  mustUpdate: false,
  isWideScreen: false,
  offersInstall: false,
}
const guest = { isSignedIn: false }

const redirectOf = (address: string, about: Partial<Visitor>) =>
  appRedirect(
    address,
    { ...visitor, ...about },
    matchAddress(routes, address)[0]?.route,
    pageAfterSignIn(routes, address),
  )

const film = '/home/movies/5?referralCode=R9'
/**
 * Encoding keeps the film's own query inside `next`: `referralCode` is then no parameter of the
 * sign-in and has to be read from the film's address.
 */
const signInForFilm = `/signIn?next=${encodeURIComponent(film)}`

// The order of the checks matters: a due update comes before `next`, and `/forceUpdate` itself
// stays put, or it would redirect to itself. `/downloader/series/2` loses its first segment and
// goes below `/home`.
it.each<[string, Partial<Visitor>, string | undefined]>([
  ['/', { hasSeenIntro: false }, '/selectLanguage'],
  ['/', guest, '/signIn'],
  ['/', { needsProfile: true }, '/additionalInformation'],
  ['/', { offersInstall: true }, '/installPwa'],
  ['/', {}, '/home'],
  ['/installPwa', { offersInstall: true, isWideScreen: true }, '/home'],
  ['/installPwa', { offersInstall: true }, undefined],
  ['/installPwa', {}, '/home'],
  ['/home/settings', { mustUpdate: true }, '/forceUpdate'],
  ['/forceUpdate', { mustUpdate: true }, undefined],
  ['/videoPlayer', {}, '/videoRoot'],
  ['/movies/5?openComments=true', {}, '/home/movies/5?openComments=true'],
  ['/downloader/series/2', {}, '/home/series/2'],
  ['/searchRoot', {}, undefined],
  ['/privacyPolicy', guest, undefined],
  ['/verify', guest, undefined],
  ['/verify', {}, '/home'],
  ['/signIn', { needsProfile: true }, '/additionalInformation'],
  [signInForFilm, {}, film],
  [signInForFilm, { mustUpdate: true }, '/forceUpdate'],
  ['/signIn?next=/signIn?next=/signIn', {}, '/home'],
  ['/additionalInformation', guest, '/signIn'],
])('%s leads %o to %s', (address, about, to) => {
  expect(redirectOf(address, about).to).toBe(to)
})

// A guest already at the sign-in gets no `to`, just the destination to remember. An empty `code`,
// or a visitor who is signed in, leaves no authorization behind.
it.each<[string, Partial<Visitor>, object]>([
  [film, guest, { to: signInForFilm, isSharedLink: true, remember: { referralCode: 'R9' } }],
  [signInForFilm, guest, { remember: { destination: film, referralCode: 'R9' } }],
  [
    signInForFilm,
    { needsProfile: true },
    { to: '/additionalInformation', remember: { destination: film, referralCode: 'R9' } },
  ],
  ['/home', guest, { to: '/signIn' }],
  [
    '/leitners/12/shared-by/abc',
    {},
    { to: '/home', remember: { destination: '/leitners/12/shared-by/abc' }, isForAnyPage: true },
  ],
  ['/leitners/12/shared-by/abc', guest, { to: '/signIn?next=%2Fleitners%2F12%2Fshared-by%2Fabc' }],
  ['/signup?referralCode=R9', guest, { to: '/signIn?referralCode=R9', remember: { referralCode: 'R9' } }],
  ['/signup?referralCode=R9%E2%80%8F', guest, { to: '/signIn?referralCode=R9', remember: { referralCode: 'R9' } }],
  ['/signup?referralCode=', guest, { to: '/signIn', remember: undefined }],
  ['/home/account?referralCode=R9', {}, { remember: { referralCode: 'R9' } }],
  [
    '/oauth2/callback?code=abc&state=s1',
    guest,
    { to: '/signIn', remember: { authorization: { code: 'abc', state: 's1' } } },
  ],
  ['/oauth2/callback?code=&state=s1', guest, { to: '/signIn', remember: undefined }],
  ['/oauth2/callback?code=abc&state=s1', {}, { to: '/home', remember: undefined }],
  ['/downloader', {}, { to: '/home', remember: { opensDownloads: true } }],
])('%s of %o is remembered', (address, about, redirect) => {
  // `toEqual` treats an undefined field like an absent one, so rows may leave out `to` or
  // `remember`.
  expect(redirectOf(address, about)).toEqual(redirect)
})
