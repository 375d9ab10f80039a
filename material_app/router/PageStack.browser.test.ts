/*
 * Drives a PageStack against the real session history of the browser and checks which pages,
 * sheets and results come of it. Calls on the stack queue their moves and the browser answers
 * later, so the tests wait until the stack's entry shows the expected state. The variables
 * signedIn, userId and beforeMove change what an address resolves to, and for whom, in the middle
 * of a test. One BrowserHistory serves all the tests, and each new PageStack takes over its
 * onMove, so the stack made last hears the user's moves.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { BrowserHistory } from './BrowserHistory.ts'
import type { Tab } from './entries.ts'
import { PageStack } from './PageStack.ts'

/**
 * The position is the number of the tab: '/searchRoot' is tab 1 and '/leitnerRoot' tab 4. The
 * tests pass these numbers to selectTab, so the order must stay.
 */
const roots = ['/home', '/searchRoot', '/downloadManagement', '/videoRoot', '/leitnerRoot']
let signedIn = true
let userId: string | undefined
/**
 * Every stack here shares it and nothing in this file resets it. The test that compares its whole
 * list of calls relies on no earlier test having an address refused.
 */
const refused = vi.fn()

/** Each further segment is a page above the one before. */
function resolve(asked: string) {
  if (asked.includes('nowhere')) throw new Error('no such page')
  // While signed out, every address that is not refused becomes '/signIn'. It is not among the
  // roots, so its page belongs to no tab.
  const address = signedIn ? asked : '/signIn'
  // The query is cut off before the split: '/home/film/comments?a=1' gives the root 'home' and the
  // rest 'film' and 'comments', hence the parents '/home' and '/home/film'.
  const [, root, ...rest] = address.replace(/[?].*/, '').split('/')
  const tab = roots.indexOf(`/${root}`)
  // The address keeps its query although the parents are worked out without it. So
  // '/home?storyId=42' has no parents, yet the stack opens it as a page, since it differs from its
  // bare path.
  return {
    address,
    tab: tab < 0 ? undefined : (tab as Tab),
    parents: rest.map((_, level) => `/${[root, ...rest.slice(0, level)].join('/')}`),
  }
}

/**
 * Read before any test changes the address, so that each test can put the runner's own page back.
 */
const testPage = `${location.pathname}${location.search}`
/** Runs at each step of the browser, before the stack hears of it. */
let beforeMove = (): void => undefined
// Listeners on the same target run in the order they were added, so this has to stay above the
// making of the BrowserHistory. The arrow looks beforeMove up at each event, which lets a test
// exchange it later.
addEventListener('popstate', () => beforeMove())
const browser = new BrowserHistory(() => userId)
let stack: PageStack
beforeEach(async () => {
  signedIn = true
  userId = '7'
  beforeMove = () => undefined
  // With no state in the current entry the stack finds nothing to resume, and start begins at the
  // address it is given.
  history.replaceState(null, '', testPage)
  stack = new PageStack(browser, { resolve, fallback: () => '/home', refused, hasPage: () => true })
  await stack.start('/home')
  // Vitest runs a function returned from beforeEach after the test. It reads the variable stack
  // only then, and so clears up after the stack that the test made last.
  return async () => {
    await stack.restart('/home')
    history.replaceState(null, '', testPage)
  }
})

/**
 * Lists the current tab from the bottom to the top, whereas stack.shownPages covers the open pages
 * of all tabs.
 */
const shown = () => stack.entry.pages.map(page => page.address)
const settled = () => vi.waitFor(() => expect(stack.entry.index).toBe(history.state.entry.index))

it('takes two quick steps back one after the other, and hands over what each page left', async () => {
  // The promise of open settles when the page is left, so awaiting it here would hang the test.
  const film = stack.open('/home/film')
  const comments = stack.open('/home/film/comments')
  await vi.waitFor(() => expect(shown()).toEqual(['/home', '/home/film', '/home/film/comments']))
  stack.setResult(stack.top.id, 3)
  const disposed = vi.fn()
  stack.onLeave(stack.top.id, disposed)
  // Not awaited, so that the second step is asked for while the first is under way. Each plan
  // starts from the entry reached by then: three pages, then two, then one.
  stack.back()
  await stack.back()
  expect(shown()).toEqual(['/home'])
  expect(await comments).toBe(3)
  expect(await film).toBeUndefined()
  expect(disposed).toHaveBeenCalledTimes(1)
})

