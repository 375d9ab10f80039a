/*
 * Drives comments, likes, sharing and reports in a browser, mostly as a signed-in user with one
 * film open. The recurring question is what happens to a user's words when a request is refused,
 * cut off, held back or sent twice: they must stay in their field until they have arrived, and
 * arrive once. Orders and listeners are set up before the press that causes the request or event,
 * since either could be over before a later line looks for it. Text is then checked on the page,
 * often after a reload, which shows what was really kept.
 */
import { chromium, type Page } from 'playwright'
import { expect, it } from 'vitest'
import { button, holdBack, openSignedIn, order, patience, press, signIn, useApp } from './app.ts'
import { film, openPlayer, plays } from './watch.ts'

const app = useApp()

/**
 * An answer lies inside the article of its talk, so a text from an answer finds the talk as well,
 * and the talk comes first.
 */
const said = (page: Page, text: string) => page.getByRole('article').filter({ hasText: text })
const field = (page: Page) => page.getByPlaceholder(/^Write/)

/**
 * Waits for a first article, so it needs a film that already has a comment.
 */
async function openComments(film: number): Promise<Page> {
  const page = await openSignedIn(app)
  await page.goto(`/home/movies/${film}?openComments=true`)
  await page.getByRole('article').first().waitFor()
  return page
}

it('keeps what was typed until it has arrived, and sends it once', async () => {
  const page = await openComments(102)
  // The head has left, so that the comments are seen.
  const tab = page.getByRole('tab', { name: 'Comments' })
  // Polled, because scrolling takes its time. Below 150 pixels from the top, the tab has moved up
  // and the comments have room.
  await expect.poll(() => tab.evaluate(tab => tab.getBoundingClientRect().top)).toBeLessThan(150)

  await order(page, '**/comments/', 'refuse')
  await field(page).fill('What a fridge!')
  await press(button(page, 'Send'))
  await page.getByRole('dialog').waitFor()
  await page.keyboard.press('Escape')
  // The dialog has to be gone before the field is used again.
  await expect.poll(() => page.getByRole('dialog').count()).toBe(0)
  expect(await field(page).inputValue()).toBe('What a fridge!')

  // It arrives, but nobody hears of it.
  await order(page, '**/comments/', 'cut=1')
  // The comment is stored but its answer breaks off, and the double click presses Send a second
  // time. Neither may lead to a second comment.
  await button(page, 'Send').dblclick()
  await said(page, 'What a fridge!').waitFor()
  await expect.poll(() => field(page).inputValue()).toBe('')
  expect(await page.getByRole('dialog').count()).toBe(0)
  await page.reload()
  await said(page, 'What a fridge!').waitFor()
  // After the reload the comments come from the backend, so a comment stored twice would show up
  // here.
  expect(await said(page, 'What a fridge!').count()).toBe(1)
})

it('counts the answers of a talk that is half loaded', async () => {
  const page = await openComments(108)
  const talk = said(page, 'واژه برای باران').first()
  await talk.getByText('25 replies').waitFor()
  await press(button(page, 'Reply').nth(1))
  // Typed without focusing, so Reply itself must have brought the focus to the field.
  await page.keyboard.type('Rain boots!')
  await press(button(page, 'Send'))
  await talk.getByText('26 replies').waitFor()
  const answers = talk.getByRole('article')
  // The talk is not counted, only the articles inside it: 25 answers and the new one. Each round
  // waits for the list to grow, or the next press could come before the last has taken effect.
  while ((await answers.count()) < 26) {
    const shown = await answers.count()
    await press(button(page, 'More replies'))
    await expect.poll(() => answers.count()).toBeGreaterThan(shown)
  }

  const own = answers.filter({ hasText: 'Rain boots!' })
  await press(button(own, 'Show menu'))
  await press(page.getByRole('menuitem', { name: 'Delete' }))
  await talk.getByText('25 replies').waitFor()
  expect(await own.count()).toBe(0)
})

it('brings a like to the backend as soon as there is a connection', async () => {
  const page = await openComments(108)
  // The number is part of the button's name, so finding the button also checks the count.
  const like = (count: number) => button(page, `Like ${count}`)
  await like(34).waitFor()
  await page.context().setOffline(true)
  await press(like(34))
  await page.getByRole('dialog').waitFor()
  // While there is no connection, the page must not claim a like that the backend has not got.
  expect(await page.getByRole('article').first().getByText('35', { exact: true }).count()).toBe(0)
  // Nothing is pressed after this. The held like has to go out by itself, and the dialog has to
  // leave by itself.
  await page.context().setOffline(false)
  await like(35).waitFor()
  expect(await like(35).getAttribute('aria-pressed')).toBe('true')
  await expect.poll(() => page.getByRole('dialog').count()).toBe(0)
})

