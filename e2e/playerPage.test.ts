/*
 * Drives the player page in a browser through Playwright and checks what a visitor meets there:
 * the layout, the bars, the sheets, the focus and the state of the video element. Tests usually
 * begin with a film that already plays. Those that need a route, an order or a clock in place
 * beforehand open another address first and go to the film afterwards. What the page does in its
 * own time is polled, while a value that must not have changed is read once, after something else
 * has shown that the page got that far.
 */
import type { Page } from 'playwright'
import { describe, expect, it } from 'vitest'
import { button, order, press, sampleNumber, useApp, type Visitor } from './app.ts'
import { film, openPlayer, playerAddress, plays, showTab } from './watch.ts'

const app = useApp()

/**
 * With touch this size gives the layout "filled", and the next one gives "desktop". Both names are
 * what `layout` reads from the page.
 */
const onItsSide = { width: 800, height: 400 }
const desktop = { width: 1300, height: 800 }

/** The film plays for a signed-in user, in English. */
async function watch(visitor: Visitor = {}): Promise<Page> {
  // Waits until the film plays, so a test may pause, seek or compare positions from its first
  // step.
  const page = await openPlayer(app, visitor)
  await plays(page)
  return page
}

/**
 * All three values are read in one call and so belong to the same moment. The result is a copy
 * that doesn't follow the film, which is why tests call this again inside each poll.
 */
const state = (page: Page) =>
  page.locator('video').evaluate((video: HTMLVideoElement) => ({
    position: video.currentTime,
    isPaused: video.paused,
    volume: video.volume,
  }))
const layout = (page: Page) => page.locator('main[data-layout]').getAttribute('data-layout')
const slider = (page: Page) => page.getByRole('slider', { name: 'Playback position' })

it('has a place for each control where a phone is zoomed in', async () => {
  const page = await watch({ viewport: { width: 195, height: 332 } })
  const places: number[] = []
  // The names stand in their order from left to right. The gaps below are differences between
  // neighbours, so a control out of order gives a negative gap and fails.
  for (const name of ['Keep the controls on screen', 'Previous line', 'Pause', 'Next line', 'Player menu']) {
    // A control without a box gets 0 as its centre, so the gap that leads to it can't exceed 24.
    const { x, width } = (await button(page, name).last().boundingBox()) ?? { x: 0, width: 0 }
    places.push(x + width / 2)
  }
  expect(Math.max(...places)).toBeLessThan(195)
  // `slice(1)` shifts the list by one, so `index` points at the neighbour to the left: centres 20,
  // 58 and 97 give gaps of 38 and 39.
  const gaps = places.slice(1).map((place, index) => place - (places[index] ?? 0))
  // As wide as their icons.
  expect(Math.min(...gaps)).toBeGreaterThan(24)
})

it('stops for a sheet alone, while the phone turns and the window grows', async () => {
  const page = await watch({ hasTouch: true, isMobile: true })
  // Events are written into the text of the page, where they stay until they are counted at the
  // end. "emptied" would come if the video were loaded anew. The space after each word is part of
  // what `stops` looks for.
  await page.evaluate(() => {
    const video = document.querySelector('video')
    for (const event of ['pause', 'emptied']) video?.addEventListener(event, () => document.body.append(`${event} `))
  })
  // `match` gives null where nothing is found, hence the empty list.
  const stops = () => page.locator('body').evaluate(body => body.textContent?.match(/(pause|emptied) /g) ?? [])
  expect(await layout(page)).toBe('page')
  await press(button(page, 'Speed'))
  await expect.poll(() => page.getByRole('dialog').count()).toBe(1)
  expect((await state(page)).isPaused).toBe(true)
  // The window changes while the sheet is open, so the sheet has to outlive the change of layout
  // for the next press to find its button.
  await page.setViewportSize(onItsSide)
  await expect.poll(() => layout(page)).toBe('filled')
  await press(button(page, '1.5 x'))
  await expect.poll(() => page.getByRole('dialog').count()).toBe(0)
  await plays(page)
  await page.setViewportSize(desktop)
  await expect.poll(() => layout(page)).toBe('desktop')
  await plays(page)
  expect(await page.locator('video').evaluate((video: HTMLVideoElement) => video.playbackRate)).toBe(1.5)
  // The one pause is that of the sheet. Neither change of layout may add another or load the film
  // again.
  expect(await stops()).toEqual(['pause '])
  // The listeners sit on the video that was there at the start. A second one beside it would go
  // unheard, so the elements are counted too.
  expect(await page.locator('video').count()).toBe(1)
})

