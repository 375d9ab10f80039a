/*
 * Walks through the app in a browser: moving between tabs and back, links, reloads, forced
 * updates, and starts that go wrong. Trouble is made from outside, with Playwright routes or with
 * `order`, and is taken away again in the middle of a test to see whether the app recovers. Waits
 * and routes are mostly set up before the step that sets them off, since what comes earlier would
 * be missed. Many tests sign in through `signedIn`, which hands over the page once home is drawn.
 */
import type { Page } from 'playwright'
import { expect, it, vi } from 'vitest'
import {
  button,
  demandUpdate,
  holdBack,
  newcomer,
  openQuietly,
  openSignedIn,
  order,
  press,
  signIn,
  useApp,
} from './app.ts'
import { film, openPlayer, plays, showTab } from './watch.ts'

const app = useApp()

const phone = { width: 400, height: 800 }

/** A signed-in user of their own. */
async function signedIn(number: string): Promise<Page> {
  const page = await openSignedIn(app, { number })
  // New users answer some questions first: these journeys begin after them.
  await openQuietly(page, '/home')
  // The address alone can be right before anything is drawn. Callers press tabs at once, so home
  // has to be there.
  await page.getByRole('heading', { name: 'Home' }).waitFor()
  return page
}

/**
 * Compares path and query as a whole: "/home" does not match "/home?x=1". The origin and the part
 * after "#" are left out.
 */
const isAt = (page: Page, path: string) => page.waitForURL(url => url.pathname + url.search === path)
/**
 * Looks only inside the navigation, so a link of the same name within a page is not pressed by
 * mistake.
 */
const tab = (page: Page, name: string) => page.getByRole('navigation').getByRole('link', { name })

it('keeps each tab as it was left, and goes back through them as a phone does', async () => {
  const page = await signedIn('09121110001')
  await press(tab(page, 'Leitner'))
  await isAt(page, '/leitnerRoot')
  await press(tab(page, 'Video'))
  await isAt(page, '/videoRoot')
  // Leitner was visited between home and Video, yet one step back reaches home, and one step
  // forward Video again.
  await page.goBack()
  await isAt(page, '/home')
  await page.goForward()
  await isAt(page, '/videoRoot')
  await press(tab(page, 'Home'))
  await isAt(page, '/home')

  // The wait begins before the click, as the new page could otherwise open before anybody listens.
  const opened = page.context().waitForEvent('page')
  await tab(page, 'Leitner').click({ modifiers: ['ControlOrMeta'] })
  const other = await opened
  await other.getByRole('heading', { name: 'Leitner', exact: true }).waitFor()
  // The click with the key held down opens Leitner elsewhere and must not move this page as well.
  expect(new URL(page.url()).pathname).toBe('/home')
})

it('leads back to the end of a tab, though the navigation below it was away meanwhile', async () => {
  const page = await signedIn('09121110012')
  await press(tab(page, 'Video'))
  // The same title may also stand in a part of the document that is hidden just now; only the one
  // on show has a place to compare.
  const title = page.getByRole('link', { name: 'Small Kindnesses' }).filter({ visible: true })
  await title.waitFor()
  const area = page.locator('main [data-scroll-content]:visible').locator('..')
  const heights: number[] = []
  // Scrolls once and tells whether the height has settled. The newest height is compared with the
  // one two rounds before, which is undefined in the first two rounds, so at least three are
  // needed. With 900, 1200, 1200 the third round still compares 1200 with 900; another 1200 ends
  // it.
  const scrollToEnd = async () => {
    heights.push(
      await area.evaluate(area => {
        // The height is read after the scrolling.
        area.scrollTo(0, area.scrollHeight)
        return area.scrollHeight
      }),
    )
    return heights.at(-1) === heights.at(-3)
  }
  // Its last part is drawn only there, and has another height than was thought.
  await expect.poll(scrollToEnd, { interval: 300 }).toBe(true)
  // Rounded, so that fractions of a pixel do not count as a move.
  const placeOfTitle = async () => Math.round((await title.boundingBox())?.y ?? 0)
  const before = await placeOfTitle()
  await press(title)
  await page.getByRole('heading', { name: 'Small Kindnesses' }).first().waitFor()
  await page.goBack()
  await tab(page, 'Video').waitFor()
  // Polled, because the list may get back to its place a moment after the navigation has come.
  await expect.poll(placeOfTitle).toBe(before)
})