it('follows the browser’s own buttons and rebuilds a page that was left', async () => {
  stack.open('/home/film')
  await vi.waitFor(() => expect(shown()).toHaveLength(2))
  const { id } = stack.top
  history.back()
  await vi.waitFor(() => expect(shown()).toEqual(['/home']))
  expect(stack.shownPages).toHaveLength(1)
  // Going back has dropped the page's record, but the browser's entry still names the page, so it
  // returns under the same id.
  history.forward()
  await vi.waitFor(() => expect(stack.top).toMatchObject({ id, address: '/home/film' }))
})

it('settles a sheet once, by whatever way it closes', async () => {
  const [byResult, byBrowser] = [stack.openOverlay<string>('a'), stack.openOverlay<string>('b')]
  await vi.waitFor(() => expect(stack.top.overlays).toEqual(['a', 'b']))
  history.back()
  expect(await byBrowser).toBeUndefined()
  stack.closeOverlay('a', 'saved')
  expect(await byResult).toBe('saved')
  expect(stack.entry.index).toBe(0)
})

it('puts the page that a sheet leads to in the place of the sheet', async () => {
  const sheet = stack.openOverlay('menu')
  await vi.waitFor(() => expect(stack.top.overlays).toEqual(['menu']))
  // Neither call is awaited: the page has to take index 1, which the sheet held, instead of
  // landing above it at 2.
  stack.closeOverlay('menu', 'settings')
  stack.open('/home/settings')
  expect(await sheet).toBe('settings')
  await settled()
  expect(stack.entry.index).toBe(1)
  await stack.back()
  expect(stack.top).toMatchObject({ address: '/home', overlays: [] })
})

it('keeps the pages of each tab, and forgets them all when it begins anew', async () => {
  stack.open('/home/film')
  await stack.selectTab(1, '/searchRoot')
  stack.open('/searchRoot/series')
  await stack.selectTab(3, '/videoRoot')
  expect(stack.shownPages.map(page => page.address)).toEqual([
    '/home',
    '/home/film',
    '/searchRoot',
    '/searchRoot/series',
    '/videoRoot',
  ])
  await stack.selectTab(1, '/searchRoot')
  expect(shown()).toEqual(['/searchRoot', '/searchRoot/series'])
  await stack.selectTab(0, '/home')
  expect(shown()).toEqual(['/home', '/home/film'])

  signedIn = false
  await stack.restart('/home')
  expect(stack.shownPages.map(page => page.address)).toEqual(['/signIn'])
  history.forward()
  await vi.waitFor(() => expect(stack.entry.index).toBe(history.state.entry.index))
  // The sign-in page has no tab and nothing below it, so the way back starts over at the fallback
  // '/home', which again resolves to '/signIn' while signed out.
  await stack.back()
  expect(shown()).toEqual(['/signIn'])
})

it('opens a page of another tab above the current page, and shows a tab for its root', async () => {
  await stack.selectTab(1, '/searchRoot')
  stack.open('/home/settings')
  await vi.waitFor(() => expect(shown()).toEqual(['/searchRoot', '/home/settings']))
  await stack.back()
  expect(shown()).toEqual(['/searchRoot'])
  // A bare root stands for its tab. The user comes from tab 1, so tab 0 appears as it was left and
  // its first page is not asked for.
  await stack.open('/home')
  expect(shown()).toEqual(['/home'])
  const { id } = stack.top
  stack.open('/home/film')
  await vi.waitFor(() => expect(shown()).toEqual(['/home', '/home/film']))
  await stack.follow('/home')
  expect(shown()).toEqual(['/home', '/home/film'])
  // A link that was just pressed inside the app counts as a wish for the first page of the current
  // tab. That page keeps its id, so it is not built anew.
  await stack.follow('/home', { isAwaited: true })
  expect(stack.top.id).toBe(id)
})

