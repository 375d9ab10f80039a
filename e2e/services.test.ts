/*
 * Runs the services for analytics, error reports and push messages in a real browser and checks
 * what arrives at a server of the test's own. The page is built once, and each test enters it
 * through visit, which starts a server, opens a fresh context with the chosen keys and afterwards
 * fails the test if the page threw an error that nobody caught. The tests run at the same time in
 * one browser, so only their own servers and contexts keep them apart. Sending lags behind the
 * calls, so what must arrive is mostly polled with until.
 */
import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { type Browser, type BrowserContext, chromium, type Page } from 'playwright'
import type { Settings } from 'shared/utils/Environment.ts'
import { build } from 'vite'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { patience } from './app.ts'
import { until } from './backend.ts'
import type {} from './services/page.ts'
import { type ServedPage, serveServices } from './services/serve.ts'

const phone = 'Mozilla/5.0 (Linux; Android 14; Pixel 7) AppleWebKit/537.36 Chrome/141.0.0.0 Mobile Safari/537.36'

let folder: string
let browser: Browser
beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), 'services-'))
  // The folder lies outside the root, and Vite empties such a folder only when told to. Without
  // configFile: false it would look for a configuration file and could mix its settings in.
  await build({
    root: fileURLToPath(new URL('services', import.meta.url)),
    configFile: false,
    logLevel: 'error',
    worker: { format: 'es' },
    build: { outDir: folder, emptyOutDir: true, target: 'es2022' },
  })
  browser = await chromium.launch({
    executablePath: process.env.CHROMIUM,
    // The analytics service ignores robots.
    args: ['--disable-blink-features=AutomationControlled', `--user-agent=${phone}`],
  })
})
afterAll(async () => {
  await browser.close()
  await rm(folder, { recursive: true })
})

/**
 * All services get the address of one server, so nothing has to leave the machine. The DSN puts a
 * key between "//" and the host and a project number at the end, which is why the reports later
 * arrive under /api/12/envelope/.
 */
const keysOf = (address: string) => ({
  VITE_VERSION: '1.2.0',
  VITE_BUILD_NUMBER: '7',
  VITE_SENTRY_DSN: `${address.replace('//', '//0123456789abcdef0123456789abcdef@')}/12`,
  VITE_ANALYTICS: 'true',
  VITE_POSTHOG_KEY: 'phc_example',
  VITE_POSTHOG_HOST: address,
})

interface Visit {
  readonly served: ServedPage
  readonly context: BrowserContext
  readonly page: Page
  /** Everything that went wrong on the page unseen. */
  readonly errors: Error[]
}

/**
 * The keys come as a function because they contain the server's address, which is known only after
 * the server has started.
 */
async function visit(keys: (address: string) => Settings, test: (visit: Visit) => Promise<void>): Promise<void> {
  const served = await serveServices(folder)
  const context = await browser.newContext({
    baseURL: served.address,
    permissions: ['notifications'],
  })
  context.setDefaultTimeout(patience)
  // Set on the context and before the first visit, so it runs ahead of the page's own code at
  // every load, also in tabs that a test opens later.
  await context.addInitScript(settings => {
    globalThis.settings = settings
  }, keys(served.address))
  const page = await context.newPage()
  const errors: Error[] = []
  page.on('pageerror', error => errors.push(error))
  try {
    // The address carries a code and an invitation on purpose: later checks look for both in what
    // was sent or recorded.
    await page.goto('/?code=48213&invite=of-omid#of-omid')
    await test({ served, context, page, errors })
    // Reached only if the test itself has passed, so its own failure is never hidden behind an
    // error of the page.
    expect(errors).toEqual([])
  } finally {
    // The context goes first, so that no page is left asking a server that has closed.
    await context.close()
    served.close()
  }
}

/**
 * Runs inside the page, where app is a global. The token, the number and the mail address are the
 * very texts that the tests later search for in what was sent.
 */
const signIn = (page: Page) =>
  page.evaluate(() =>
    app.session.signIn('12|secret', app.User.create({ id: '42', mobile: '9123456789', email: 'sara@example.com' })),
  )

