/*
 * Walks through the account pages in a browser, against a running app, with the troubles that
 * phones and shared browsers bring: lost answers, reloads, second tabs, second devices and a
 * change of user. Tabs of one context share a session, while `openSignedIn` is called again for
 * another device. Accounts with a certain number are made by `completeUser` straight through the
 * API, before the pages sign in. Routes stand in for a bad connection.
 */
import type { Page } from 'playwright'
import { expect, it } from 'vitest'
import { button, openQuietly, openSignedIn, order, press, signIn, signOut, useApp } from './app.ts'

const app = useApp()

const desktop = { viewport: { width: 1280, height: 800 } }
/** A line of the account. Its name tells its value too. */
const line = (page: Page, name: string | RegExp) => page.getByRole('link', { name })

it('sends only what was changed, so that two tabs take nothing back from each other', async () => {
  const page = await openSignedIn(app)
  const other = await page.context().newPage()
  // This tab loads the profile before the name is changed in the first one, and saves after it.
  await other.goto('/home/account/updateGender')
  await press(other.getByText('I prefer not to say'))
  await page.goto('/home/account')
  await press(line(page, /^Full name/))
  const fullName = page.getByRole('textbox', { name: 'Full name' })
  await fullName.fill('Mina Karimi')

  await order(page, '**/user/profile', 'refuse')
  await press(button(page, 'Save'))
  await page.getByText('This is not possible at the moment').waitFor()
  await press(button(page, 'Close error dialog'))
  // A refused save must not cost the user what was typed.
  expect(await fullName.inputValue()).toBe('Mina Karimi')
  await order(page, '**/user/profile', 'drop,times=1')
  await press(button(page, 'Save'))
  await line(page, 'Full name Mina Karimi').waitFor()

  // If this tab sent the whole profile, it would write back the old name that it loaded.
  await press(button(other, 'Save'))
  await line(other, 'Gender I prefer not to say').waitFor()
  await line(other, 'Full name Mina Karimi').waitFor()
})

it('is worked by keys, in front of the page and one thing in front of the other', async () => {
  const page = await openSignedIn(app, desktop)
  await page.goto('/home')
  await button(page, 'Account').focus()
  await page.keyboard.press('Enter')
  const username = line(page, /^Username/)
  await username.focus()
  await page.keyboard.press('Enter')
  const field = page.getByRole('textbox', { name: 'Username' })
  // Selects what is there, so that typing replaces it.
  await field.press('ControlOrMeta+a')
  await page.keyboard.type('sara.a')
  await page.getByRole('alert').getByText('This username is taken').waitFor()
  expect(await button(page, 'Save').isDisabled()).toBe(true)
  await field.press('ControlOrMeta+a')
  await page.keyboard.type('Mina.Watches')
  await page.keyboard.press('Enter')
  // Counted anew at each poll, since a dialog may take a moment to go.
  const dialogs = () => page.getByRole('dialog').count()
  // The username's dialog has closed and the account's one is left below it.
  await expect.poll(dialogs).toBe(1)
  // The name is kept in small letters, and the focus returns to the line from which the dialog was
  // opened.
  await expect.poll(() => line(page, 'Username mina.watches').evaluate(link => link.matches(':focus'))).toBe(true)
  await page.keyboard.press('Escape')
  await expect.poll(dialogs).toBe(0)
  expect(new URL(page.url()).pathname).toBe('/home')
})