it('shares a film with somebody who is not signed in', async () => {
  const page = await openSignedIn(app, { permissions: ['clipboard-read', 'clipboard-write'] })
  await page.goto('/home/movies/101')
  await order(page, '**/generate-share-link', 'refuse')
  await press(button(page, 'Share'))
  await page.getByRole('alert').waitFor()
  // Without a link there is nothing to copy, so the button must not be offered.
  expect(await button(page, 'Copy').count()).toBe(0)
  await order(page, '**/generate-share-link', '')
  await press(button(page, 'Try again'))
  await press(button(page, 'Copy'))
  await button(page, 'Copied').waitFor()
  await page.getByRole('status').getByText('Copied').waitFor({ state: 'attached' })
  const text = await page.evaluate(() => navigator.clipboard.readText())
  // The copied text may hold words around the link, so the first run that starts with http is
  // taken.
  const [link = ''] = /http\S+/.exec(text) ?? []

  // As those do who block all links to social media.
  await page.addStyleTag({ content: 'a[href*="t.me"] { display: none !important }' })
  // Set on the context, because the link opens in a page of its own. The test then needs no
  // outside service.
  await page.context().route('https://t.me/**', route => route.fulfill({ body: 'Telegram' }))
  const telegram = page.context().waitForEvent('page')
  await press(button(page, 'Telegram'))
  // The shared address must be exactly the link that was copied.
  await (await telegram).waitForURL(address => address.searchParams.get('url') === link)

  const friend = await app.open(link)
  await friend.waitForURL('**/signIn*')
  await signIn(friend)
  await friend.waitForURL('**/movies/101')
})

it('asks once for the link of the film that plays, and only while its sheet is open', async () => {
  const page = await openPlayer(app, { hasTouch: true, isMobile: true })
  const link = '**/generate-share-link'
  let asked = 0
  // The request is left without an answer, so that the sheet can be closed while it is still under
  // way.
  await holdBack(page, link)
  page.on('request', request => {
    if (request.url().endsWith('generate-share-link')) asked++
  })
  await press(button(page, 'Player menu'))
  const isAsked = page.waitForRequest(link)
  await press(button(page, 'Share'))
  await isAsked
  // Closing the sheet must abort the request, which the browser tells as a failed one.
  const isCancelled = page.waitForEvent('requestfailed', request => request.url().endsWith('generate-share-link'))
  await press(button(page, 'Close').last())
  await isCancelled
  // Opening the menu, opening the sheet and closing it make one request together.
  expect(asked).toBe(1)
})

it('copies a link also where the app came without encryption', async () => {
  // Plain HTTP counts as secure on localhost, but not under another host name, and there the
  // browser offers no clipboard API. The rule leads the made-up name to this machine.
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM,
    args: ['--host-resolver-rules=MAP tavik.test 127.0.0.1'],
  })
  try {
    // Exchanges the host and keeps the port: //localhost:5000 becomes //tavik.test:5000.
    const baseURL = app.address.replace(/\/\/[^:]+/, '//tavik.test')
    const page = await browser.newPage({ baseURL, viewport: { width: 400, height: 800 } })
    page.setDefaultTimeout(patience)
    await page.addInitScript(() => localStorage.setItem('locale', 'en'))
    await signIn(page)
    // Here a session ends with the page.
    await press(page.locator('a[href*="/home/movies/"]').first())
    await press(button(page, 'Share'))
    await press(button(page, 'Copy'))
    await button(page, 'Copied').waitFor()
    await page.keyboard.press('Escape')
    await press(page.getByRole('tab', { name: 'Comments' }))
    // The clipboard can't be read by script here, so pasting into a field shows what was copied.
    await field(page).press('Control+V')
    expect(await field(page).inputValue()).toContain(`${baseURL}/movies/`)
  } finally {
    // This browser was launched by the test itself, so it is closed here even when a step fails.
    await browser.close()
  }
})

/** A picture of some megabytes that every browser reads. */
function largePhoto(width = 2400, height = 1800): Buffer {
  // A BMP without compression: 54 bytes of headers and three bytes for each pixel, which makes
  // 12,960,054 at the default size. Rows must fill a multiple of four bytes, as 2400 × 3 = 7200
  // does; another width could need padding that is not written here.
  const file = Buffer.alloc(54 + width * height * 3)
  file.write('BM')
  file.writeUInt32LE(file.length, 2)
  // Place and value of the header fields: where the pixels start, the size of the second header,
  // width, height, and two 16-bit fields written as one number. In the last, 1 plane stands in the
  // lower half and 24 bits a pixel in the upper.
  for (const [place, value] of [
    [10, 54],
    [14, 40],
    [18, width],
    [22, height],
    [26, 1 + (24 << 16)],
  ] as const) {
    file.writeUInt32LE(value, place)
  }
  // An uneven pattern, because a single colour would compress to almost nothing and make the size
  // check below pointless. The buffer keeps the lowest eight bits of each value.
  for (let place = 54; place < file.length; place++) file[place] = (place * place) >> 9
  return file
}