it.concurrent('sends events with what every event says, and nothing secret', () =>
  visit(keysOf, async ({ served, page }) => {
    // Logged before start() and before the sign-in, so the event has to wait for the libraries and
    // must not be lost.
    await page.evaluate(() => app.events.logEvent('ShareCompleted', { content_id: 'null', platform: '' }))
    await signIn(page)
    await page.evaluate(async () => {
      await app.start()
      app.events.logEvent('SearchNoResults', { search_term: '+98 912 345 6789' })
    })
    // Undefined until the event has arrived, which is what the polling below relies on.
    const sent = (name: string) => served.events().find(({ event }) => event === name)?.properties
    // They come in more than one request, in any order.
    for (const name of ['ShareCompleted', '$identify', 'SearchNoResults'])
      await until(() => expect(sent(name)).toBeDefined())

    // The text 'null' counts as no value and is left out, and the empty platform gives way to
    // "web". Though it is sent after the sign-in, the event must not name the user, who was
    // unknown when it was logged.
    const early = sent('ShareCompleted')
    expect(early).toMatchObject({ app_version: '1.2.0', platform: 'web' })
    for (const key of ['mobile', 'email', 'user_id', 'content_id']) expect(early).not.toHaveProperty(key)
    expect(sent('$identify')).toMatchObject({ distinct_id: '42' })
    // Only the last two characters stay: 9123456789 becomes ***89 and the mail address ***om. The
    // search term is masked as well, as it looks like a phone number.
    expect(sent('SearchNoResults')).toMatchObject({
      build_number: '7',
      platform: 'web',
      environment: 'staging',
      store_type: 'web',
      user_id: '42',
      mobile: '***89',
      email: '***om',
      search_term: '***89',
      created_at: expect.stringMatching(/^\d{4}-\d\d-\d\dT[\d:.]+$/),
    })
    // Searches all the texts at once, so a secret would be found in any request and not just in
    // the three events above. The next check does the same for what stays in the browser.
    expect(served.allTexts()).not.toMatch(/9123456789|sara@|48213|of-omid|12\|secret/)
    expect(await page.evaluate(() => JSON.stringify({ ...localStorage }))).not.toMatch(/9123456789|sara@|48213|secret/)
  }))

it.concurrent('records the session without what is typed, sent, named and logged, and without numbers on the page', () =>
  visit(keysOf, async ({ served, page }) => {
    await page.evaluate(() => app.start())
    // Handed to evaluate, so the console and fetch are those of the page. It must not use any
    // variable of this file, as only its source text gets there.
    const say = () => {
      console.info('The box of Omid')
      return fetch('/api/comments', { method: 'POST', body: 'The box of Omid' })
    }
    // Recordings arrive in parts and with a delay, so the user's actions are repeated until the
    // masked text of the page has come. That also proves that something was recorded before the
    // next check looks for what must be missing.
    await until(async () => {
      // Also the digits that are drawn one by one beside the real field.
      await page.getByRole('textbox').pressSequentially('70')
      await page.locator('#account').click()
      await page.evaluate(say)
      expect(served.recordings()).toContain('Call ***89 or write to ***om')
    })
    // The last part finds a single digit as a text or a value: in "value":"7" the quotes and the
    // colon match \W+, then comes the 7 and a closing quote. This would give away digits that are
    // drawn one by one.
    expect(served.recordings()).not.toMatch(/345 6789|sara@|48213|of-omid|box of Omid|(textContent|value)\W+\d\W/)
  }))

