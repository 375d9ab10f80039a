/*
 * Walks through signing in with a mobile number, from asking for a code to the questions for new
 * users or the page that was wanted. `askForCode` does the first half and takes the code from the
 * backend's answer, so no message has to be read; the tests then fill in that code or a wrong one.
 * Other tests go on through reloads, second tabs, refused requests and a lost connection, and
 * check what is kept and what must not be.
 */
import type { Page } from 'playwright'
import { expect, it } from 'vitest'
import { button, order, press, sampleNumber, signIn, useApp } from './app.ts'

const app = useApp()

const viewport = { width: 400, height: 800 }
const open = (path = '/signIn') => app.open(path, { viewport, locale: 'en-US' })
const numberField = (page: Page) => page.getByRole('textbox', { name: 'Mobile number' })
const codeField = (page: Page) => page.getByRole('textbox', { name: 'Code' })

/** Sends the number and gives the code of the message. */
async function askForCode(page: Page, number: string): Promise<string> {
  // The wait starts before the press, or a quick answer could be missed.
  const answer = page.waitForResponse('**/auth/sign-in/mobile')
  await numberField(page).fill(number)
  await press(button(page, 'Send the code'))
  const { data } = await (await answer).json()
  // The answer can come before the next page is drawn. Callers fill in the code at once, so its
  // field has to be there.
  await codeField(page).waitFor()
  return String(data.code)
}

it('leads a new user in Persian from the first visit to home', async () => {
  const page = await open('/')
  const goOn = () => press(button(page, 'ادامه'))
  await press(page.getByText('فارسی'))
  await page.getByRole('heading', { name: 'زبان برنامه را انتخاب کنید' }).waitFor()
  await goOn()
  await press(button(page, 'رد کردن معرفی'))

  const answer = page.waitForResponse('**/auth/sign-in/mobile')
  await page.getByRole('textbox', { name: 'شمارهٔ همراه' }).fill('۰۹۱۲۲۲۲۰۰۰۰')
  await press(button(page, 'ارسال کد'))
  const { data } = await (await answer).json()
  // No button follows: the field sends the code itself as soon as it is full.
  await page.getByRole('textbox', { name: 'کد تأیید' }).fill(String(data.code))

  await page.getByRole('textbox', { name: 'نام و نام خانوادگی' }).fill('سارا راد')
  await goOn()
  await press(page.getByText('زن', { exact: true }))
  // Phones load the app anew when one comes back from the message with the code, or from a call.
  await page.reload()
  // The answer was given before the reload and must still be chosen after it.
  await page.getByRole('radio', { name: 'زن', checked: true }).waitFor()
  await goOn()
  await press(page.getByText('سفر', { exact: true }))
  await goOn()
  await press(page.getByText('مبتدی', { exact: true }))
  await goOn()
  await page.getByRole('heading', { name: 'خانه' }).waitFor()
  expect(new URL(page.url()).pathname).toBe('/home')
  expect(await page.locator('html').getAttribute('dir')).toBe('rtl')
})

it('speaks the language of the device to whoever follows a link before choosing one', async () => {
  // No language has been chosen, so the Persian words can only follow from the locale of the
  // browser.
  const page = await app.open('about:blank', { viewport, locale: 'fa-IR' })
  // What the document itself says, and then the app.
  await page.route('**/assets/*.js', route => route.abort())
  await page.goto('/home/movies/5')
  const tryAgain = button(page, 'تلاش دوباره')
  await tryAgain.waitFor()
  await page.unroute('**/assets/*.js')
  await press(tryAgain)
  await page.getByRole('textbox', { name: 'شمارهٔ همراه' }).waitFor()
})

it('brings a returning user to the shared link that they opened, also from a messenger to the browser', async () => {
  const shared = '/home/movies/5?openComments=true'
  const messenger = await open(shared)
  await askForCode(messenger, sampleNumber)
  // Only the address goes over to the second page, so it has to carry the shared link with it.
  const page = await open(messenger.url())
  const code = await askForCode(page, sampleNumber)
  await codeField(page).fill(code)
  await page.waitForURL(`**${shared}`)
  // The user is signed in by now: the same address has to lead to the film without asking for a
  // number.
  await page.goto(messenger.url())
  await page.waitForURL(`**${shared}`)
})

it('asks nobody to sign in twice, and leaves no number behind for whoever goes forward', async () => {
  const page = await open()
  // Spaces within the number and after it, as they come with pasted text, must not matter.
  const code = await askForCode(page, '0912 222 0005 ')
  // The dialog about a wrong code has an entry of its own above this page.
  await codeField(page).fill(code === '11111' ? '22222' : '11111')
  await press(page.getByRole('dialog').getByRole('button'))
  await codeField(page).fill(code)
  await page.getByRole('textbox', { name: 'Full name' }).waitFor()
  await page.goto('/signIn')
  await page.waitForURL('**/additionalInformation')
  // Lets requests under way come to an end, so that the refusals ordered next meet only the reload
  // and what follows.
  await page.waitForLoadState('networkidle')

  await order(page, '**/api/**', 'status=401')
  await page.reload()
  await numberField(page).waitFor()
  for (const _ of [1, 2, 3]) {
    // Looks for the end of the number only, so that it is found with a leading 0 as well as with a
    // country code. Each step forward could bring up an older entry that still holds it.
    expect(await page.evaluate(() => JSON.stringify(history.state))).not.toContain('2220005')
    await page.goForward()
    await numberField(page).waitFor()
  }
})