it('sends a report with a small photo, also when its sheet is closed at once', async () => {
  const page = await openSignedIn(app)
  await page.goto('/home/movies/101')
  await page.getByRole('heading', { level: 2, name: 'The Night Train' }).waitFor()
  await press(button(page, 'Feedback'))
  await press(page.getByText('Subtitles or translation'))
  const choosing = page.waitForEvent('filechooser')
  await press(button(page, 'Add a photo'))
  await (await choosing).setFiles({ name: 'photo.bmp', mimeType: 'image/bmp', buffer: largePhoto() })
  await button(page, 'Remove photo').waitFor()

  await order(page, '**/reports/', 'refuse')
  await press(button(page, 'Send'))
  await page.getByText('not possible at the moment').first().waitFor()
  await page.keyboard.press('Escape')
  // Neither the refusal nor Escape may lose the photo that was chosen.
  await button(page, 'Remove photo').waitFor()

  await order(page, '**/reports/', '')
  // Keeps the report on its way while the sheet closes. Unlike the request for a share link, it
  // must not be aborted by that.
  const letReportGo = await holdBack(page, '**/reports/')
  const sent = page.waitForRequest('**/reports/')
  await press(button(page, 'Send'))
  await press(button(page, 'Close'))
  await letReportGo()
  await page.getByText('We have received it').waitFor()
  const { requestBodySize } = await (await sent).sizes()
  // More than 10,000 bytes shows that the photo is in the report, and less than 2.2 million that
  // it was made smaller, since the file alone has almost 13 million.
  expect(requestBodySize).toBeGreaterThan(10_000)
  expect(requestBodySize).toBeLessThan(2_200_000)
})

it('keeps a half-written opinion through a reload, and closes with one tap', async () => {
  const page = await openSignedIn(app, { hasTouch: true, isMobile: true })
  await page.goto('/searchRoot')
  const dialog = page.getByRole('dialog')
  const opinion = dialog.getByRole('textbox')
  await press(button(page, 'Feedback'))
  await opinion.fill('To be continued')
  await page.reload()
  await press(button(page, 'Feedback'))
  expect(await opinion.inputValue()).toBe('To be continued')
  // Puts the focus into the field first, so that a tap on Close that merely took the focus away
  // would not be enough.
  await press(opinion)
  await press(button(dialog, 'Close'))
  await dialog.waitFor({ state: 'detached' })
  // Closing gives the draft up, unlike a reload, so nothing may come back now.
  await page.reload()
  await press(button(page, 'Feedback'))
  expect(await opinion.inputValue()).toBe('')
})

it('reports the film that plays, which rests meanwhile', async () => {
  const page = await openPlayer(app)
  // The film has to run first, or finding it paused later would prove nothing.
  await plays(page)
  await press(button(page, 'Report a problem'))
  await press(page.getByText('Subtitles or translation'))
  const isPaused = () => page.locator('main[data-layout] video').evaluate((video: HTMLVideoElement) => video.paused)
  await expect.poll(isPaused).toBe(true)
  const sent = page.waitForRequest('**/reports/')
  await press(button(page, 'Send'))
  expect((await sent).postData()).toContain('movie')
  await page.getByText('We have received it').waitFor()
})

it('asks how a film was before the next one, and leads to what others say', async () => {
  // Opens an empty page first, because the clock must be installed before the player sets its
  // timers.
  const page = await openPlayer(app, { address: 'about:blank' })
  await page.clock.install()
  await page.goto(film)
  await plays(page)
  const video = page.locator('main[data-layout] video')
  // The page's clock moves timers but not the film, so the film is sped up to reach its end soon.
  await video.evaluate((video: HTMLVideoElement) => {
    video.playbackRate = 16
  })
  await page.getByRole('heading', { name: 'What do you think?' }).waitFor()
  const title = () => page.locator('h1').first().textContent()
  // Seventeen seconds pass for the timers while the question is open, and the next film must not
  // start.
  await page.clock.runFor(17_000)
  expect(await title()).toBe('The Night Train')
  await page.getByPlaceholder('What did you like').fill('The cat!')
  await press(button(page, 'Send'))
  await press(button(page, 'Comments'))

  const state = () => video.evaluate(({ paused, currentTime }: HTMLVideoElement) => [paused, currentTime])
  // Waits for the pause before noting the position, which would otherwise still move.
  await expect.poll(async () => (await state())[0]).toBe(true)
  const before = await state()
  await press(field(page))
  await page.keyboard.type('So quiet ')
  // These keys could also steer the player. In the field they only move the cursor before the last
  // space and back, then add a second space, so the text ends in two and the film stays where it
  // was.
  for (const key of ['ArrowLeft', 'ArrowRight', 'Space']) await page.keyboard.press(key)
  expect(await field(page).inputValue()).toBe('So quiet  ')
  expect(await state()).toEqual(before)
})