it.concurrent('lets only push-token and playback reports leave the device', () =>
  visit(keysOf, async ({ served, page }) => {
    await signIn(page)
    await page.evaluate(async () => {
      // Two of the three exceptions must stay on the device: this one, which is not about
      // playback, and the failed fetch, which is only the network, although it is marked as
      // playback.
      await app.start()
      const error = new Error('plain')
      app.reportException(error, app.reportData('material_app/blocs/AuthBloc', 'signIn', error))
      app.reportException(new Error('no decoder for 09123456789'), { 'issue.category': 'media_codec_playback' })
      app.reportException(new TypeError('Failed to fetch'), { 'issue.category': 'media_codec_playback' })
      const extras = { media_url: 'https://cdn.example/1.m3u8?token=abc' }
      await app.reportPlaybackDiagnostic('c2.mtk failed', extras, 'init_error_detected')
    })
    await until(() => expect(served.reports()).toHaveLength(2))
    // The two reports may come in either order, so they are told apart by their content: a
    // diagnostic is a message and has no exception.
    const error = served.reports().find(({ exception }) => exception)
    const diagnostic = served.reports().find(({ exception }) => !exception)
    // Read from the browser, as the languages depend on the machine that runs the test.
    const languages = await page.evaluate(() => [...navigator.languages])
    // The release joins version and build number, 1.2.0 and 7, with a plus sign. The phone number
    // inside the message is masked down to its last two digits.
    expect(error).toMatchObject({
      exception: { values: [{ type: 'Error', value: 'no decoder for ***89' }] },
      level: 'error',
      environment: 'staging',
      release: '1.2.0+7',
      user: { id: '42' },
      tags: { feature: 'video_player', storeType: 'web', platform: 'Web', user_id: '42' },
    })
    // The name c2.mtk in the message puts the failure under mtk_decoder, in the fingerprint as
    // well as in the context. The media address loses everything from the question mark on, and
    // with it the token.
    expect(diagnostic).toMatchObject({
      message: 'MediaCodec playback diagnostic: init_error_detected',
      level: 'warning',
      fingerprint: ['media_codec_playback', 'init_error_detected', 'mtk_decoder', 'unknown_oem'],
      contexts: {
        media_codec_playback: { error_class: 'mtk_decoder', media_url: 'https://cdn.example/1.m3u8' },
        device: { appVersion: '1.2.0', isWeb: true, web: { languages } },
      },
    })
  }))

it.concurrent('hears what a player could not load', () =>
  visit(keysOf, async ({ served, context, page }) => {
    // Every file below /gone/ is answered with 404, so the film and its subtitle fail in the same
    // way on each run.
    await context.route('**/gone/*', route => route.fulfill({ status: 404 }))
    await page.evaluate(async () => {
      const { events, player, start } = app
      await start()
      // The callbacks are set before the source changes, since a failure that came earlier would
      // go unheard.
      player.callbacks.onMasterNotFound = url => events.recordMasterNotFound(7, url)
      // The player hands over its own arguments and the session is added as the last one. It must
      // come back as player_session_id.
      player.callbacks.onSubtitleFailure = (...failure) => events.recordSubtitleFailureEvent(...failure, 'evening')
      player.callbacks.onSubtitleRequestEvent = event => events.recordSubtitleRequestEvent(event, 'evening')
      const english = { initializeType: 'network', label: 'English', url: '/gone/en.srt' } as const
      player.changeSource({ title: '', video: '/gone/master.m3u8', subtitle: new Map([['en', english]]) })
      await player.captions.changeSubtitle([{ language: 'en', label: 'English' }])
    })
    const sent = (name: string) => served.events().filter(({ event }) => event === name)
    await until(() => expect(sent('MediaPlayerMasterNotFound')).toHaveLength(1))
    // Values arrive as text: the media number 7 as '7', and further down the status 404 as '404'.
    expect(sent('MediaPlayerMasterNotFound')[0]?.properties).toMatchObject({ url: '/gone/master.m3u8', media_id: '7' })
    // Only one subtitle was chosen, so all four failures belong to the same file.
    await until(() => expect(sent('SubtitleRequestFailure')).toHaveLength(4))
    const session = { player_session_id: 'evening' }
    for (const name of ['SubtitleRequestAttempts', 'MediaPlayerSessionSubtitleFailure'])
      await until(() => expect(sent(name)).not.toEqual([]))
    expect(sent('SubtitleRequestAttempts')[0]?.properties).toMatchObject({ ...session, status_code: '404' })
    expect(sent('MediaPlayerSessionSubtitleFailure')[0]?.properties).toMatchObject({
      ...session,
      subtitle: 'English',
      url: '/gone/en.srt',
      reason: expect.stringContaining('404'),
    })
  }))

it.concurrent('is silent and loads nothing without keys', () =>
  visit(
    () => ({ VITE_ANALYTICS: 'true' }),
    async ({ served, page }) => {
      // The page itself has been loaded by now. Only what is asked for after this point counts.
      const loaded = served.asked.length
      // Analytics is switched on in these settings, but there is no key for any service. The calls
      // must then end quietly, without an error and without fetching a library.
      await page.evaluate(async () => {
        await app.start()
        app.events.logUserOpenedApp()
        app.reportException(new Error('x'), { 'issue.category': 'media_codec_playback' })
        await app.push.findDeviceToken()
      })
      // The browser asks for these two, sooner or later.
      const own = ['/favicon.ico', '/serviceWorker.ts']
      expect(served.asked.slice(loaded).filter(path => !own.includes(path))).toEqual([])
    },
  ))