it('has room for all buttons and for the texts of its lists where a phone is zoomed to 200 %', async () => {
  // A zoom of 200 % halves the room that a page has: a phone of 390 by 800 is left with 195 by
  // 400.
  const page = await openSignedIn(app, { viewport: { width: 195, height: 400 } })
  await page.goto('/home')
  const menu = await button(page, 'Menu').boundingBox()
  // The right edge of the button has to lie within the window: one that begins at 150 and is 40
  // wide ends at 190 and fits.
  expect((menu?.x ?? 0) + (menu?.width ?? 0)).toBeLessThanOrEqual(195)
  await page.goto('/home/recentlyPlayed')
  const texts = page.getByRole('listitem').first().getByRole('link').last()
  expect((await texts.boundingBox())?.width).toBeGreaterThan(60)
})

it('takes two quick steps back as two', async () => {
  const page = await signedIn('09121110006')
  await page.setViewportSize({ width: 1200, height: 800 })
  await press(tab(page, 'Leitner'))
  await press(button(page, 'Help'))
  await press(button(page, 'How Tavik works'))
  await isAt(page, '/leitnerRoot/howAppsWork')
  // Both steps are asked for in one go, the second before the first has been carried out.
  // `page.goBack()` would wait for each and never show the case. From the help page they lead over
  // Leitner to home.
  await page.evaluate(() => {
    history.back()
    history.back()
  })
  await isAt(page, '/home')
  await page.getByRole('heading', { name: 'Home' }).waitFor()
})

it('shows the same page after a reload, and its parents behind a link that was sent', async () => {
  const page = await signedIn('09121110002')
  await page.goto('/home/settings/theme')
  await page.getByRole('heading', { name: 'Theme' }).waitFor()
  // Counted once, without waiting, so the heading before it has to prove that the page is drawn.
  expect(await page.getByRole('navigation').count()).toBe(0)
  expect(await page.title()).toBe('Theme – Tavik')
  await page.reload()
  await page.getByRole('heading', { name: 'Theme' }).waitFor()
  // A link may leave out the tab that a film belongs to. The app puts it under home and keeps the
  // query, so the comments still open.
  await page.goto('/movies/5?openComments=true')
  await isAt(page, '/home/movies/5?openComments=true')
  // "abc" is no number of a film, and the address falls back to home.
  await page.goto('/home/movies/abc')
  await isAt(page, '/home')
})

it('tells the browser the name of the film, and the phone the colour of the page', async () => {
  const page = await signedIn('09121110008')
  // Reads both in one call, so that the title and the colour belong to the same moment.
  const told = () =>
    page.evaluate(() => [document.title, document.querySelector('meta[name=theme-color]')?.getAttribute('content')])
  await page.goto('/home/movies/101')
  await expect.poll(told).toEqual(['The Night Train – Tavik', 'rgb(238, 238, 238)'])
  await press(page.getByRole('link', { name: 'Watch for free', exact: true }))
  // The player has a dark colour of its own, while the title stays. The step back has to bring the
  // light colour again.
  await expect.poll(told).toEqual(['The Night Train – Tavik', 'rgb(24, 26, 32)'])
  await page.goBack()
  await expect.poll(told).toEqual(['The Night Train – Tavik', 'rgb(238, 238, 238)'])

  // The window of an installed app names it already.
  await page.addInitScript(() => Object.defineProperty(navigator, 'standalone', { value: true }))
  // An init script runs only when a document loads, so the page needs a reload to take itself for
  // an installed app.
  await page.reload()
  await expect.poll(() => page.title()).toBe('The Night Train')
})

it('opens after a file was missing, and from what another release has left in the history', async () => {
  // Begins with an empty page, so that the route below stands before the app asks for its first
  // file.
  const page = await app.open('about:blank', { viewport: phone, locale: 'en-US' })
  await page.route('**/assets/en-*.js', route => route.abort())
  await page.goto('/privacyPolicy')
  const tryAgain = button(page, 'Try again')
  await tryAgain.waitFor()
  await page.unroute('**/assets/en-*.js')
  await press(tryAgain)
  await page.getByRole('heading', { name: 'Privacy policy' }).waitFor()

  // The history state outlives a reload. The app therefore starts with an entry whose form it does
  // not know, and must still show the page of the address.
  await page.evaluate(() => history.replaceState({ entry: { stack: ['in another form'] } }, ''))
  await page.reload()
  await page.getByRole('heading', { name: 'Privacy policy' }).waitFor()
})

