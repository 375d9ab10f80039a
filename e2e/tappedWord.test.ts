/*
 * Taps words in the first line of a film and follows each from its meaning into a box, or back to
 * the film. Tests start from `watch` or from `openFirstLine` itself, and the small helpers then
 * read the state from the page: the open sheet, the marked words and whether the film is paused.
 * Several tests use `order` or `holdBack` to make answers fail or come late, which has to be set
 * up before the press that sends the request. Others change the size of the window, since the same
 * content shows as a sheet or as a drawer.
 */
import type { Page } from 'playwright'
import { pause } from 'shared/utils/pause.ts'
import { expect, it } from 'vitest'
import { button, drag, holdBack, order, press, sampleNumber, useApp } from './app.ts'
import { openFirstLine, plays } from './watch.ts'

const app = useApp()

/**
 * The tests spread these and override single fields, so a later `viewport` or `line` replaces the
 * one given here.
 */
const phone = { viewport: { width: 400, height: 800 }, hasTouch: true, isMobile: true }
const desktop = { viewport: { width: 1300, height: 800 } }
const questions = '**/translate/**'
const additions = '**/words/add-to-linked-leitner'
const longLine =
  '- Last summer I took a night train to the sea.\n- And we stayed in our small house between the mountains and the lake until winter came.'

/**
 * The type is taken from `openFirstLine`, so both accept the same options. Only the page is handed
 * on: a test that also needs `goOn` calls `openFirstLine` itself.
 */
async function watch(visitor: Parameters<typeof openFirstLine>[1]): Promise<Page> {
  const { page } = await openFirstLine(app, visitor)
  return page
}

const sheet = (page: Page) => page.getByRole('dialog')
const add = (page: Page) => button(page, 'Add to Leitner')
const isPaused = (page: Page) => page.locator('video').evaluate((video: HTMLVideoElement) => video.paused)
/**
 * Reads what is there at this moment and does not wait, so a test first waits for the sheet to
 * open or close. Hidden words are left out, since a marked one among them would spoil the
 * comparison.
 */
const marked = (page: Page) => page.locator('[data-at][aria-pressed=true]:visible').allTextContents()

/** The button of the box counts the word once it has landed. */
const hasLanded = (page: Page) => page.getByText('(1)').waitFor()

it.each([
  ['a sheet', phone, 'summer', 'تابستان'],
  ['a drawer', desktop, 'sea', 'دریا'],
])('goes from a tap in the line through %s into the box', async (_, options, name, meaning) => {
  const page = await watch(options)
  await press(button(page, 'night'))
  await sheet(page).getByText('شب', { exact: true }).waitFor()
  expect(await isPaused(page)).toBe(true)
  // This text need only be in the page, not in sight, so `attached` is enough.
  await sheet(page).getByRole('status').getByText('night: شب').waitFor({ state: 'attached' })

  // The line stays within reach: the next word takes the place of this one.
  await press(button(page, name))
  await sheet(page).getByText(meaning, { exact: true }).waitFor()
  // Exactly one word is marked: the mark has moved from the first word to the second.
  expect(await marked(page)).toEqual([name])
  // Two quick presses must add the word once, so the button is to say (1) afterwards.
  await add(page).dblclick()
  await hasLanded(page)
  expect(await sheet(page).count()).toBe(0)
  expect(await isPaused(page)).toBe(true)
})

it.each([
  // Small phones with the bars of their browser, split screen, large text, and a phone on its side.
  ['in small windows', ['375×548', '360×560', '390×420', '300×560', '568×280'], undefined],
  ['under a long line', ['390×664'], longLine],
])('shows the meaning above the button %s', async (_, windows, line) => {
  const page = await watch({ ...phone, line })
  for (const window of windows) {
    // '375×548' becomes [375, 548]. The sign between them is ×, not the letter x. The defaults are
    // for the types, since an array may be shorter than expected.
    const [width = 0, height = 0] = window.split('×').map(Number)
    await page.setViewportSize({ width, height })
    await press(button(page, 'summer'))
    const meaning = sheet(page).getByText('تابستان', { exact: true })
    // The free space between the meaning and the button below it. A text at 300 with a height of
    // 30 and a button at 350 leave 20, and 0 means that they touch, which still passes. While
    // either has no box the result is -1, so the poll goes on.
    const room = async () => {
      const [text, below] = [await meaning.boundingBox(), await add(page).boundingBox()]
      return text && below ? below.y - text.y - text.height : -1
    }
    await expect.poll(room, { message: window }).toBeGreaterThanOrEqual(0)
    await press(button(page, 'Close'))
    // The sheet must be gone before the next size is set, or the next round could find the old
    // one.
    await expect.poll(() => sheet(page).count()).toBe(0)
  }
})

