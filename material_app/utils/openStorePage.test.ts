/*
 * Runs `openStorePage` once for each build setting and compares the addresses it opened, in their
 * order. The page stack, `open` and `location` are stubs that write into one shared list, and a
 * bare event target plays the document.
 */
import { applyEnvironment, environmentOf } from 'shared/utils/Environment.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { installPageStack } from '../router/navigation.ts'
import type { PageStack } from '../router/PageStack.ts'
import { openStorePage } from './openStorePage.ts'

const opened: string[] = []
installPageStack({
  open: async (address: string) => void opened.push(address),
  top: { address: '/searchRoot' },
} as unknown as PageStack)
const page = new EventTarget()
let hasStoreApp = false

beforeEach(() => {
  opened.length = 0
  vi.useFakeTimers()
  vi.stubGlobal('document', page)
  vi.stubGlobal('open', (address: string) => opened.push(address))
  vi.stubGlobal('location', {
    host: 'app.example',
    // `openApp` listens before it assigns the link, so an event sent from within this call is
    // heard, as if a store app had come to the front.
    assign(link: string) {
      opened.push(link)
      if (hasStoreApp) page.dispatchEvent(new Event('visibilitychange'))
    },
  })
})

const web = 'https://store.example/tavik'

it.each([
  ['google_play', true, [web]],
  ['myket', true, ['myket://details?id=org.tavik']],
  ['myket', false, ['myket://details?id=org.tavik', web]],
  ['bazar', false, ['bazaar://details?id=org.tavik', web]],
  ['none', true, ['bazaar://details?id=org.tavik']],
  ['web', true, ['/home/settings/update']],
  ['sib_app', true, []],
])('a build for %s, store app there: %s, opens %o', async (store, isThere, expected) => {
  hasStoreApp = isThere
  const settings = { VITE_STORE: store, VITE_APPLICATION_ID: 'org.tavik', VITE_STORE_PAGE_URL: web }
  applyEnvironment(environmentOf(settings, 'https://app.example'))
  const done = openStorePage()
  // Under fake timers the 1500 ms of patience pass here. Awaiting `done` first would hang where no
  // app answers.
  await vi.runAllTimersAsync()
  await done
  expect(opened).toEqual(expected)
})
