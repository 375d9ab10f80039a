/*
 * Drives the app in a browser through its notification features: pushes, the list of messages with
 * its count, and the settings. For pushes, openDevice signs in, waits until a service worker
 * controls the page and returns a Device whose methods work on that worker. A push goes in through
 * the DevTools protocol, and comes out as a notice or, after a tap, as a place in the app. The
 * tests of the list and of the reminder settings open a signed-in page without this machinery.
 * Waits for requests are set up before the step that causes them, since a request that has already
 * passed is not seen.
 */
import type { Page, Worker } from 'playwright'
import { expect, it } from 'vitest'
import { button, openSignedIn, order, press, signIn, signOut, useApp } from '../app.ts'
import { film, showTab } from '../watch.ts'

const app = useApp()

/**
 * Holds strings only, so ids and sizes travel as text, such as event_id '41'.
 */
type Push = Readonly<Record<string, string>>

interface Device {
  readonly page: Page
  /** As the push service does. */
  deliver(data: Push | undefined, notification?: Push): Promise<void>
  /** The titles that the device shows, with what the newer ones replace. */
  shown(): Promise<readonly string[]>
  /**
   * Takes the first notice with exactly this title, so titles within a test have to differ. It
   * resolves when the work that the worker starts for the click has ended, whether well or not.
   */
  tap(title: string): Promise<void>
}

/**
 * The order counts: the page must be controlled and the registration id known before a push can be
 * delivered, and the worker's showNotification is wrapped before the first delivery relies on it.
 */
async function openDevice(): Promise<Device> {
  const page = await openSignedIn(app, { permissions: ['notifications'], serviceWorkers: 'allow' })
  const context = page.context()
  await page.goto('/home')
  // The worker may have started during the navigation already, in which case no further event
  // comes; otherwise the event is awaited.
  const worker: Worker = context.serviceWorkers()[0] ?? (await context.waitForEvent('serviceworker'))
  await page.waitForFunction(() => navigator.serviceWorker.controller)
  const wire = await context.newCDPSession(page)
  // The listener stands before ServiceWorker.enable is sent, because that command makes Chromium
  // report the registrations it has. Empty lists are passed over, and once the promise is resolved
  // later updates change nothing.
  const registered = new Promise<string>(resolve =>
    wire.on('ServiceWorker.workerRegistrationUpdated', ({ registrations }) => {
      const [registration] = registrations
      if (registration) resolve(registration.registrationId)
    }),
  )
  await wire.send('ServiceWorker.enable')
  const registrationId = await registered
  // Chromium loses a notice when somebody asks for all of them while it is on its way to the screen.
  await worker.evaluate(() => {
    const { registration } = self as unknown as { registration: ServiceWorkerRegistration }
    // Without bind the original would be called detached from its registration, which the browser
    // rejects as an illegal invocation.
    const show = registration.showNotification.bind(registration)
    // Logs only after the original promise has resolved. deliver waits for exactly this line, so
    // the wording here and there must stay the same.
    registration.showNotification = async (title, options) => {
      await show(title, options)
      console.log(`Shown: ${title}`)
    }
  })
  const shown = () =>
    worker.evaluate(async () => {
      const { registration } = self as unknown as { registration: ServiceWorkerRegistration }
      // A notice without a tag has an empty one, which the filter drops: it gives 'Third', while a
      // tagged one gives 'دوم # large picture'.
      return (await registration.getNotifications()).map(({ title, tag }) => [title, tag].filter(Boolean).join(' # '))
    })
  return {
    page,
    shown,
    async deliver(data, notification) {
      // JSON.stringify leaves out a key whose value is undefined, so a push without data reaches
      // the worker with no data key at all.
      const message = { from: '123456789012', fcmMessageId: 'a1', priority: 'normal', data, notification }
      const origin = `${app.address}/`
      // Foretells the title that the worker will choose. The operators are || and not ??, so that
      // an empty text counts as none: { fa_title: '', title: 'Fourth' } gives 'Fourth', and {
      // event_id: '7' } alone gives 'Tavik'. If the worker chose differently, the wait below would
      // time out.
      const title = data?.fa_title || data?.title || notification?.title || 'Tavik'
      // Starts to listen before the push is sent, or a quick worker could log the line unheard.
      const isShown = worker.waitForEvent('console', line => line.text() === `Shown: ${title}`)
      await wire.send('ServiceWorker.deliverPushMessage', { origin, registrationId, data: JSON.stringify(message) })
      await isShown
    },
    tap: title =>
      worker.evaluate(async title => {
        const { registration } = self as unknown as { registration: ServiceWorkerRegistration }
        const notification = (await registration.getNotifications()).find(each => each.title === title)
        // A plain Event has neither a notification nor waitUntil, so both are attached by hand
        // before it is dispatched.
        const event = new Event('notificationclick')
        await new Promise(done => {
          // Passes done for success and failure alike, so a failed click handler does not leave
          // the test hanging here; what the tap led to is checked on the page.
          const waitUntil = (work: Promise<unknown>) => work.then(done, done)
          self.dispatchEvent(Object.assign(event, { notification, waitUntil }))
        })
      }, title),
  }
}