it.concurrent.each(['before the libraries are loaded', 'afterwards'])(
  'throws nothing when the network goes away %s',
  moment =>
    visit(pushKeys, async ({ context, page }) => {
      // The worker has to be in place before the connection goes, as it could not be fetched
      // afterwards.
      await page.evaluate(async () => {
        await navigator.serviceWorker.register('/sw.js')
        await navigator.serviceWorker.ready
      })
      // Both cases make the same calls and differ only in when start() runs: either the libraries
      // are there and cannot send, or they cannot even be loaded.
      if (moment === 'afterwards') await page.evaluate(() => app.start())
      await context.setOffline(true)
      if (moment !== 'afterwards') await page.evaluate(() => app.start())
      await page.evaluate(async () => {
        app.events.logUserOpenedApp()
        app.reportException(new Error('x'), { 'issue.category': 'media_codec_playback' })
        await app.reportPlaybackDiagnostic('x', {}, 'init_error_detected')
        await app.push.findDeviceToken()
        // A promise that nobody catches fails some time after the call that made it. This second
        // lets such errors reach the list that visit checks at the end.
        await new Promise(resolve => setTimeout(resolve, 1000))
      })
    }),
)

it.concurrent('keeps a session for each tab, also for one that began as a copy', () =>
  visit(keysOf, async ({ served, context, page }) => {
    const named = (name: string) => served.events().filter(({ event }) => event === name)
    await page.evaluate(() => app.start())
    const copied = context.waitForEvent('page')
    // A tab opened by a page starts with a copy of its sessionStorage, so a session kept there
    // would be taken over by the new tab.
    await page.evaluate(() => {
      open('/')
    })
    const copy = await copied
    // The new page is reported before its scripts have run, so app may not exist yet.
    await copy.waitForFunction(() => 'app' in window)
    await copy.evaluate(() => app.start())
    await until(() => expect(named('AppEntered')).toHaveLength(2))
    // The copy must not end the session of the tab that it came from.
    expect(named('AppExited')).toEqual([])

    await page.goto('about:blank')
    await until(() => expect(named('AppExited')).toHaveLength(1))
    const [first] = named('AppEntered')
    // The first tab was started before the copy was opened, so the first entry is taken to be its
    // own, and its exit has to carry the same session.
    expect(named('AppExited')[0]?.properties.app_session_id).toBe(first?.properties.app_session_id)
  }))

/**
 * Also used by a test further up. That works because the bodies of the tests run only after the
 * whole file has been evaluated.
 */
const pushKeys = (address: string) => ({
  ...keysOf(address),
  VITE_API_BASE_URL: `${address}/api`,
  VITE_WEB_PUSH_PUBLIC_KEY: 'BA'.padEnd(87, 'A'),
  VITE_FIREBASE_API_KEY: 'key',
  VITE_FIREBASE_APP_ID: '1:123456789012:web:0123456789abcdef012345',
  VITE_FIREBASE_PROJECT_ID: 'tavik-example',
  VITE_FIREBASE_SENDER_ID: '123456789012',
})

/** The push service itself cannot be reached from a test: it answers here, and the browser subscribes in name only. */
async function standInForPush(context: BrowserContext, token: () => string): Promise<void> {
  // The token comes from a function that is asked at every request, so a test can change it
  // between two starts.
  await context.route('https://*.googleapis.com/**', route => {
    // Two kinds of request have to be answered: the one that registers the installation, known by
    // its address, and the one that asks for the token.
    const isInstallation = route.request().url().includes('firebaseinstallations')
    const json = isInstallation
      ? { fid: 'c12345678901234567890a', refreshToken: 'r', authToken: { token: 'a.b.c', expiresIn: '604800s' } }
      : { token: token() }
    return route.fulfill({ json, headers: { 'Access-Control-Allow-Origin': '*', 'Access-Control-Allow-Headers': '*' } })
  })
  await context.addInitScript(() => {
    // No subscription is ever found, so the library has to subscribe again, and each time it gets
    // a new endpoint.
    PushManager.prototype.getSubscription = async () => null
    PushManager.prototype.subscribe = async () =>
      ({
        endpoint: `https://push.example/${Math.random()}`,
        getKey: () => new ArrayBuffer(16),
      }) as unknown as PushSubscription
  })
}