it('lets a comment be typed on a tablet whose keyboard leaves little of the window', async () => {
  const page = await watch({ viewport: { width: 1280, height: 700 }, hasTouch: true, isMobile: true })
  await button(page, 'Player menu').press('Enter')
  await button(page, /^Comments/).press('Enter')
  const field = page.getByRole('textbox')
  await field.tap()
  // Half of the height goes, as if to a keyboard on the screen, and the layout still has to be
  // "desktop" afterwards.
  await page.setViewportSize({ width: 1280, height: 350 })
  // These keys go to whatever has the focus. The text arrives only if the field kept it through
  // the resize, which `fill` would hide by focusing the field itself.
  await page.keyboard.type('What a night!')
  expect([await field.inputValue(), await layout(page)]).toEqual(['What a night!', 'desktop'])
})

it('closes the sheet, then full screen, then the page, whatever way back is taken', async () => {
  const page = await watch({ viewport: desktop })
  const isFull = () => page.evaluate(() => document.fullscreenElement !== null)
  // By keys: on a slow machine the bars have left before a mouse gets there.
  await button(page, 'Full screen').press('Enter')
  await expect.poll(isFull).toBe(true)
  await button(page, 'Speed').press('Enter')
  await expect.poll(() => page.getByRole('dialog').count()).toBe(1)
  // One step back takes away the sheet alone, and the next one full screen. The check between them
  // would fail if a single step closed both.
  await page.goBack()
  await expect.poll(() => page.getByRole('dialog').count()).toBe(0)
  expect(await isFull()).toBe(true)
  await page.goBack()
  await expect.poll(isFull).toBe(false)

  await button(page, 'Full screen').press('Enter')
  await expect.poll(isFull).toBe(true)
  await button(page, 'Speed').press('Enter')
  await expect.poll(() => page.getByRole('dialog').count()).toBe(1)
  // As a browser does when Escape is pressed.
  await page.evaluate(() => document.exitFullscreen())
  // Leaving full screen closes this sheet as well, so the press on "Back" below has only the page
  // left to leave.
  await expect.poll(() => page.getByRole('dialog').count()).toBe(0)
  await expect.poll(() => layout(page)).toBe('desktop')
  await button(page, 'Back').press('Enter')
  await page.waitForURL('**/home')
})

it('keeps a report that is being written when the browser leaves full screen to show its files', async () => {
  const page = await watch({ viewport: desktop })
  await button(page, 'Full screen').press('Enter')
  await page.waitForFunction(() => document.fullscreenElement !== null)
  await button(page, 'Player menu').press('Enter')
  // Searched inside the dialog, so that a button of the same name elsewhere on the page can't be
  // taken.
  await button(page.getByRole('dialog'), 'Report a problem').press('Enter')
  await page.getByRole('checkbox').first().press('Space')
  const description = page.getByRole('textbox')
  await description.fill('The sound stops')
  // Full screen ends before the file is chosen, the order in which a browser does it when it shows
  // its files.
  await page.evaluate(() => document.exitFullscreen())
  // The path is relative to the directory the tests are run from.
  await page.locator('input[type=file]').setInputFiles('docs/tavik.webp')
  await button(page, 'Remove photo').waitFor()
  // The layout stays "filled" although full screen has ended, and turns to "desktop" only once the
  // report is sent. A change now could cost the text that has been typed.
  expect([await description.inputValue(), await layout(page)]).toEqual(['The sound stops', 'filled'])
  await button(page, 'Send').press('Enter')
  await expect.poll(() => layout(page)).toBe('desktop')
  await expect.poll(() => page.getByRole('dialog').count()).toBe(0)
})