it('offers to load the app anew where a file of it stands still, and goes on once it comes', async () => {
  const page = await openSignedIn(app)
  // Installed before the app loads, so that the timers it sets follow this clock.
  await page.clock.install()
  const letGo = await holdBack(page, '**/assets/player-*.js')
  await page.goto('/home/movies/101')
  await press(page.getByRole('link', { name: /watch/i }).first())
  // Either sign shows that the press has taken effect. Were the clock moved earlier, the wait for
  // the file might not have begun.
  await page.locator('main[data-layout]').or(page.getByRole('progressbar')).first().waitFor()
  // Twenty seconds pass for the page without the test waiting that long.
  await page.clock.runFor(20_000)
  await button(page, 'Reload').waitFor()
  await letGo()
  // Nobody has pressed "Reload": the player has to appear by itself once its file is let go.
  await page.locator('main[data-layout]').waitFor()
})

it('fetches the other pages only once the pictures of the first one have come', async () => {
  const page = await openSignedIn(app, { fetchesAhead: true })
  await page.clock.install()
  const letGo = await holdBack(page, '**/media/pictures/*-vertical*')
  // Not awaited here: it listens from now on, and the last line waits for the same request.
  const next = page.waitForRequest('**/assets/player-*.js')
  const hasBegun = vi.fn()
  void next.then(hasBegun)
  const picture = page.waitForRequest('**/media/pictures/*-vertical*')
  await page.goto('/home')
  // From here on a picture has been asked for and is held back, which is the state that the five
  // seconds are to test.
  await picture
  await page.clock.runFor(5000)
  // Time alone must not set off the fetching. Only the pictures let go below may do that.
  expect(hasBegun).not.toHaveBeenCalled()
  await letGo()
  await next
})

it('takes nobody for a guest whose device can not be read', async () => {
  const page = await openSignedIn(app)
  // Lets the opening of the database "AuthBox" fail until `works` is set in the session storage;
  // other databases open as usual. It is a plain function rather than an arrow, because the real
  // `open` needs the factory as its `this`.
  await page.addInitScript(() => {
    const { open } = IDBFactory.prototype
    IDBFactory.prototype.open = function (name, version) {
      if (name === 'AuthBox' && !sessionStorage.works) throw new DOMException('the disk is busy', 'UnknownError')
      return open.call(this, name, version)
    }
  })
  // Servers may forbid all scripts of the document but those that the build names.
  const hashes = await (await fetch(`${app.address}/script-src.txt`)).text()
  // Passes on the real document with one header added: scripts run only from the app's own origin
  // or where their hash is listed. The message and its button have to work under that rule too.
  await page.route('**/home', async route => {
    const answer = await route.fetch()
    const policy = { 'Content-Security-Policy': `script-src 'self' ${hashes}` }
    await route.fulfill({ response: answer, headers: { ...answer.headers(), ...policy } })
  })
  await page.goto('/home')
  await page.getByText('Tavik could not open').waitFor()
  // The session storage lasts through a reload of the tab, so the next try finds the flag, whether
  // or not it loads the document anew.
  await page.evaluate(() => sessionStorage.setItem('works', 'yes'))
  await press(button(page, 'Try again'))
  // Home, and not the sign-in page: the failed reading has not cost the user the session.
  await page.getByRole('heading', { name: 'Home' }).waitFor()
})

it('opens by itself for whoever turns on a VPN where a filter has kept its files away', async () => {
  const page = await openSignedIn(app)
  // The answer arrives, but with a refusal and a text that is no script, unlike a request that is
  // cut off.
  await page.route('**/assets/index-*.js', route => route.fulfill({ status: 403, body: '<html>Blocked</html>' }))
  await page.goto('/home')
  await page.getByText('Tavik could not open').waitFor()
  await page.unrouteAll()
  // Nothing is pressed here. Leaving the tab and coming back, as one does to turn on a VPN, has to
  // be enough for another try.
  await showTab(page, 'hidden')
  await showTab(page, 'visible')
  await page.getByRole('heading', { name: 'Home' }).waitFor()
})