it('keeps the old number until the code of the new one was accepted, also when the phone drops the app', async () => {
  const page = await openSignedIn(app, { number: await completeUser('09121110001') })
  await page.goto('/home/account')
  await press(button(page, /^Mobile number/))
  expect(await button(page, 'Verify').count()).toBe(0)
  await page.getByRole('textbox', { name: 'Mobile number' }).fill('۰۹۱۲ ۱۱۱ ۰۰۰۲')
  // Waited for before the press: an answer that comes quickly would be missed otherwise. The same
  // order is kept wherever a request or answer is caught.
  const sent = page.waitForResponse('**/setting/mobile')
  await press(button(page, 'Save'))
  // The answer carries the code here, so no phone is needed.
  const { data } = await (await sent).json()
  const code = page.locator('input[autocomplete=one-time-code]')
  await code.waitFor()
  // Leaving and reloading must not lose the number that waits for its code. The Verify button
  // leads back to it.
  await page.goBack()
  await page.reload()
  await press(button(page, 'Verify'))
  await code.waitFor()
  await page.reload()
  // The answer is lost after the code was taken.
  await page.route('**/mobile/verify', async route => {
    // The request reaches the backend and takes effect, and only then is the page told that it
    // failed.
    await route.fetch()
    await route.abort()
  })
  // Filling in the code is enough to send it.
  await code.fill(String(data.code))
  await button(page, 'Mobile number 0912 111 0002').waitFor()
  await expect.poll(() => button(page, 'Verify').count()).toBe(0)
})

it('shows nothing of the last user to the next one, who goes back in the same tab or opens one that was left', async () => {
  const page = await openSignedIn(app, { number: await completeUser('09121110005') })
  // A second tab of the same session, with a comment begun but not sent.
  const left = await page.context().newPage()
  const draft = left.getByPlaceholder(/^Write/)
  await left.goto('/home/movies/102?openComments=true')
  await draft.fill('To be continued')
  // As phones throw it out of their memory.
  await left.goto('about:blank')

  await page.goto('/home/account')
  await press(button(page, /^Mobile number/))
  // This number is never verified. It waits in the browser, where the next user could come upon
  // it.
  await page.getByRole('textbox', { name: 'Mobile number' }).fill('09121110006')
  await press(button(page, 'Save'))
  // Pages kept in the background may still hold the text, so only what is visible counts.
  const number = page.getByText('0912 111 0006').filter({ visible: true })
  await number.waitFor()
  await signOut(page)
  await signIn(page)
  await page.goBack()
  // The page has to be there first, or the count would be zero too early.
  await page.getByRole('heading', { name: 'Home' }).waitFor()
  expect(await number.count()).toBe(0)

  // Going back loads the page anew, now for another user, so the draft must be empty.
  await left.goBack()
  await draft.waitFor()
  expect(await draft.inputValue()).toBe('')
})

it('begins anew as the next user’s where the browser had kept a page and told it nothing', async () => {
  const page = await openSignedIn(app, { number: await completeUser('09121110007') })
  // Runs before the page's own scripts, so it has to be set up ahead of `goto`. Without the
  // channel, the page can't hear through it that another tab signed out.
  await page.addInitScript(() => Reflect.deleteProperty(globalThis, 'BroadcastChannel'))
  await page.goto('/home/account')
  await button(page, 'Mobile number 0912 111 0007').waitFor()
  // Put aside, it asks for nothing: an answer would tell that its session has ended.
  await page.route('**/api/**', () => undefined)
  const other = await page.context().newPage()
  await signOut(other)
  await signIn(other, await completeUser('09121110008'))
  // Before the event below, because the page needs answers again to load the next user.
  await page.unroute('**/api/**')
  // The event that browsers send when they bring back a page kept whole in memory. `persisted` is
  // what tells it from a normal load.
  await page.evaluate(() => dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true })))
  await button(page, 'Mobile number 0912 111 0008').waitFor()
})