it('goes on in every tab with the one who has signed in', async () => {
  const page = await open()
  const other = await page.context().newPage()
  await other.goto('/signIn')
  await askForCode(other, '09122220006')
  // Another number than the one the second tab waits with: that tab has to give up its code page
  // and go on as this user.
  await signIn(page, '09122220007')
  await other.getByRole('textbox', { name: 'Full name' }).fill('Sara')
  // After a reload the tab knows only what is stored, which shows that it has really taken over
  // the session.
  await other.reload()
  await other.getByRole('textbox', { name: 'Full name' }).waitFor()
})

it('takes numbers and codes in Persian digits, and says what is wrong with a code', async () => {
  const page = await open()
  await numberField(page).fill('0912')
  await press(button(page, 'Send the code'))
  await page.getByText('A mobile number has 11 digits').waitFor()
  // The key goes to whatever has the focus. That it ends up behind "0912" shows that the complaint
  // has put the focus back into the field.
  await page.keyboard.press('2')
  expect(await numberField(page).inputValue()).toBe('09122')

  const code = await askForCode(page, '۰۹۱۲۲۲۲۰۰۰۱')
  const wrong = code === '11111' ? '22222' : '11111'
  // Four of five digits do not send themselves, so "Confirm" is pressed with a code that is too
  // short. The fifth, typed without a click, has to reach the field and complete it.
  await codeField(page).fill(wrong.slice(0, 4))
  await press(button(page, 'Confirm'))
  await page.keyboard.press(wrong.slice(4))
  const complaint = page.getByRole('dialog')
  await complaint.getByText(/code/i).waitFor()
  await press(complaint.getByRole('button'))
  expect(await codeField(page).inputValue()).toBe(wrong)
  // A click near the corner has to focus the field as well. One Backspace then takes exactly one
  // digit: 11111 becomes 1111.
  await codeField(page).click({ position: { x: 5, y: 5 } })
  await page.keyboard.press('Backspace')
  expect(await codeField(page).inputValue()).toBe(wrong.slice(1))

  // Swaps each digit for the Persian one at its place in the string: 48213 becomes ۴۸۲۱۳.
  await codeField(page).fill(code.replace(/\d/g, digit => '۰۱۲۳۴۵۶۷۸۹'.charAt(Number(digit))))
  await page.waitForURL('**/additionalInformation')
})

it('counts on through a reload, and lets the number be corrected', async () => {
  const page = await open()
  await askForCode(page, '09122220002')
  // As it is read aloud: on the screen, digits that have just left are still there for a moment.
  const timeLeft = () => page.getByRole('timer').ariaSnapshot()
  // The digits are read out one by one. "0 1 : 5 8" matches, but "0 2 : 0 0" and "0 1 : 5 9" do
  // not, so a count that has only just begun is told from one that has gone on.
  const hasCounted = /0 1 : (?!5 9)/
  await expect.poll(timeLeft).toMatch(hasCounted)
  await page.reload()
  // Read once and not polled: a count begun anew would otherwise have time to reach a matching
  // value.
  expect(await timeLeft()).toMatch(hasCounted)
  // With the keyboard of a small phone.
  await page.setViewportSize({ width: 400, height: 300 })
  await press(button(page, 'Correct the number or email'))
  await numberField(page).waitFor()
  expect(await numberField(page).inputValue()).toBe('09122220002')
})

it('stays on the page when no code was sent, and says why once', async () => {
  const page = await open()
  await order(page, '**/auth/sign-in/mobile', 'status=503')
  await numberField(page).fill('09122220003')
  await page.keyboard.press('Enter')
  await press(button(page.getByRole('dialog'), 'Close'))
  await page.getByRole('dialog').waitFor({ state: 'hidden' })
  await order(page, '**/auth/sign-in/mobile', '')
  // This refusal comes as an ordinary answer with `status: false`, unlike the 503 above, and its
  // own message has to be shown.
  await page.route('**/auth/sign-in/mobile', route =>
    route.fulfill({ json: { status: false, message: 'Too many tries. Wait an hour.' } }),
  )
  await press(button(page, 'Send the code'))
  await page.getByText('Too many tries. Wait an hour.').waitFor()
  expect(new URL(page.url()).pathname).toBe('/signIn')
  expect(await numberField(page).inputValue()).toBe('09122220003')
})

it('loses nothing typed when the connection is gone', async () => {
  const page = await open()
  const code = await askForCode(page, '09122220004')
  // Only the checking of the code is cut off; the code itself was asked for while all worked.
  await order(page, '**/otp-code/verify', 'drop')
  await codeField(page).fill(code)
  const dialog = page.getByRole('dialog', { name: 'No internet connection' })
  await press(button(dialog, 'Offline mode'))
  await dialog.waitFor({ state: 'hidden' })
  // The code is still in its field, so it can be sent again without typing. The dialog that
  // returns shows that it was sent.
  await press(button(page, 'Confirm'))
  await dialog.waitFor()
  await order(page, '**/otp-code/verify', '')
  // Repeats the request that failed: "Confirm" is not pressed again before the next page comes.
  await press(button(dialog, 'Try again'))
  await page.waitForURL('**/additionalInformation')
})

it('refuses a sign-in with Google that was not begun here', async () => {
  const page = await open('/oauth2/callback?code=stolen&state=guessed')
  await page.getByText('Connecting to Google did not work').waitFor()
  await page.reload()
  await numberField(page).waitFor()
  // Counted after the field has appeared. The complaint belongs to the first visit and must not
  // return with the reload.
  expect(await page.getByRole('dialog').count()).toBe(0)
})