it('leads from a push into the app: open, closed, signed out, and never for somebody else', async () => {
  const device = await openDevice()
  const { page, deliver, tap, shown } = device
  const reported = (id: string) => page.waitForRequest(`**/notification-events/${id}`)
  const pushes = {
    open: { title: 'Settings', url: 'tavik://home/settings', event_id: '41' },
    story: { title: 'Story', url: 'tavik://home?storyId=scene-104' },
    closed: { title: 'Theme', url: 'tavik://home/settings/theme', event_id: '42' },
    web: { title: 'Elsewhere', url: 'https://elsewhere.example/news', event_id: '43' },
    signedOut: { title: 'Sounds', url: 'tavik://home/settings/soundSetting' },
  }
  await deliver(pushes.open)
  // The report may go out before the address changes, so the wait for it begins before the tap.
  const first = reported('41')
  await tap('Settings')
  await page.waitForURL('**/home/settings')
  await first

  // The story opens as a dialog on top of the settings. Going back must lead there again, which
  // shows that the tap kept the history of the page.
  await deliver(pushes.story)
  await tap('Story')
  await page.getByRole('dialog').waitFor()
  await page.goBack()
  await page.waitForURL('**/home/settings')

  // Both notices arrive while the app is open, but are tapped when its only tab shows about:blank.
  // The next start must then report both events, and end at the address of the second tap, not at
  // the web address of the first.
  await deliver(pushes.web)
  await deliver(pushes.closed)
  await page.goto('about:blank')
  await tap('Elsewhere')
  await tap('Theme')
  const others = [reported('42'), reported('43')]
  await page.goto('/home')
  await page.waitForURL('**/home/settings/theme')
  await Promise.all(others)

  // This notice is never tapped: signing out has to take it off the screen, so that the next user
  // does not find it. The removal may lag behind, hence the poll.
  await deliver({ title: 'Meant for the first user' })
  await signOut(page)
  await expect.poll(shown).toEqual([])
  // Tapped while nobody is signed in, so its address has to outlast the sign-in and be opened
  // after it.
  await deliver(pushes.signedOut)
  await tap('Sounds')
  await signIn(page)
  await page.waitForURL('**/home/settings/soundSetting')
})

it.each([
  ['film', film],
  ['story', '/home?storyId=scene-104'],
])('lets a %s rest behind the sheet of a push, and go on after it', async (_, address) => {
  const { page, deliver, tap } = await openDevice()
  await order(page, '**/subtitle/words-world*', 'refuse')
  await page.goto(address)
  const videos = page.locator('video:visible')
  // On an empty list every gives true, so the first poll for false also waits until a visible
  // video exists and plays.
  const isPaused = () => videos.evaluateAll((all: HTMLVideoElement[]) => all.every(({ paused }) => paused))
  await expect.poll(isPaused).toBe(false)
  // Carries an action in place of a url; the tap opens a sheet named after the title, over
  // whatever is playing.
  await deliver({ title: 'Your friend is active', action: 'affiliate_friend_active' })
  await tap('Your friend is active')
  const sheet = page.getByRole('dialog', { name: 'Your friend is active' })
  await sheet.waitFor()
  await expect.poll(isPaused).toBe(true)
  await page.goBack()
  await sheet.waitFor({ state: 'detached' })
  await expect.poll(isPaused).toBe(false)
})