it('shows no page again that has been closed to the user, by whatever way it is reached', async () => {
  stack.open('/home/film')
  await stack.selectTab(1, '/searchRoot')
  stack.open('/searchRoot/film')
  await vi.waitFor(() => expect(shown()).toHaveLength(2))
  // Back, a tab root and another tab root all move with `returns`, which makes the stack resolve
  // the address again on arrival and start over when the answer differs.
  const ways = [() => stack.back(), () => stack.selectTab(0, '/home'), () => stack.selectTab(3, '/videoRoot')]
  for (const way of ways) {
    signedIn = false
    await way()
    expect(shown()).toEqual(['/signIn'])
    signedIn = true
    await stack.restart('/searchRoot')
  }
})

it.each([
  ['an entry of another release', { format: -1, entry: { pages: 'in another form' } }],
  ['an address that was changed by hand', null],
])('begins at the address where it finds %s', async (_, state) => {
  history.replaceState(state, '', '/home/film')
  stack = new PageStack(browser, { resolve, fallback: () => '/home', refused, hasPage: () => true })
  await stack.start()
  expect(shown()).toEqual(['/home', '/home/film'])

  history.replaceState(state, '', '/searchRoot')
  // Pushing fires no popstate. The stack first hears of these two entries on the step back, and
  // must then begin at '/searchRoot' from the address alone.
  history.pushState(state, '', '/videoRoot')
  history.back()
  await vi.waitFor(() => expect(shown()).toEqual(['/searchRoot']))
})

it('opens nothing at a bad tap, and the start page at a bad address', async () => {
  expect(await stack.open('/home/nowhere')).toBeUndefined()
  expect(shown()).toEqual(['/home'])
  // Unlike open, a restart has to end somewhere: the refused address is reported and the fallback
  // takes its place.
  await stack.restart('/nowhere')
  expect(shown()).toEqual(['/home'])
  expect(refused.mock.calls.map(([address]) => address)).toEqual(['/home/nowhere', '/nowhere'])
})

it('leads on from a page that has nothing below it', async () => {
  await stack.restart('/privacyPolicy')
  await stack.back()
  expect(shown()).toEqual(['/home'])
})

it('comes back from a reload with the same pages, less the sheet whose content is gone', async () => {
  stack.open('/home/film')
  stack.openOverlay('share')
  await vi.waitFor(() => expect(stack.top.overlays).toEqual(['share']))
  const { id } = stack.top
  // A second stack on the same history acts out the reload. It resumes the entry with its page ids
  // but knows no opener for 'share', so it steps back out of that sheet.
  stack = new PageStack(browser, { resolve, fallback: () => '/home', refused, hasPage: () => true })
  await stack.start(location.pathname)
  await vi.waitFor(() => expect(stack.top).toMatchObject({ id, address: '/home/film', overlays: [] }))
})

it.each([
  ['closes a sheet', () => void stack.closeOverlay('menu')],
  ['goes back', () => history.back()],
])('begins anew at the bottom of its own entries when the session ends while its user %s', async (_, leave) => {
  history.pushState('of another site', '', '/home')
  history.pushState(null, '', '/home')
  stack = new PageStack(browser, { resolve, fallback: () => '/home', refused, hasPage: () => true })
  await stack.start()
  void stack.open('/home/film')
  void stack.openOverlay('menu')
  await vi.waitFor(() => expect(history.state.entry.index).toBe(2))
  const hasLeft = new Promise<void>(resolve => {
    // The session ends after the browser has moved but before the stack hears of it. The timeout
    // lets the other popstate listeners finish before the test goes on.
    beforeMove = () => {
      userId = undefined
      signedIn = false
      setTimeout(resolve)
    }
  })
  leave()
  await hasLeft
  await stack.restart('/signIn')
  expect(shown()).toEqual(['/signIn'])
  expect(history.state.entry.index).toBe(0)
  // Silences the stack, which would otherwise answer the arrival at the foreign entry by writing
  // an entry of its own there.
  browser.onMove = () => undefined
  history.back()
  await vi.waitFor(() => expect(history.state).toBe('of another site'))
})

it('finds the way home where the browser has forgotten what lay below', async () => {
  await stack.selectTab(4, '/leitnerRoot')
  stack.open('/leitnerRoot/box')
  await vi.waitFor(() => expect(shown()).toHaveLength(2))
  // The step back is asked for but no popstate follows, so the stack has to reach '/home' without
  // the browser's answer.
  const go = vi.spyOn(history, 'go').mockReturnValue()
  await stack.selectTab(0, '/home')
  expect(shown()).toEqual(['/home'])
  expect(go).toHaveBeenCalledOnce()
  go.mockRestore()
})