it('takes a birthday as a date of the calendar, whatever the time zone', async () => {
  const page = await openSignedIn(app, { language: 'fa', timezoneId: 'Asia/Tehran' })
  await page.goto('/home/account/updateBirthdate')
  await press(button(page, /^تاریخ تولد/))
  // The year comes first: turning it to its end can move month and day to the last date allowed.
  // Home on the other two then gives the first day of the first month.
  for (const [wheel, keys] of Object.entries({ سال: 'End', ماه: 'Home', روز: 'Home' })) {
    await page.getByRole('spinbutton', { name: wheel }).press(keys)
  }
  const sent = page.waitForRequest(request => request.method() === 'PUT' && request.url().endsWith('/user/profile'))
  const year = await page.getByRole('spinbutton', { name: 'سال' }).getAttribute('aria-valuetext')
  await press(button(page, 'ثبت تاریخ'))
  // The first day of the Persian year.
  const { birthdate } = (await sent).postDataJSON()
  // The Persian year begins on March 20 or 21, 621 years on by number: 1403 began on 2024-03-20.
  // The end of the pattern also rules out a time after the date.
  expect(birthdate).toMatch(new RegExp(`^${Number(year) + 621}-03-2[01]$`))
  // A date without a time is read as midnight in UTC, so it is formatted in UTC too. A day lost to
  // the time zone would show as the last month.
  const persian = new Intl.DateTimeFormat('en-u-ca-persian', { month: 'numeric', day: 'numeric', timeZone: 'UTC' })
  expect(persian.format(new Date(birthdate))).toBe('1/1')
  // The page writes the year in Persian digits and without a separator, unlike the wheel.
  const shown = new Intl.NumberFormat('fa', { useGrouping: false }).format(Number(year))
  await button(page, new RegExp(`۱ فروردین ${shown}`)).waitFor()
})

/** The last question before the account is gone. */
async function askForDeletion(page: Page, number: string): Promise<void> {
  // Any other answer would tell that the account is gone.
  await openQuietly(page, '/home/account')
  await press(button(page, 'Delete account'))
  const field = page.getByRole('textbox', { name: 'Mobile number or email' })
  // Too short for a number, so it brings an alert and no code. The form must still work after
  // that.
  await field.fill('0912')
  await press(button(page, 'Send the code'))
  await page.getByRole('alert').waitFor()
  await field.fill(number)
  const sent = page.waitForResponse('**/delete-account/request')
  await press(button(page, 'Send the code'))
  const { data } = await (await sent).json()
  await page.locator('input[autocomplete=one-time-code]').fill(String(data.code))
  // Stops short of the last press, so that each test can set up its own trouble first.
  await button(page, 'Delete').waitFor()
}

it('keeps an account whose user thinks better of it while the connection is gone', async () => {
  const number = await completeUser('09121110004')
  const page = await openSignedIn(app, { number })
  await askForDeletion(page, number)
  await page.route('**/delete-account/delete', route => route.abort())
  // The press counts only once its request has really failed. Keeping the account before that
  // would test less.
  const failed = page.waitForEvent('requestfailed')
  await press(button(page, 'Delete'))
  await failed
  await press(button(page, 'Keep my account'))
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  // The connection is back, so a deletion still being retried would get through during the wait
  // below.
  await page.unroute('**/delete-account/delete')
  // It would be tried again by now.
  await page.waitForTimeout(3000)
  await page.goto('/home/account')
  await button(page, 'Delete account').waitFor()
})

it('deletes an account whose last answer is lost, and lets nobody in with it', async () => {
  const number = await completeUser('09121110003')
  const page = await openSignedIn(app, { number })
  await askForDeletion(page, number)
  let attempts = 0
  await page.route('**/delete-account/delete', async route => {
    attempts++
    // The first request deletes the account but its answer is lost. The second goes through
    // untouched.
    if (attempts > 1) return route.continue()
    await route.fetch()
    await route.abort()
  })
  await press(button(page, 'Delete'))
  // The address is there before the last step through the history, which would stop a reload.
  await page.getByRole('textbox', { name: 'Mobile number' }).waitFor()
  // One press led to two requests, so the app tried again by itself.
  expect(attempts).toBe(2)
  await page.reload()
  await page.waitForURL('**/signIn')
})