describe('the picture', () => {
  /** Several taps follow each other at once, however slow the machine is. */
  const tap = async (page: Page, x: number, times = 1, y = 0.5) => {
    // Measured anew for each call, since the picture may have moved. `x` and `y` are shares of it:
    // in a picture 400 wide that begins at 0, an `x` of 0.9 is a tap at 360.
    const box = await page.locator('video').boundingBox()
    if (!box) throw new Error('there is no picture')
    const place = [box.x + box.width * x, box.y + box.height * y] as const
    // The taps are sent without waiting for each other. Awaited one by one, they could come too
    // far apart to count as a double tap.
    await Promise.all(Array.from({ length: times }, () => page.touchscreen.tap(...place)))
  }

  it('moves the film by a double tap at its side, without showing or hiding the bars', async () => {
    const page = await watch({ hasTouch: true, isMobile: true })
    // The bars stay while the film stands. Keys bring them back if they have left.
    await press(button(page, 'Pause'))
    await page.keyboard.press('Tab')
    const before = await state(page)
    await tap(page, 0.9, 2)
    // The limits leave room on both sides. From position 10 the first double tap must lead beyond
    // 29, and the one on the left back below 25.
    await expect.poll(async () => (await state(page)).position).toBeGreaterThan(before.position + 19)
    // `data-top` is "true" while the bars show and missing while they don't, which reads as null.
    expect(await page.locator('main').getAttribute('data-top')).toBe('true')
    await tap(page, 0.1, 2)
    await expect.poll(async () => (await state(page)).position).toBeLessThan(before.position + 15)
    const hasBars = () => page.locator('main').getAttribute('data-top')
    // Beside "Full screen", which must not take the tap that brings it back.
    await tap(page, 0.3, 1, 0.1)
    await expect.poll(hasBars).toBeNull()
    await tap(page, 0.85, 1, 0.1)
    await expect.poll(hasBars).toBe('true')
    // The tap that brought the bars back fell beside "Full screen". An unchanged layout shows that
    // it didn't press it.
    expect(await layout(page)).toBe('page')
    await tap(page, 0.5)
    await expect.poll(hasBars).toBeNull()
  })

  it('grows quiet under a finger or mouse that moves down, and stays so for the next film', async () => {
    const page = await watch({ viewport: desktop })
    await page.mouse.move(300, 300)
    await page.mouse.down()
    // The way down is made of small moves, as a hand makes it: 50 pixels in 5 steps of 10, then
    // 110 in 5 steps of 22.
    await page.mouse.move(300, 350, { steps: 5 })
    await page.mouse.move(300, 460, { steps: 5 })
    await page.mouse.up()
    await expect.poll(async () => (await state(page)).volume).toBeLessThan(0.9)
    // The film must still play, so letting go after a drag doesn't count as a click on the
    // picture. The volume is kept to be compared exactly with that of the film opened next.
    const { isPaused, volume } = await state(page)
    expect(isPaused).toBe(false)
    await button(page, 'Back').press('Enter')
    await press(
      page.getByRole('region', { name: 'Go on' }).getByRole('link', { name: 'Continue', exact: true }).first(),
    )
    await expect.poll(async () => (await state(page)).volume).toBe(volume)
  })
})

it('moves the film once, when the drag on the bar ends, and by keys', async () => {
  const page = await watch()
  // While the film stands, its position changes only by what the test does, so the limits below
  // hold on a slow machine too.
  await press(button(page, 'Pause'))
  // Each seek leaves a mark in the text of the page, to be counted after the drag.
  await page.evaluate(() => {
    document.querySelector('video')?.addEventListener('seeking', () => document.body.append('|'))
  })
  const box = await slider(page).boundingBox()
  if (!box) throw new Error('there is no bar')
  const drag = async (from: number, to: number) => {
    await page.mouse.move(box.x + box.width * from, box.y + 12)
    await page.mouse.down()
    // The eight moves on the way would each leave a mark if the film followed the mouse.
    await page.mouse.move(box.x + box.width * to, box.y + 12, { steps: 8 })
    await page.mouse.up()
  }
  await drag(0.1, 0.5)
  await expect.poll(async () => Math.round((await state(page)).position)).toBeGreaterThan(35)
  // Splitting gives one part more than there are marks: "a|b" has two parts and one mark.
  expect(await page.locator('body').evaluate(body => (body.textContent ?? '').split('|').length - 1)).toBe(1)
  // From now on the mouse takes the bar by its dot.
  await drag(0.5, 0.2)
  await expect.poll(async () => (await state(page)).position).toBeLessThan(20)
  await drag(0.2, 0.6)
  await expect.poll(async () => (await state(page)).position).toBeGreaterThan(40)
  await slider(page).focus()
  await page.keyboard.press('Home')
  await expect.poll(async () => (await state(page)).position).toBe(0)
  // From exactly 0 one press leads to second 1, with less than 0.05 allowed either way.
  await page.keyboard.press('ArrowRight')
  await expect.poll(async () => (await state(page)).position).toBeCloseTo(1, 1)
})