it.each([
  ['lost', () => `2 ${history.length + 1}`],
  // It came when the reload had begun.
  ['left above', () => `2 ${history.length} ${performance.timeOrigin + 1}`],
])('stays in the app after a reload that has %s the newest entry', async (_, lastPushed) => {
  stack.open('/home/film')
  await vi.waitFor(() => expect(shown()).toHaveLength(2))
  stack.openOverlay('share')
  await vi.waitFor(() => expect(stack.top.overlays).toEqual(['share']))
  // This state belongs to the sheet at index 2. Further down it is written over the film's entry
  // at index 1, so that what the entry says and where it lies disagree.
  const { state } = history
  history.back()
  await vi.waitFor(() => expect(stack.top.overlays).toEqual([]))
  // As Chromium leaves it when a sheet opens at the moment of the reload.
  history.replaceState(state, '')
  sessionStorage.setItem('lastPushed', lastPushed())
  stack = new PageStack(browser, { resolve, fallback: () => '/home', refused, hasPage: () => true })
  await stack.start(location.pathname)
  expect([shown(), stack.top.overlays, stack.entry.index]).toEqual([['/home', '/home/film'], [], 1])
  await stack.back()
  expect([shown(), stack.entry.index]).toEqual([['/home'], 0])
})

it('shows each link once, above what its user is at, and leads back there', async () => {
  // The follow is not awaited because, when it opens a page, it settles only once that page is
  // left.
  const follow = async (link: string, pages: readonly string[]) => {
    void stack.follow(link)
    await vi.waitFor(() => expect(shown()).toEqual(pages))
  }
  await follow('/home?storyId=42', ['/home', '/home?storyId=42'])
  const { id } = stack.top
  await follow('/home?storyId=42', ['/home', '/home?storyId=42'])
  await vi.waitFor(() => expect(stack.top.id).not.toBe(id))
  // Another push names the story that is still open.
  void stack.openOverlay('story')
  // This can be awaited since nothing opens: a plan without steps gives the expected page up,
  // which settles its promise at once.
  await stack.follow('/home?storyId=42')
  expect([shown(), stack.top.overlays]).toEqual([['/home', '/home?storyId=42'], ['story']])
  await stack.back()

  // Two notices that are tapped one after the other lead to the same film.
  void stack.follow('/home/film')
  await stack.follow('/home/film')
  expect(shown()).toEqual(['/home', '/home?storyId=42', '/home/film'])
  await follow('/home/film?comments=1', ['/home', '/home?storyId=42', '/home/film?comments=1'])
  await follow('/home?storyId=43', ['/home', '/home?storyId=42', '/home/film?comments=1', '/home?storyId=43'])
  await stack.back()
  expect(stack.top.address).toBe('/home/film?comments=1')

  const hasClosed = stack.openOverlay('notices')
  await vi.waitFor(() => expect(stack.top.overlays).toEqual(['notices']))
  stack.closeOverlay('notices')
  await stack.follow('/home/film?comments=1')
  await hasClosed
  expect(shown()).toEqual(['/home', '/home?storyId=42', '/home/film?comments=1'])
})

it('leads from the root of another tab, which a link has laid over a page, back to that page', async () => {
  await stack.selectTab(4, '/leitnerRoot')
  stack.open('/leitnerRoot/exam')
  void stack.follow('/home?storyId=42')
  await vi.waitFor(() => expect(shown()).toEqual(['/leitnerRoot', '/leitnerRoot/exam', '/home?storyId=42']))
  // The button of the story names the boxes.
  await stack.open('/leitnerRoot')
  // The story was a tab root laid over other pages, so showTab steps back first. Having done so,
  // it no longer takes the press as a wish for the first page, and the exam stays open.
  expect(shown()).toEqual(['/leitnerRoot', '/leitnerRoot/exam'])
  void stack.follow('/home?storyId=42')
  await vi.waitFor(() => expect(shown()).toHaveLength(3))
  await stack.selectTab(0, '/home')
  expect(shown()).toEqual(['/home'])
  await stack.selectTab(4, '/leitnerRoot')
  expect(shown()).toEqual(['/leitnerRoot', '/leitnerRoot/exam'])
})

