/*
 * Tests both ways of signing in with Google without asking Google itself. The app is built into a
 * temporary folder with the address of a small local token server, and `standIn` answers the
 * requests that the page sends to Google. Either the window gives a token at once, or the page is
 * redirected with a code that the token server exchanges. What that server was asked gathers in
 * `exchanges`, which the tests share, so their order matters.
 */
import { once } from 'node:events'
import { mkdtempSync } from 'node:fs'
import { rm } from 'node:fs/promises'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { text } from 'node:stream/consumers'
import type { Page } from 'playwright'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { buildApp, button, openSignedIn, press, useApp } from './app.ts'

/** What the operator's server was asked: it turns the code of a sign-in into a token. */
const exchanges: string[] = []
const tokenServer = createServer(async (request, response) => {
  exchanges.push(await text(request))
  // The app runs on another origin than this server, so without the header the browser would keep
  // the answer from it.
  response.setHeader('Access-Control-Allow-Origin', '*')
  response.end(JSON.stringify({ access_token: 'exchanged' }))
})

const folder = mkdtempSync(join(tmpdir(), 'google-'))
beforeAll(async () => {
  // Port 0 lets the system pick a free one. It is known only once the server listens, and the
  // build below needs it for the token's address.
  await once(tokenServer.listen(0, '127.0.0.1'), 'listening')
  await buildApp(folder, {
    VITE_GOOGLE_SERVER_CLIENT_ID: 'client',
    VITE_GOOGLE_CODE_EXCHANGE_CLIENT_ID: 'exchange',
    VITE_GOOGLE_TOKEN_URL: `http://127.0.0.1:${(tokenServer.address() as AddressInfo).port}/token`,
  })
})
afterAll(async () => {
  tokenServer.close()
  await rm(folder, { recursive: true })
})
const app = useApp(folder)

/** A stand-in for Google, whose window ends with this call. */
async function standIn(page: Page, ending: string): Promise<void> {
  // `ending` is pasted in as code, so it must be a call of one of the client's callbacks. It runs
  // as soon as the app requests a token.
  const library = `google = { accounts: { oauth2: { initTokenClient: client => ({ requestAccessToken: () => client.${ending} }) } } }`
  await page.route('https://accounts.google.com/gsi/client', route =>
    route.fulfill({ contentType: 'text/javascript', body: library }),
  )
  await page.route('https://accounts.google.com/o/oauth2/**', route => {
    const asked = new URL(route.request().url()).searchParams
    // The `state` goes back just as it came, as OAuth requires for the app to recognise its own
    // request.
    const location = `${asked.get('redirect_uri')}?code=one-time&state=${asked.get('state')}`
    return route.fulfill({ status: 302, headers: { location } })
  })
}

async function openWith(ending: string): Promise<Page> {
  // Starts on an empty page, so the routes are in place before the app can load Google's script.
  const page = await app.open('about:blank')
  await standIn(page, ending)
  await page.goto('/signIn')
  await press(button(page, 'Google'))
  return page
}

it('signs in with the account that was chosen in Google’s window', async () => {
  const page = await openWith("callback({ access_token: 'chosen' })")
  await page.waitForURL('**/additionalInformation')
  // The window gave the token itself, so no code was exchanged. This holds only while the test
  // runs before the next one, which fills the list.
  expect(exchanges).toEqual([])
})

it('goes to Google’s own page and back where no window may open', async () => {
  const page = await openWith("error_callback({ type: 'popup_failed_to_open' })")
  await page.waitForURL('**/additionalInformation')
  expect(exchanges.map(asked => Object.fromEntries(new URLSearchParams(asked)))).toEqual([
    {
      code: 'one-time',
      client_id: 'exchange',
      redirect_uri: `${app.address}/oauth2/callback`,
      grant_type: 'authorization_code',
    },
  ])
})

it('gives an account the address of another one of Google', async () => {
  const page = await openSignedIn(app)
  await standIn(page, "callback({ access_token: 'chosen' })")
  await page.goto('/home/account')
  await press(button(page, 'Google account mina@example.com'))
  await button(page, 'Google account mina.reads@example.com').waitFor()
})