it('keeps what is typed beside the film when the keyboard comes, and when the phone turns', async () => {
  const page = await watch({ viewport: { width: 400, height: 800 }, hasTouch: true, isMobile: true })
  await press(button(page, 'Report a problem'))
  await press(page.getByText('Subtitles or translation'))
  const field = page.getByRole('textbox')
  await field.fill('The second line comes late')
  // As the keyboard of a phone does.
  await page.setViewportSize({ width: 400, height: 350 })
  // Adds to the text, where `fill` would replace it. The full stop behind the old words shows that
  // they were kept.
  await field.pressSequentially('.')
  // At 400 by 350 the window is wider than high, yet this must not count as a turned phone. Only
  // the 800 by 400 below does.
  expect(await layout(page)).toBe('page')
  await page.setViewportSize(onItsSide)
  await expect.poll(() => layout(page)).toBe('filled')
  expect(await field.inputValue()).toBe('The second line comes late.')
})

it('keeps a comment that is written in front of the others when the phone is turned upright', async () => {
  const page = await watch({ viewport: onItsSide, hasTouch: true, isMobile: true })
  await button(page, 'Player menu').press('Enter')
  await button(page, /^Comments/).press('Enter')
  // It only leads to where there is room to write.
  await press(button(page, 'Write a comment'))
  // Found only if the press has moved the focus into the field.
  await page.locator('textarea:focus').fill('What a night!')
  await page.setViewportSize({ width: 400, height: 800 })
  await expect.poll(() => layout(page)).toBe('page')
  await press(button(page, 'Send').last())
  await page.getByRole('listitem').getByText('What a night!').waitFor()
  await press(button(page, 'Close'))
  await page.getByRole('dialog', { name: 'Player menu' }).waitFor()
})

it('plays and pauses by the space bar whatever was clicked before, unless Tab has led to a button', async () => {
  const page = await watch({ viewport: desktop })
  const isPaused = async () => (await state(page)).isPaused
  // The click leaves the focus on this button, where the space bar would by default press it
  // again. Here it has to pause the film instead.
  await button(page, 'Full screen').click()
  await button(page, 'Leave full screen').waitFor()
  await page.keyboard.press('Space')
  await expect.poll(isPaused).toBe(true)
  const box = await slider(page).boundingBox()
  if (!box) throw new Error('there is no bar')
  await page.mouse.click(box.x + box.width / 2, box.y + 12)
  await page.keyboard.press('Space')
  await expect.poll(isPaused).toBe(false)
  // Its arrows still move the film.
  expect(await slider(page).evaluate(bar => bar === document.activeElement)).toBe(true)
  // Going to the next line pauses the film. The space bar then has to play it, not go one line
  // further.
  await button(page, 'Next line').first().click()
  await expect.poll(isPaused).toBe(true)
  await page.keyboard.press('Space')
  await expect.poll(isPaused).toBe(false)
  expect(await page.locator('[data-focus-visible]').count()).toBe(0)
  // Full screen is still on, so none of the spaces has pressed the button that was clicked first.
  expect(await button(page, 'Leave full screen').count()).toBe(1)

  // Tab marks the visitor as one who uses keys. From here on the space bar belongs to the focused
  // button, so it opens the menu and leaves the film playing.
  await page.keyboard.press('Tab')
  await button(page, 'Player menu').focus()
  await page.keyboard.press('Space')
  await page.getByRole('dialog', { name: 'Player menu' }).waitFor()
  expect(await isPaused()).toBe(false)
})

it('gives the focus back to what opened the first of its sheets', async () => {
  const page = await watch()
  const menu = page.getByRole('dialog', { name: 'Player menu' })
  await button(page, 'Player menu').press('Enter')
  await menu.getByRole('button', { name: 'Subtitle size' }).press('Enter')
  // The menu leaves the page while the second sheet is open, and with it the button that opened
  // that sheet. Escape therefore leads back to the menu first, and only the second Escape to the
  // button on the page.
  await menu.waitFor({ state: 'detached' })
  await page.keyboard.press('Escape')
  await menu.waitFor()
  await page.keyboard.press('Escape')
  await page.locator('button[aria-label="Player menu"]:focus').waitFor()
})