it('shows a late dialog on the page that it belongs to, once that page is seen, or never', async () => {
  stack.open('/home/film')
  await vi.waitFor(() => expect(shown()).toHaveLength(2))
  const film = stack.top.id
  stack.open('/home/film/comments')
  await vi.waitFor(() => expect(shown()).toHaveLength(3))
  const comments = stack.top.id

  const opened = vi.fn()
  // The film lies below the comments, so this sheet is put aside and gets no entry yet. The next
  // one belongs to the page on top and opens at once.
  const answered = stack.openOverlay('late', opened, film)
  const missed = stack.openOverlay('too late', opened, comments)
  await vi.waitFor(() => expect(opened).toHaveBeenCalledWith(comments))
  stack.closeOverlay('too late')
  await missed
  const settledUnseen = stack.openOverlay('no longer needed', opened, film)
  await stack.closeOverlay('no longer needed', 'settled')
  expect(await settledUnseen).toBe('settled')
  // By the time this sheet is asked for its page has left the stack, so it settles with undefined
  // and `opened` is not called for it.
  const gone = stack.back().then(() => stack.openOverlay('for nobody', opened, comments))
  await vi.waitFor(() => expect(opened).toHaveBeenLastCalledWith(film))
  expect(stack.top.overlays).toEqual(['late'])
  stack.closeOverlay('late', 'seen')
  expect([await answered, await gone]).toEqual(['seen', undefined])
  expect(opened).toHaveBeenCalledTimes(2)
})

it('finds what a page has kept again: below a sheet, below another page, and after a reload', async () => {
  stack.open('/home/film')
  await vi.waitFor(() => expect(shown()).toHaveLength(2))
  const { id } = stack.top
  stack.openOverlay('full screen')
  await stack.keepExtra(id, 'next title', '/home/film?is=next')
  stack.closeOverlay('full screen')
  await vi.waitFor(() => expect(stack.top.overlays).toEqual([]))
  expect(stack.top).toMatchObject({ id, extra: 'next title', address: '/home/film?is=next' })

  stack.open('/home/film/word')
  await vi.waitFor(() => expect(shown()).toHaveLength(3))
  // The page is covered, so its own entry can't be written now. The value is held by page id and
  // put into the entry on the way back, and the address kept earlier stays because none is passed.
  await stack.keepExtra(id, 'its place')
  await stack.back()
  expect(stack.top).toMatchObject({ id, extra: 'its place', address: '/home/film?is=next' })

  // The browser has begun to load the app anew: it takes no entry any more.
  const entry = history.state
  await stack.keepExtra(id, 'its last place')
  // Undoes the last write to the entry, so the new stack can find 'its last place' only in what
  // the browser object has kept beside the history.
  history.replaceState(entry, '')
  stack = new PageStack(browser, { resolve, fallback: () => '/home', refused, hasPage: () => true })
  await stack.start()
  expect(stack.top).toMatchObject({ id, extra: 'its last place' })
  // Leaving the page also drops what was kept for it.
  await stack.back()
  expect(browser.keptExtras).toEqual({})
  sessionStorage.setItem('keptExtras', 'cut o')
  expect(browser.keptExtras).toEqual({})
})

it('tells a sheet that its tab has lost from one that was left', async () => {
  await stack.selectTab(4, '/leitnerRoot')
  // The last argument is the result for a sheet whose tab comes back without it. Leaving the sheet
  // by the way back gives undefined instead, which lets the opener tell the two apart.
  const lost = stack.openOverlay('lost', undefined, undefined, 'dropped')
  await vi.waitFor(() => expect(stack.top.overlays).toEqual(['lost']))
  await stack.selectTab(2, '/downloadManagement')
  await stack.selectTab(4, '/leitnerRoot')
  expect(await lost).toBe('dropped')
  const left = stack.openOverlay('left', undefined, undefined, 'dropped')
  await vi.waitFor(() => expect(stack.top.overlays).toEqual(['left']))
  await stack.back()
  expect(await left).toBeUndefined()
})
