/*
 * Sends links through the real parsing and watches the two ways out: `follow` of a stub stack for
 * addresses in the app, and the global `open` for the browser. The cases check that a link takes
 * one way and leaves the other alone, or takes neither.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { installPageStack } from './navigation.ts'
import { openAppLink } from './openAppLink.ts'
import type { PageStack } from './PageStack.ts'

const inApp = vi.fn()
const inBrowser = vi.fn()
beforeEach(() => {
  inApp.mockReset()
  inBrowser.mockReset()
  vi.stubGlobal('open', inBrowser)
  vi.stubGlobal('location', { host: 'app.example', origin: 'https://app.example' })
  installPageStack({ follow: inApp, top: { address: '/home' } } as unknown as PageStack)
})

// In `/.//elsewhere.example/home` just the first slash is stripped at the start. Resolving the dot
// leaves `//elsewhere.example/home`, and the last replace makes that one slash.
it.each([
  ['tavik://home', '/home'],
  ['tavik:/downloadManagement', '/downloadManagement'],
  ['downloadManagement', '/downloadManagement'],
  ['tavik://home?storyId=42', '/home?storyId=42'],
  ['tavik://signup?referralCode=R9', '/signup?referralCode=R9'],
  ['/leitners/12/shared-by/abc', '/leitners/12/shared-by/abc'],
  ['tavik://home/notifications', '/home/notifications?notificationId=7'],
  ['tavik://home/movies/5?next=https://elsewhere.example', '/home/movies/5?next=https%3A%2F%2Felsewhere.example'],
  ['https://app.example/home/movies/5', '/home/movies/5'],
  ['app.example/home/movies/5', '/home/movies/5'],
  // Addresses that a browser would take for another site.
  ['//elsewhere.example/home', '/elsewhere.example/home'],
  ['tavik:/\t/elsewhere.example', '/elsewhere.example'],
  ['\\\\elsewhere.example', '/elsewhere.example'],
  ['/.//elsewhere.example/home', '/elsewhere.example/home'],
])('%s opens %s in the app', (link, address) => {
  // The id goes along with each link, but shows up only where the path contains `notifications`.
  openAppLink(link, '7')
  expect(inApp.mock.calls[0]?.[0]).toBe(address)
  expect(inBrowser).not.toHaveBeenCalled()
})

it.each([
  ['https://elsewhere.example/a?b=c', 'https://elsewhere.example/a?b=c'],
  ['\u200Felsewhere.example/@tavik\u200C ', 'https://elsewhere.example/@tavik'],
  ['elsewhere.example:8443', 'https://elsewhere.example:8443/'],
])('leaves the web link %j to the browser', (link, opened) => {
  openAppLink(link)
  expect(inBrowser).toHaveBeenCalledWith(opened, '_blank', 'noopener,noreferrer')
  expect(inApp).not.toHaveBeenCalled()
})

it('leaves a bare mail address to the mail program', () => {
  const assign = vi.fn()
  vi.stubGlobal('location', { host: 'app.example', assign })
  openAppLink('hello@tavik.example')
  expect(assign).toHaveBeenCalledWith('mailto:hello@tavik.example')
})

it.each([
  undefined,
  '',
  'tavik://',
  'javascript:alert(1)',
  'tavik:javascript:alert(1)',
  ' java\nscript:alert(1)',
  'data:text/html,<script>alert(1)</script>',
  'intent://scan/#Intent;scheme=zxing;end',
  'file:///etc/passwd',
  'https://',
])('follows nothing at %j', link => {
  openAppLink(link)
  expect(inApp).not.toHaveBeenCalled()
  expect(inBrowser).not.toHaveBeenCalled()
})