it('counts what was read at once, and has a card back whose deletion was refused', async () => {
  const page = await openSignedIn(app)
  await page.goto('/home')
  // Drops all that is not a digit: 'Notifications 12' becomes 12. A text without digits becomes 0,
  // and null becomes NaN.
  const numberIn = (text: string | null) => Number(text?.replace(/\D/g, ''))
  const bell = page.getByRole('link', { name: /^Notifications \d+$/ })
  const before = numberIn(await bell.getAttribute('aria-label'))
  // Another device may have read some meanwhile.
  const countedAnew = page.waitForResponse('**/in-app-notifications/types')
  await showTab(page, 'hidden')
  await showTab(page, 'visible')
  await countedAnew
  // Opening the list is what counts as reading, so the number on the tab has to fall below the one
  // that the bell had.
  await press(bell)
  const card = page.getByRole('listitem').filter({ hasText: 'Time to review' }).first()
  await card.waitFor()
  const all = page.getByRole('tab', { name: /^All/ })
  await expect.poll(async () => numberIn(await all.textContent())).toBeLessThan(before)

  // With the deletion refused, the card must be there again once the error dialog is closed.
  await order(page, '**/in-app-notifications/*', 'refuse')
  await press(button(card, 'Show menu'))
  await press(page.getByRole('menuitem', { name: 'Delete' }))
  await page.getByText('This is not possible at the moment').waitFor()
  await press(button(page, 'Close error dialog'))
  await card.waitFor()
  await order(page, '**/in-app-notifications/*', '')
  const answer = page.getByRole('listitem').filter({ hasText: 'Somebody answered your comment' })
  await press(button(answer, 'Show menu'))
  await press(page.getByRole('menuitem', { name: 'Delete' }))
  await answer.waitFor({ state: 'detached' })
})

it('turns all off but the daily goal, and keeps the time of a reminder', async () => {
  const page = await openSignedIn(app)
  await page.goto('/home/settings/notificationControlCenter')
  const sent = page.waitForRequest(request => request.method() === 'PUT' && request.url().endsWith('/notification'))
  await page.getByRole('switch', { name: 'Notifications' }).press('Space')
  // toMatchObject looks only at the fields named here: the base switch is off, while the daily
  // goal still has a value.
  expect((await sent).postDataJSON()).toMatchObject({ event_base: false, daily_goal: 'casual', intensity: 'minimal' })

  await page.goto('/home/settings/notificationControlCenter/notificationReminder')
  await press(button(page, /^After waking up/))
  await page.getByRole('spinbutton').press('PageUp')
  await press(button(page, 'Save'))
  await page.getByRole('spinbutton').waitFor({ state: 'detached' })
  // The name beside the time is not fixed. Right after saving, 8:40 still stands under 'After
  // waking up', and after the reload it stands under 'Around breakfast'.
  await button(page, /After waking up.*8:40/).waitFor()
  await page.reload()
  await button(page, /Around breakfast.*8:40/).waitFor()
})

it('shows each push in the language of the app, and of large pictures only the newest', async () => {
  const { page, deliver, shown } = await openDevice()
  await page.goto('/home/settings/language')
  // The service worker reads the language from the device. The account hears of it once it is stored there.
  const isStored = page.waitForRequest(request => request.method() === 'PUT' && request.url().endsWith('/user/profile'))
  await press(page.getByText('فارسی'))
  await isStored
  // Spread into two pushes below. The second takes the place of the first, since large pictures
  // share one tag; 'Third' asks for a large one but has no image, so it stays as a notice of its
  // own.
  const picture = { image: `${app.address}/icon-192.png`, image_size: 'large' }
  await deliver({ title: 'First', fa_title: 'یکم', ...picture })
  await deliver({ title: 'Second', fa_title: 'دوم', ...picture })
  await deliver({ title: 'Third', image_size: 'large', image: '' })
  await deliver({ fa_title: '', title: 'Fourth' })
  // On phones the system shows what stands outside of the data.
  await deliver({ title: '', url: 'tavik://home' }, { title: 'Fifth' })
  await deliver(undefined, { title: 'Sixth', body: 'Watch it now' })
  await deliver({ event_id: '7' })
  // Sorted because the order of the notices is not what is tested. By code units Latin letters
  // come before Persian ones, which puts 'دوم' last; 'یکم' is absent as it was replaced.
  expect([...(await shown())].sort()).toEqual(['Fifth', 'Fourth', 'Sixth', 'Tavik', 'Third', 'دوم # large picture'])
})