it('opens nothing but its own pages, whatever a link says', async () => {
  // No sign-in was begun on this page, so the state in the address belongs to nothing, and the
  // token beside it must not sign anybody in.
  const page = await app.open('/oauth2/callback?code=abc&state=forged&access_token=abc', {
    viewport: phone,
    locale: 'en-US',
  })
  await isAt(page, '/signIn')
  await page.getByText('Connecting to Google did not work').waitFor()
  await signIn(page)
  await page.goto('/home')
  const { origin } = new URL(app.address)
  for (const link of ['//foreign.example/home', '/javascript:alert(1)', '/https://foreign.example/']) {
    // Joined as text on purpose. `new URL('//foreign.example/home', origin)` would read the two
    // slashes as the start of another host and leave the app before it was tested.
    await page.goto(origin + link)
    await isAt(page, '/home')
    await tab(page, 'Home').waitFor()
  }
})

it('shows nothing but the update while the backend demands one', async () => {
  const page = await signedIn('09121110007')
  await demandUpdate(page.context())
  await page.goto('/home/settings')
  await isAt(page, '/forceUpdate')
  await page.getByRole('heading', { name: 'Time for an update' }).waitFor()
  // The step back must not lead around the update.
  await page.goBack()
  await page.getByRole('heading', { name: 'Time for an update' }).waitFor()
  await page.context().unroute('**/basic/boot')
  await page.reload()
  // Once the demand is gone, the reload leaves the update page for home, not for the settings that
  // were asked for first.
  await isAt(page, '/home')
})

it('has what was typed again after an update that was forced', async () => {
  const page = await openSignedIn(app, { number: newcomer() })
  const comment = page.getByPlaceholder(/^Write/)
  await page.goto('/home/movies/102?openComments=true')
  await comment.fill('To be continued')
  await page.goto('/additionalInformation')
  await page.getByRole('textbox', { name: 'Full name' }).fill('Sara Rad')
  await press(button(page, 'Continue'))
  await press(page.getByText('Female'))
  await demandUpdate(page.context())
  await page.reload()
  await isAt(page, '/forceUpdate')

  await page.context().unroute('**/basic/boot')
  // `goto` loads the document anew, so nothing held in memory is left. What was typed has to come
  // from what the app kept on the device.
  await page.goto('/additionalInformation')
  await page.getByRole('radio', { name: 'Female', checked: true }).waitFor()
  await page.goto('/home/movies/102?openComments=true')
  // Polled, as the field may be there before its text is put back.
  await expect.poll(() => comment.inputValue()).toBe('To be continued')
})

it('asks what to do without a connection, counts the tries, and goes on once it is back or offline', async () => {
  const page = await signedIn('09121110003')
  await order(page, '**/api/**', 'drop')
  await page.reload()
  const dialog = page.getByRole('dialog', { name: 'No internet connection' })
  await dialog.waitFor()
  await press(button(dialog, 'Try again'))
  // The reload that failed is not counted: the first press of "Try again" makes it 1.
  await dialog.getByText('Failed attempts: 1').waitFor()
  await order(page, '**/api/**', '')
  await press(button(dialog, 'Try again'))
  await dialog.waitFor({ state: 'hidden' })
  await isAt(page, '/home')

  await order(page, '**/api/**', 'drop')
  await page.reload()
  // The requests are still dropped here, so this page has to open without the backend.
  await press(button(dialog, 'Offline mode'))
  await isAt(page, '/downloadManagement')
  await dialog.waitFor({ state: 'hidden' })
})

it('says that the backend is closed for maintenance', async () => {
  const page = await signedIn('09121110004')
  await order(page, '**/api/**', 'status=503')
  await page.reload()
  await button(page, 'Try again').waitFor()
  await order(page, '**/api/**', '')
  await press(button(page, 'Try again'))
  await page.getByRole('dialog').waitFor({ state: 'hidden' })
})

