/*
 * Runs addresses through the real route table and checks where they lead, what they give their
 * page and which of them are refused. Most cases go through resolveAddress, which tidies the
 * address, follows redirects and works out tab and parents. The cases about arguments ask
 * matchAddress directly, so neither tidying nor redirects play a part there. The last two tables
 * test leadsToPage and pageAfterSignIn, which bring the app's own redirects for a signed-in
 * visitor.
 */
import { expect, it } from 'vitest'
import { matchAddress } from './matchAddress.ts'
import { leadsToPage, pageAfterSignIn, resolveAddress } from './resolveAddress.ts'
import { encodeJsonSegment, encodeSegment } from './routes/readers.ts'
import { routes } from './routes/routes.ts'

/**
 * The empty answer leaves every decision to the redirects that the routes themselves carry, so no
 * state of a visitor can change a result.
 */
const resolve = (address: string, extra?: unknown) => resolveAddress({ routes, redirect: () => ({}) }, address, extra)

/**
 * The last match is the page itself, those before it are its parents. A route without args gives
 * undefined.
 */
const argsOf = (address: string, extra?: unknown) => {
  const match = matchAddress(routes, address, extra).at(-1)
  return match?.route.args?.(match.location)
}

const film = btoa('movie:5')
const episode = btoa('episode:4:2:9')
const more = encodeSegment(new TextEncoder().encode('{"section":"سریال","title":""}'))

// The tab is the place of the first segment in tabRoots, counted from 0. An address outside the
// tabs, such as /learnTutorialChat, gets tab 0 and /home as its lowest parent, but a page for
// guests or a step gets no tab.
it.each([
  ['/home', 0, []],
  [`/searchRoot/series/9/videoPlayer/${film}`, 1, ['/searchRoot', '/searchRoot/series/9']],
  ['/downloadManagement/series/5', 2, ['/downloadManagement', '/downloadManagement/series']],
  [
    '/leitnerRoot/userLeitners/7/categories/3/exam',
    4,
    ['/leitnerRoot', '/leitnerRoot/userLeitners/7', '/leitnerRoot/userLeitners/7/categories/3'],
  ],
  [`/home/${more}`, 0, ['/home']],
  ['/signIn', undefined, []],
  ['/additionalInformation', undefined, []],
  [`/learnTutorialChat/videoPlayer/${film}`, 0, ['/home', '/learnTutorialChat']],
  // No page could be shown for this key, should the user go back to it.
  ['/home/videoPlayer/nonsense/leitnerBank', 0, ['/home']],
])('%s lies in tab %s above its parents', (address, tab, parents) => {
  // toEqual passes over keys that are undefined, so isForAnyPage needn't be named here.
  expect(resolve(address)).toEqual({ address, tab, parents })
})

it.each([
  ['/home/series/9/seasons/3/episodes/44', '/home/series/9?seasonId=3&episodeId=44'],
  ['/home/channels/5/playlists/2/featuredVideo/8', '/home/channels/5?playlistId=2&videoId=8'],
  ['/videoRoot/videoPlayer/downloader', '/videoRoot'],
  ['/home/userLeitners/7/wordInfo/9/categorySelection', '/home/userLeitners/7/wordInfo/9?categorySelection=true'],
])('%s leads to %s', (address, target) => {
  expect(resolve(address).address).toBe(target)
})

// Stray signs are taken off one at a time from the end: "%D8%8C%C2%BB" loses "»" first and then
// the Persian comma. The URL constructor percent-encodes the digits ۱۲٣ as %DB%B1%DB%B2%D9%A3, of
// which asMeant keeps the last digit of each pair: 123.
it.each([
  ...['.', '،', '؟', ' \u200C', '\uFEFF', '»', ').', '”', '%20', '%E2%80%8F', '%D8%8C%C2%BB', '%29', '?'].map(end => [
    `/home/movies/5${end}`,
    '/home/movies/5',
  ]),
  [`/home/videoPlayer/${btoa('movie:12')}.`, `/home/videoPlayer/${btoa('movie:12')}`],
  ['/home/movies/5?openComments=true%E2%80%8C', '/home/movies/5?openComments=true'],
  ['/home/movies/5https://app.example/movies/5', '/home/movies/5'],
  [new URL('/home/movies/۱۲٣', 'https://app.example').pathname, '/home/movies/123'],
  ['/home/movies/5&utm_source=sms', '/home/movies/5?utm_source=sms'],
  ['/home/movies/5%3FopenComments%3Dtrue', '/home/movies/5?openComments=true'],
  ['/HOME/MOVIES/5', '/home/movies/5'],
])('passes over what was done to %s on its way', (link, address) => {
  expect(resolve(link).address).toBe(address)
})