it('deletes an account also when its user comes back to the app before the answer is there', async () => {
  const number = await completeUser('09121110009')
  const page = await openSignedIn(app, { number })
  await askForDeletion(page, number)
  const goOn = page.getByText('Please sign in again to go on')
  await page.route('**/delete-account/delete', async route => {
    // The account is gone from here on, while the page still waits for the answer.
    const response = await route.fetch()
    await page.evaluate(() => {
      for (const hidden of [true, false]) {
        // Has to be configurable, or setting it a second time would throw.
        Object.defineProperty(document, 'hidden', { value: hidden, configurable: true })
        document.dispatchEvent(new Event('visibilitychange'))
      }
    })
    // Holds the answer back until the page has noticed that its session ended, which fixes the
    // order of the two.
    await goOn.waitFor()
    await route.fulfill({ response })
  })
  await press(button(page, 'Delete'))
  await goOn.waitFor()
  // The late answer takes the question away and leads on to the sign-in page.
  await goOn.waitFor({ state: 'detached' })
  await page.getByRole('textbox', { name: 'Mobile number' }).waitFor()
})

it('shows the daily goal of the account, also when another device has changed it', async () => {
  const page = await openSignedIn(app)
  await page.goto('/home/settings')
  const goal = (minutes: number) => page.getByRole('link', { name: `Daily goal ${minutes} min` })
  await goal(5).waitFor()
  // Signed in apart from the first page, as a second device.
  const phone = await openSignedIn(app)
  await phone.goto('/home/settings/notificationDailyGoal')
  await press(phone.getByText('Serious'))
  await press(button(phone, 'Save'))
  await phone.getByRole('link', { name: 'Daily goal 15 min' }).waitFor()
  // The first page still has the 5 minutes it loaded, so the new goal has to come from the
  // backend.
  await page.reload()
  await goal(15).waitFor()

  await signOut(page)
  await signIn(page, await completeUser('09121110004'))
  // When the goal can't be loaded, the line shows no number: neither a guess nor the 15 minutes of
  // the last user.
  await order(page, '**/setting/notification', 'status=500')
  await page.goto('/home/settings')
  await page.getByRole('link', { name: 'Daily goal', exact: true }).waitFor()
})

it('asks nobody for a username who has chosen one on another device', async () => {
  const number = await completeUser('09121110005')
  const here = await openSignedIn(app, { number })
  const there = await openSignedIn(app, { number })
  await there.goto('/home/updateUsername')
  await there.getByRole('textbox', { name: 'Username' }).fill('ruby.reads')
  // The other device must not be opened before the name is stored.
  const saved = there.waitForResponse('**/setting/username')
  await press(button(there, 'Save'))
  await saved

  // Installed before the page loads, so that its timers run on this clock and five seconds pass at
  // once.
  await here.clock.install()
  await here.goto('/home/notifications')
  const question = here.getByText('You have no username yet')
  await question.waitFor()
  // What is not on the page itself is asked for later.
  await here.clock.runFor(5000)
  await question.waitFor({ state: 'detached' })
})

/** Somebody who has answered the first questions. Gives the number back. */
async function completeUser(number: string): Promise<string> {
  // Calls the API from the test itself, without a browser, and unwraps `data`. Calls before
  // signing in have no token.
  const call = async (path: string, data: object, token = '') => {
    const answer = await fetch(`${app.address}/api/v1/${path}`, {
      method: path === 'user/profile' ? 'PUT' : 'POST',
      headers: { 'Content-Type': 'application/json', Authorization: `Bearer ${token}` },
      body: JSON.stringify(data),
    })
    return (await answer.json()).data
  }
  // The API takes the number without its leading zero, beside the region: 09121110001 becomes
  // 9121110001.
  const mobile = number.slice(1)
  const { code } = await call('auth/sign-in/mobile', { mobile, region: '+98' })
  const verified = { username: mobile, code: String(code), type: 'mobile', region: '+98' }
  const { token } = await call('auth/otp-code/verify', verified)
  // With these answers given, the pages don't stop to ask for them after signing in.
  await call('user/profile', { fullname: 'Omid', gender: 'male', goal: ['travel'], level: 'beginner' }, token)
  // Given back so that the call can stand where a number is expected.
  return number
}