it('signs out every open tab when the token is no longer good, says why, and leads back to what was typed', async () => {
  const page = await openSignedIn(app)
  const comment = page.getByPlaceholder(/^Write/)
  // A page of the same context shares its storage, as two tabs of one browser do.
  const other = await page.context().newPage()
  const word = other.getByPlaceholder(/English/)
  await other.goto('/leitnerRoot/userLeitners/1024/add-word')
  await word.fill('lighthouse')
  await openQuietly(page, '/home/movies/102?openComments=true')
  await comment.fill('To be continued')
  await order(page, '**/api/**', 'status=401')
  // Only this tab sends something that is refused. The other one has to learn of the lost session
  // from it.
  await press(button(page, 'Send'))
  for (const tab of [page, other]) {
    await isAt(tab, '/signIn')
    await tab.getByText('Please sign in again to go on').waitFor()
  }
  await order(page, '**/api/**', '')
  await signIn(page)
  await expect.poll(() => comment.inputValue()).toBe('To be continued')
  // The sign-in happened in the first tab alone, and the other returns to its own form with the
  // word still in it.
  await expect.poll(() => word.inputValue()).toBe('lighthouse')
  // Home lies directly below the film: the sign-in page has left no entry between them.
  await page.goBack()
  await isAt(page, '/home')
})

it('leads back once to a page that ends each session, and then to the start page', async () => {
  const page = await openSignedIn(app)
  // The address changes earlier, while the way back is still being cleared.
  const isSignedOut = () => page.locator('input[type=tel]').waitFor()
  // One request of the film's page is enough to end the session, each time the page is opened.
  await order(page, '**/movies/102/similar*', 'status=401')
  await page.goto('/home/movies/102')
  await isSignedOut()
  const isAskedAgain = page.waitForResponse('**/movies/102/similar*')
  await signIn(page)
  await isAskedAgain
  await isSignedOut()
  // The second sign-in must not lead to the film again, or the user would go round in a circle.
  await signIn(page)
  await page.getByRole('heading', { name: 'Home' }).waitFor()
})

it('lets its user in where the backend refuses all that home asks for by itself', async () => {
  const page = await openSignedIn(app)
  await order(page, '**/api/**', 'status=401')
  // Playwright asks the route added last first, and `continue` sends the request on to the server.
  // So the profile is answered as usual.
  await page.route('**/user/profile', route => route.continue())
  await openQuietly(page, '/home')
  await isAt(page, '/home')
})

it('works in browsers of a few years ago', async () => {
  const page = await openPlayer(app, { address: 'about:blank' })
  await page.addInitScript(() => {
    const missing: readonly (readonly [object, string])[] = [
      [URL, 'canParse'],
      [Promise, 'withResolvers'],
      [AbortSignal, 'any'],
      [Element.prototype, 'checkVisibility'],
      [HTMLElement.prototype, 'showPopover'],
      [StorageManager.prototype, 'estimate'],
      [crypto, 'randomUUID'],
    ]
    // Deletes from the holder and from its prototype, since the place differs: `canParse` sits on
    // `URL` itself, `randomUUID` on the prototype of `crypto`. `Reflect.deleteProperty` returns
    // false where it can not delete, instead of throwing.
    for (const [holder, name] of missing) {
      Reflect.deleteProperty(holder, name)
      Reflect.deleteProperty(Object.getPrototypeOf(holder), name)
    }
  })
  const broken: string[] = []
  // Hears errors that nobody caught, from the first load on. A page can look right and still have
  // thrown one.
  page.on('pageerror', error => broken.push(String(error)))
  await page.goto('/home/movies/101')
  await press(button(page, 'Share').first())
  await button(page.getByRole('dialog'), 'Telegram').waitFor()
  await page.goto(film)
  await plays(page)
  expect(broken).toEqual([])
})

it('begins what was lost with the line at the start once there is a connection again', async () => {
  const page = await openSignedIn(app)
  const code = /background.*\.js$/
  await page.route(code, route => route.abort())
  // Set up before the page opens, so that the loss is not missed.
  const lost = page.waitForEvent('requestfailed', request => code.test(request.url()))
  await page.goto('/home')
  await lost
  await page.unroute(code)
  let hasCome = false
  // Stays true after the first arrival, whatever is requested later.
  page.on('requestfinished', request => {
    hasCome ||= code.test(request.url())
  })
  // Goes offline and online again, then tells whether the file has come by now. An arrival after
  // that moment is seen in the next round.
  const reconnect = async () => {
    for (const isOffline of [true, false]) await page.context().setOffline(isOffline)
    return hasCome
  }
  // A slow machine needs a moment between them, or each loss ends what the one before has begun.
  await expect.poll(reconnect, { interval: 3000 }).toBe(true)
})