// "//foreign.example/home" is cut to one slash and then matches no route. The extra 'box' is no
// whole number, and the path above that word names no box to use instead.
it.each([
  ['/home/movies/abc', undefined],
  ['/home/nonsense/deeper', undefined],
  ['/home/a+b', undefined],
  ['/home/bookmarks/more/podcast', undefined],
  ['//foreign.example/home', undefined],
  ['/home/socialMediaPage', { no: 'list' }],
  ['/leitnerRoot/wordInfo/9', 'box'],
])('%s with %o is refused', (address, extra) => {
  expect(() => resolve(address, extra)).toThrow()
})

// An id in the query that is no number is dropped, while one in the path refuses the address.
it.each<[string, unknown, object]>([
  [
    '/home/series/9?seasonId=x&episodeId=4&openComments=TRUE',
    undefined,
    { seriesId: 9, seasonId: undefined, episodeId: 4, opensComments: false },
  ],
  ['/home?storyId=%2012%20', undefined, { storyId: '12' }],
  ['/leitnerRoot/userLeitners/7', true, { leitnerId: 7 }],
  [
    '/leitnerRoot/leitnerBank',
    { leitnerType: 'shared', ordering: 'last_activity' },
    { leitnerType: 'shared', ordering: 'last_activity' },
  ],
  ['/leitnerRoot/leitnerBank?leitnerType=user', undefined, { leitnerType: 'user' }],
  ['/leitnerRoot/leitnerBank?ordering=last_activity', undefined, { ordering: 'last_activity' }],
  ['/home/affiliateDashboardPage?tab=1', undefined, { tab: 1 }],
  ['/home/affiliateDashboardPage/affiliateFriendsStatus?id=12', undefined, { id: 12 }],
  ['/leitnerRoot/userLeitners/5/exam/leitners/12/wordInfo/9', undefined, { leitnerId: 12, wordId: 9 }],
  ['/leitnerRoot/leitnerBank', { word: { id: 4, word: 'sea' } }, { word: { id: 4, word: 'sea' } }],
  [
    '/videoRoot/tavikLeitners/7/categories/3/exam',
    undefined,
    { start: { leitnerId: 7, categoryId: 3, startPointType: 'leitner' }, result: undefined },
  ],
  [
    `/home/videoPlayer/${episode}/knowledgeMap/12?leitnerId=4`,
    undefined,
    { kind: 'episode', knowledgeMapId: 12, leitnerId: 4 },
  ],
  ['/home/playlists/nonsense/4', undefined, { type: 'bookmark', listId: 4 }],
  [`/home/${more}`, undefined, { section: 'سریال' }],
  ['/mockExam?type=type2', undefined, { type: 'type2' }],
  // An exam that began above one box asks for words of others too.
  ['/leitnerRoot/userLeitners/5/exam/wordInfo/9', 12, { leitnerId: 12, wordId: 9 }],
  ['/leitnerRoot/userLeitners/5/exam/wordInfo/9', undefined, { leitnerId: 5, wordId: 9 }],
])('%s with %o gives its page %o', (address, extra, args) => {
  // Further arguments, such as isUserBox, may be there without failing the case.
  expect(argsOf(address, extra)).toMatchObject(args)
})

it.each([
  ['/movies/5', true],
  ['/leitners/12/shared-by/abc', true],
  ['/home/settings', true],
  ['/movies/abc', false],
  ['/nonsense', false],
])('knows whether %s leads to a page: %s', (address, isThere) => {
  expect(leadsToPage(routes, address)).toBe(isThere)
})

/**
 * The title alone has 1,000 characters: length must not keep a page from being found again after
 * the sign-in.
 */
const longAddress = `/home/${encodeJsonSegment({ section: 'سریال', title: 'فیلم '.repeat(200) })}`

// "//home/movies/5" would resolve, since resolveAddress cuts the slashes down to one. Only the
// check of its first two characters refuses it.
it.each([
  ['/home/movies/5?openComments=true', true],
  ['/leitners/12/shared-by/abc', true],
  [longAddress, true],
  ['//foreign.example/home', false],
  ['//home/movies/5', false],
  ['/\\foreign.example/home', false],
  ['/\t/foreign.example/home', false],
  ['https://foreign.example/home', false],
  ['javascript:alert(1)', false],
  ['/nonsense', false],
  ['/signIn?next=/home', false],
  ['/verify', false],
])('knows whether the sign-in may lead on to %j: %s', (next, isPage) => {
  // Without the encoding, a "&" inside the page's own query would end the value of next.
  const address = `/signIn?next=${encodeURIComponent(next)}`
  // The page comes back exactly as it was written, before any redirect: a shared box keeps its
  // short address.
  expect(pageAfterSignIn(routes, address)).toBe(isPage ? next : undefined)
})