it('brings the sheet back up when the meaning comes while a finger pulls it down', async () => {
  const page = await watch({ ...phone, viewport: { width: 360, height: 640 }, line: longLine })
  // From here on the answer waits until the returned function is called.
  const answer = await holdBack(page, questions)
  await press(button(page, 'summer'))
  const title = sheet(page).getByRole('heading').first()
  // Waits until the sheet stands still.
  await title.tap({ trial: true })
  // Both run at once. The pause lets the finger begin its pull before the meaning arrives and
  // changes the height of the sheet under it.
  await Promise.all([drag(title, [0, 80]), pause(200).then(answer)])
  // The lower edge of the button. Without a box it is 640 + 0, which is not below 640, so a
  // missing button cannot pass for one that is in view.
  const end = async () => {
    const { y = 640, height = 0 } = (await add(page).boundingBox()) ?? {}
    return y + height
  }
  await expect.poll(end).toBeLessThan(640)
})

it('keeps a long line and its Persian above the meaning on small phones', async () => {
  const line = 'Last summer I took a night train to the sea, where we stayed in our small house until winter came.'
  const page = await watch({ ...phone, line })
  // Listed from top to bottom as they must stand on the screen, since `areInOrder` compares each
  // with the one before it.
  const parts = [
    button(page, 'summer'),
    page.getByText('تابستان گذشته').filter({ visible: true }),
    sheet(page).getByText('تابستان', { exact: true }),
    button(page, 'Read more'),
    add(page),
  ]
  // Each part must begin where the one before it ends, or lower: after a word at 100 with a height
  // of 20, the next may start at 120. The first has none before it and is measured against 0, the
  // top of the window. A part without a box makes the result false, and the short timeout ends the
  // wait for one that is not there, so that the poll can ask again.
  const areInOrder = async () => {
    const boxes = await Promise.all(parts.map(part => part.boundingBox({ timeout: 500 })))
    return boxes.every((box, i) => {
      const { y = 0, height = 0 } = boxes[i - 1] ?? {}
      return box && box.y >= y + height
    })
  }
  for (const [width, height] of [
    [390, 664],
    [360, 640],
  ] as const) {
    await page.setViewportSize({ width, height })
    await press(button(page, 'summer'))
    await expect.poll(areInOrder).toBe(true)
    await press(button(page, 'Read more'))
    // Opening the long text and folding it again must bring back the same order, not leave the
    // parts where the long text had pushed them.
    await press(button(page, 'Read less'))
    await expect.poll(areInOrder).toBe(true)
    await press(button(page, 'Close'))
    await expect.poll(() => sheet(page).count()).toBe(0)
  }
})

it('begins at the word in full screen, also on a phone that is held upright', async () => {
  const page = await watch(phone)
  await press(button(page, 'Full screen'))
  // The meaning comes long before the drawer has risen.
  await page.addStyleTag({ content: 'aside { transition-duration: 2s !important }' })
  await press(button(page, 'summer'))
  await add(page).waitFor()
  // The place is read only once the drawer has grown past half of the 800 that the window is high.
  // Read sooner, it would tell nothing about where the drawer ends up.
  await expect.poll(async () => (await sheet(page).boundingBox())?.height).toBeGreaterThan(400)
  expect(await sheet(page).evaluate(({ scrollTop }) => scrollTop)).toBe(0)
})

it.each(['Add to Leitner', 'Choose a box'])(
  'goes on with the film when the word is in a box already: %s',
  async way => {
    // This test needs `goOn` too, so it does not go through `watch`.
    const { page, goOn } = await openFirstLine(app, { ...phone, number: sampleNumber })
    await press(button(page, 'train'))
    await press(button(page, way))
    if (way === 'Choose a box') await press(sheet(page).getByRole('listitem').first().getByRole('button').first())
    await press(button(page, 'Continue watching'))
    await expect.poll(() => sheet(page).count()).toBe(0)
    await goOn()
    await plays(page)
  },
)