it('tells screen readers where the film stands when they come to the bar or move it, not each second', async () => {
  const page = await watch()
  const said = () => slider(page).getAttribute('aria-valuetext')
  await slider(page).focus()
  const [first, { position }] = [await said(), await state(page)]
  // More than a second has to pass, so that a text renewed each second would have changed by now.
  await expect.poll(async () => (await state(page)).position).toBeGreaterThan(position + 1.2)
  expect(await said()).toBe(first)
  await slider(page).press('ArrowRight')
  await expect.poll(said).not.toBe(first)
})

it('keeps the bars as long as they are used by keyboard', async () => {
  // The clock has to be in place before the film's page starts its timers, so the visit begins on
  // an empty page.
  const page = await openPlayer(app, { address: 'about:blank', viewport: desktop })
  await page.clock.install()
  await page.goto(film)
  await plays(page)
  // From here the page's time moves only by `runFor`. The clock can't be set back, so the moment
  // chosen lies a little ahead.
  await page.clock.pauseAt(Date.now() + 5000)
  const showsBars = () => page.locator('main[data-layout]').getAttribute('data-top')
  await slider(page).focus()
  // After the two presses 15 seconds have gone by, but only 5 since the last one, so the bars
  // still show. Another 8 make it 13 without a key, and they are gone.
  for (let presses = 0; presses < 2; presses++) {
    await page.clock.runFor(5000)
    await slider(page).press('ArrowRight')
  }
  await page.clock.runFor(5000)
  expect(await showsBars()).toBe('true')
  await page.clock.runFor(8000)
  expect(await showsBars()).toBeNull()
})

it('stands while another tab shows, and goes on afterwards', async () => {
  const page = await watch()
  await showTab(page, 'hidden')
  await expect.poll(async () => (await state(page)).isPaused).toBe(true)
  await showTab(page, 'visible')
  // Nothing is pressed in between: the film goes on by itself once the tab shows again.
  await plays(page)
})

it('shows the box behind a badge, and goes on with the film from there', async () => {
  const page = await watch({ viewport: desktop, number: sampleNumber })
  const badges = button(page, /^Words in your boxes/)
  const sheet = page.getByRole('dialog')
  // By key: on a slow machine the bars have left before a mouse gets there.
  await badges.first().press('Enter')
  await sheet.getByText('My words').waitFor()
  expect((await state(page)).isPaused).toBe(true)
  // Pressed while the sheet of the first badge is open. The sheet then has to show the other box.
  await press(badges.last())
  await sheet.getByRole('strong').getByText('Food').waitFor()
  await sheet.getByText('4 words of this video').waitFor()
  await press(sheet.getByRole('link', { name: 'Words of this box' }))
  await page.getByRole('heading', { name: 'Learn from this video' }).waitFor()
  await page.goBack()
  await press(button(page, 'Continue watching'))
  await expect.poll(() => sheet.count()).toBe(0)
  await plays(page)
})

it('says that a film can not be had and plays it after all, unless it is gone', async () => {
  const page = await openPlayer(app, { address: '/home' })
  // Given before the film is opened, so that its first request already fails.
  await order(page, '**/video-box/movies/*', 'status=500')
  await page.goto(film)
  await page.getByRole('alert').getByText('This video can’t be played right now').waitFor()
  await order(page, '**/video-box/movies/*', '')
  await press(button(page.getByRole('alert'), 'Try again'))
  await plays(page)

  await page.goto(playerAddress('movie:99999'))
  await page.getByRole('alert').getByText('There is nothing like that here').waitFor()
  // Asked only after the message has come, since a missing button proves nothing while the page is
  // still loading.
  expect(await button(page, 'Try again').count()).toBe(0)
})

it('loads the app anew where a file of the player has gone with the release before', async () => {
  const page = await openPlayer(app, { address: '/home' })
  const ownFile = '**/assets/HlsStream-*.js'
  // Set while the visitor is still at home, before the player's own file is asked for.
  await page.route(ownFile, route => route.fulfill({ status: 404 }))
  await page.goto(film)
  const tryAgain = button(page.getByRole('alert'), 'Try again')
  await tryAgain.waitFor()
  // Waiting starts before the press, or the event could be missed. It comes only when the whole
  // document loads, not when the page merely tries again within itself.
  const isLoaded = page.waitForEvent('load')
  await press(tryAgain)
  await isLoaded
  await page.unroute(ownFile)
  await plays(page)
})