it.concurrent('tells the backend the push token at every start, and reports a changed one as such', () =>
  visit(pushKeys, async ({ served, context, page }) => {
    let token = 'first-push-token'
    // The arguments of a log line are read from the page asynchronously, so their promises are
    // collected here and awaited together at the end.
    const lines: Promise<readonly unknown[]>[] = []
    // The page may be left before its line is read.
    page.on('console', line => lines.push(Promise.all(line.args().map(part => part.jsonValue())).catch(() => [])))
    await standInForPush(context, () => token)
    // Each start loads the page anew in the same context, so what the app stored last time is
    // still there, and it can tell a changed token from a known one.
    const start = async () => {
      await page.goto('/')
      await page.evaluate(async () => {
        await navigator.serviceWorker.register('/sw.js')
        await navigator.serviceWorker.ready
      })
      await signIn(page)
      await page.evaluate(() => app.start())
    }
    const sent = () => served.sentTo('/api/v1/user/device-token')
    await start()
    expect(sent()).toEqual(['{"device_token":"first-push-token"}'])
    await start()
    // The same token is sent again, but it must not pass for a changed one, which the steps below
    // confirm.
    expect(sent()).toHaveLength(2)
    const steps = () => served.reports().map(({ tags }) => `${tags['fcm.event']} ${tags['fcm.source']}`)
    expect(steps()).not.toContain('token_refresh_received onTokenRefresh')
    token = 'second-push-token'
    await start()
    // The first two sends carried the old token, so only what came after them is compared.
    expect(sent().slice(2)).toEqual(['{"device_token":"second-push-token"}'])
    await page.evaluate(() => app.push.findDeviceToken('login'))
    // A login sends the token even though the same one has just been sent, which makes four.
    expect(sent()).toHaveLength(4)

    // Waits for the last steps of the two latest uploads. The earlier ones are then looked up at
    // once, and arrayContaining accepts them in any order.
    await until(() => expect(steps()).toContain('token_upload_succeeded refresh'))
    await until(() => expect(steps()).toContain('token_upload_succeeded login'))
    expect(steps()).toEqual(
      expect.arrayContaining([
        'token_obtained startup',
        'token_upload_requested startup',
        'token_upload_started startup',
        'token_upload_succeeded startup',
        'token_refresh_received onTokenRefresh',
      ]),
    )
    const obtained = served.reports().find(({ tags }) => tags['fcm.event'] === 'token_obtained')
    expect(obtained).not.toHaveProperty('exception')
    // The report holds a fingerprint of 32 hexadecimal digits, which lets two reports about one
    // token be compared without showing the token.
    expect(obtained).toMatchObject({
      message: 'FCM token diagnostic: token_obtained',
      level: 'info',
      tags: { feature: 'notification', 'fcm.firebase_project_id': 'tavik-example' },
      contexts: { fcm_token: { token_fp: expect.stringMatching(/^[0-9a-f]{32}$/), platform: 'web' } },
    })
    // Both tokens contain "push-token", so one search finds either of them.
    expect(served.sentTo('/api/12/envelope/').join()).not.toContain('push-token')
    const logged = (await Promise.all(lines)).flat()
    // The masked line must be there, which proves that the upload was logged at all. Only then
    // does it mean something that no token appears in the log.
    expect(logged).toContainEqual(expect.objectContaining({ data: { device_token: '***' } }))
    expect(JSON.stringify(logged)).not.toMatch(/push-token|12\|secret/)
  }))

it.concurrent('a call that outlives its page arrives when the page is left', () =>
  visit(keysOf, async ({ page, served }) => {
    await page.evaluate(() => {
      // The calls start while the page is going away, so nothing in it can wait for them; void
      // marks their promises as left alone.
      addEventListener('pagehide', () => {
        for (const box of [1, 2, 3, 4, 5, 6]) void app.backend.acceptSharedLeitner(box, 'friend')
      })
    })
    // A browser gives pages that close half a second for this, which is too little on a busy machine.
    await page.reload()
    // The digit is the number of the box, so each of the six calls has a path of its own, and six
    // matches mean that none was lost.
    const accepted = /\/shared-leitner\/accept\/\d\/shared-by\/friend$/
    await until(() => expect(served.asked.filter(path => accepted.test(path))).toHaveLength(6))
  }))