it('counts a word as added whose answer was lost on the way', async () => {
  const page = await watch(phone)
  await press(button(page, 'took'))
  await add(page).waitFor()
  await order(page, additions, 'cut=10')
  await press(add(page))
  await press(button(page, 'Close error dialog'))
  await order(page, additions, '')
  // The same word is sent a second time after the error. The button is still to end at (1).
  await press(add(page))
  await hasLanded(page)
})

it('names a word whose answer was lost to those who watch on, and adds it after all', async () => {
  const page = await watch(phone)
  await press(button(page, 'took'))
  await add(page).waitFor()
  // The delay leaves time to close the sheet, so the loss is found out only when the viewer is
  // back at the film. The message must then name the word, as no sheet shows it any more.
  await order(page, additions, 'delay=2000,cut=10')
  await press(add(page))
  await press(button(page, 'Close'))
  await page.getByText('“took” may not have been added').waitFor()
  expect(await sheet(page).count()).toBe(0)
  await order(page, additions, '')
  await press(button(page, 'Try again'))
  await hasLanded(page)
})

// Each of these makes the request fail in another way, and all must lead to the same button.
it.each(['refuse', 'status=503', 'cut=20'])('offers another try when the meaning does not come: %s', async wish => {
  const page = await watch(phone)
  await order(page, questions, wish)
  await press(button(page, 'summer'))
  const again = button(page, 'Try again')
  await again.waitFor()
  // Without a meaning there is nothing to add yet.
  expect(await add(page).count()).toBe(0)
  await order(page, questions, '')
  await press(again)
  await sheet(page).getByText('تابستان', { exact: true }).waitFor()
})

it('keeps film and line in sight when the phone is turned upright beside an open word', async () => {
  const page = await watch({ ...phone, viewport: { width: 800, height: 400 } })
  await press(button(page, 'summer'))
  await sheet(page).getByText('تابستان', { exact: true }).waitFor()
  // The film is set going beside the open word, so that the pause after the turn can only come
  // from the turn itself.
  await press(button(page, 'Play'))
  await expect.poll(() => isPaused(page)).toBe(false)
  await page.setViewportSize(phone.viewport)
  await expect.poll(() => isPaused(page)).toBe(true)
  // In a window 800 high, a sheet that starts below 200 leaves the upper part to the film and its
  // line. The tap on another word then shows that the line can be reached.
  await expect.poll(async () => (await sheet(page).boundingBox())?.y).toBeGreaterThan(200)
  await press(button(page, 'night'))
  await sheet(page).getByText('شب', { exact: true }).waitFor()
})

it('leaves the film where it is when the sheet is closed, by whatever way', async () => {
  const page = await watch(phone)
  // Functions, so that each way is tried only in its turn, on a sheet that has just been opened.
  const ways: readonly (() => Promise<unknown>)[] = [
    () => page.goBack(),
    () => page.keyboard.press('Escape'),
    async () => {
      // Sooner nobody could mean it.
      await page.waitForTimeout(400)
      // Halfway across a window 400 wide and close to its top, over the film and not the sheet.
      await page.touchscreen.tap(200, 40)
    },
    () => press(button(page, 'Close')),
    () => pullDown(page),
  ]
  for (const close of ways) {
    await press(button(page, 'summer'))
    await sheet(page).getByText('تابستان', { exact: true }).waitFor()
    await close()
    // The message holds the source of the function, which tells in a failed run which way it was.
    await expect.poll(() => sheet(page).count(), { message: String(close) }).toBe(0)
    expect(await marked(page)).toEqual([])
    expect(await isPaused(page)).toBe(true)
  }
})

/**
 * Sends touches through the DevTools protocol, which needs a Chromium browser. One finger goes
 * down at 370, moves in steps to 780 and is lifted, a pull of 410 in all. The end carries an empty
 * list of points, as no finger is left on the screen.
 */