it('tells when the film is withheld behind a VPN by now, and goes on from its place without one', async () => {
  const page = await openPlayer(app, { address: '/home' })
  let refuse = () => {}
  // Holds back the later pieces of the film until the test calls `refuse`. The function is set at
  // once, as a promise runs its executor immediately.
  const refused = new Promise<void>(resolve => {
    refuse = resolve
  })
  // Matches the pieces 003 to 019, so 002 still arrives and the film can start, while 003 waits
  // and is then refused.
  await page.route(/\/(00[3-9]|01\d)\.ts/, async route => {
    await refused
    await route.fulfill({ status: 403 })
  })
  await page.goto(film)
  await plays(page)
  for (let second = 0; second < 3; second++) await slider(page).press('ArrowRight')
  // This order and the changed answer must be in place before `refuse` is called, since the player
  // may ask again as soon as a piece fails.
  await order(page, '**/basic/boot', 'vpn')
  await page.route('**/video-box/movies/101', async route => {
    // The real answer is kept but for two fields: there is no address to play from, and a change
    // of IP is asked for.
    const { data, ...answer } = await (await route.fetch()).json()
    await route.fulfill({ json: { ...answer, data: { ...data, transcode_url: null, need_change_ip: true } } })
  })
  refuse()
  const notice = page.getByRole('alert')
  await notice.getByText('This video plays only without a VPN').waitFor()
  expect(await button(page, 'Download').count()).toBe(0)
  const { position, isPaused } = await state(page)
  // The three presses of the arrow have brought the film past second 3, and that place must
  // survive the failure.
  expect([position > 3, isPaused]).toEqual([true, true])
  await press(button(notice, 'Try again'))
  const hint = page.getByText('Turn off your VPN for more speed')
  await hint.waitFor()
  await press(button(page, 'Close'))
  await expect.poll(() => hint.count()).toBe(0)

  await page.unrouteAll()
  await press(button(notice, 'Try again'))
  await expect.poll(() => notice.count()).toBe(0)
  // Beyond the place where it stopped, so the film went on from there instead of from its start.
  await expect.poll(async () => (await state(page)).position).toBeGreaterThan(position)
})

it('leaves full screen before the word box opens', async () => {
  const page = await watch({ viewport: desktop, number: sampleNumber })
  const isFull = () => page.evaluate(() => document.fullscreenElement !== null)
  await press(button(page, 'Full screen'))
  await expect.poll(isFull).toBe(true)
  await page.getByRole('link', { name: /^Leitner box/ }).press('Enter')
  await page.waitForURL('**/userLeitners/*')
  // Polled, since the address may change before full screen has ended.
  await expect.poll(isFull).toBe(false)
})

it('leaves the way back and full screen free at the end of a film, however low the window is', async () => {
  const page = await watch({ viewport: { width: 740, height: 300 }, hasTouch: true, isMobile: true })
  // The bars stay while it stands, and so does its last line.
  await page.locator('video').evaluate((video: HTMLVideoElement) => {
    video.pause()
    video.currentTime = 71
  })
  await button(page, 'photo').waitFor()
  await button(page, 'Play again').waitFor()
  // A trial goes through all the checks of a tap without tapping. It fails where something else
  // covers the button, and leaves the page as it was for the next name.
  for (const name of ['Back', 'Leitner box', 'Full screen']) await button(page, name).tap({ trial: true })
})

it('plays help videos without lines, and nothing after them', async () => {
  const page = await openPlayer(app, { address: '/home/howAppsWork' })
  await press(button(page, /Slow it down/))
  await plays(page)
  expect(await button(page, 'Subtitle settings').count()).toBe(0)
  expect(await page.locator('main p[lang]').count()).toBe(0)
  // To the end and one step back, so that the film stands or plays just before its end.
  await slider(page).press('End')
  await slider(page).press('ArrowLeft')
  // Something that must not appear can't be waited for, so a fixed time gives it the chance to
  // come.
  await page.waitForTimeout(700)
  expect(await page.getByText('Next video').count()).toBe(0)
})