async function pullDown(page: Page): Promise<void> {
  const client = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    client.send('Input.dispatchTouchEvent', { type, touchPoints: y === undefined ? [] : [{ x: 200, y }] })
  // Until then it still rises.
  await button(page, 'Close').tap({ trial: true })
  await touch('touchStart', 370)
  for (const y of [400, 500, 600, 700, 780]) await touch('touchMove', y)
  await touch('touchEnd')
}

it('only says so when there is no connection', async () => {
  const page = await watch(phone)
  await page.context().setOffline(true)
  await press(button(page, 'summer'))
  await page.getByText('There is no internet connection').first().waitFor()
  expect(await sheet(page).count()).toBe(0)
  expect(await marked(page)).toEqual([])
  // A tap that can bring no meaning must not stop the film either.
  expect(await isPaused(page)).toBe(false)
})

it('adds a word while the next one is looked up, and shows once how to select several', async () => {
  const page = await watch(desktop)
  const hints = page.locator('p[lang=en] svg')
  await press(button(page, 'night'))
  // The hint comes with the first word and must be gone with the second, so both counts are needed
  // to show that it appears once.
  await expect.poll(() => hints.count()).toBe(1)
  await add(page).waitFor()
  // The delay keeps the first word on its way while the second is looked up. Its count of (1) must
  // arrive although another word is open by then, and the second makes it (2).
  await order(page, additions, 'delay=1500')
  await press(add(page))
  await press(button(page, 'summer'))
  await sheet(page).getByText('تابستان', { exact: true }).waitFor()
  expect(await hints.count()).toBe(0)
  await order(page, additions, '')
  await hasLanded(page)
  await press(add(page))
  await page.getByText('(2)').waitFor()
  expect(await sheet(page).count()).toBe(0)
})

it('leads from the choice of a box to the next word, and from a word that is in a box back to the film', async () => {
  const page = await watch({ ...desktop, number: sampleNumber })
  // Waits for the first box, not just for the dialog, since the list may come later than its
  // frame.
  const chooseBox = async () => {
    await press(button(page, 'Choose a box'))
    await page.getByRole('dialog', { name: 'Choose a box' }).getByRole('listitem').first().waitFor()
  }
  await press(button(page, 'summer'))
  await chooseBox()
  // Pressed while the choice of a box is still open: the line must stay within reach there too.
  await press(button(page, 'train'))
  await sheet(page).getByText('قطار', { exact: true }).waitFor()
  await chooseBox()
  await press(
    page.getByRole('dialog', { name: 'Choose a box' }).getByRole('listitem').first().getByRole('button').first(),
  )
  await press(button(page, 'Continue watching'))
  await expect.poll(() => sheet(page).count()).toBe(0)
  // Here the button alone must set the film going again, without any further step.
  await expect.poll(() => isPaused(page)).toBe(false)
})

it('leaves the way out of the drawer free while it tells that a word was added', async () => {
  const page = await watch(desktop)
  await press(button(page, 'summer'))
  await press(button(page, 'Choose a box'))
  await press(sheet(page).getByRole('listitem').first().getByRole('button').first())
  await page.getByText('Added to your Leitner box').waitFor()
  // Asks the page what lies at the middle of the button: for one at 1200 with a width of 40, that
  // is at 1220. `contains` is also true for the button itself and for an icon inside it, but not
  // for a message that covers it.
  const isFree = await button(sheet(page), 'Close').evaluate(close => {
    const { x, y, width, height } = close.getBoundingClientRect()
    return close.contains(document.elementFromPoint(x + width / 2, y + height / 2))
  })
  expect(isFree).toBe(true)
})

it('keeps the name of a new box while the phone turns, and puts the box first', async () => {
  const page = await watch({ ...phone, number: sampleNumber })
  await press(button(page, 'summer'))
  await press(button(page, 'Choose a box'))
  await press(button(page, 'Add'))
  const name = page.getByRole('textbox', { name: 'Name of the box' })
  await name.fill('By the sea')
  await page.setViewportSize({ width: 800, height: 400 })
  // The name is read only after the new layout stands. Before that, it would merely show what was
  // typed before the turn.
  await page.locator('main[data-layout=filled]').waitFor()
  expect(await name.inputValue()).toBe('By the sea')
  await press(button(page, 'Save without a picture'))
  const boxes = page.getByRole('dialog', { name: 'Choose a box' }).getByRole('listitem')
  await boxes.first().getByText('By the sea').waitFor()
})
