/*
 * Runs the navigation helpers against a stub stack that has just a top address and an `open` spy,
 * so a test sees which taps reach the stack and which are dropped. The helpers keep the stack in
 * module state, so it has to be installed before they are called. Installing it also forgets the
 * last push, which keeps one case from swallowing the tap of the next.
 */
import { expect, it, vi } from 'vitest'
import { currentRootSegment, installPageStack, isPlayerRouteActive, locationUpTo, pushRoute } from './navigation.ts'
import type { PageStack } from './PageStack.ts'
import { routes } from './routes/routes.ts'

const open = vi.fn()

/** What opens when the user taps on links to these addresses, one right after the other. */
function opened(current: string, ...taps: readonly string[]): readonly string[] {
  open.mockReset()
  installPageStack({ open, top: { address: current } } as unknown as PageStack)
  vi.spyOn(performance, 'now').mockReturnValue(performance.now() + 1000)
  // Not awaited: `pushRoute` reaches `stack.open` synchronously, and after an await the push would
  // count as finished, so the second tap of a double tap would open again. With the clock held
  // still, that tap comes 0 ms after the first, inside the 500 ms limit.
  for (const address of taps) pushRoute(address)
  return open.mock.calls.map(([address]) => address)
}

it.each([
  ['/home/home/settings', '/home', '/home/settings'],
  ['/home/videoPlayer/K/leitnerBank', '/home/videoPlayer/K', '/home/videoPlayer/K/leitnerBank'],
  ['/home/settings', '/home/videoPlayer/K', '/home/settings'],
  ['/home/series/3?seasonId=2', '/home/series/3', '/home/series/3?seasonId=2'],
  ['/home/playlists/playlist/1', '/home/playlists/playlist/12', '/home/playlists/playlist/1'],
])('a tap on %s at %s opens %s', (target, current, address) => {
  expect(opened(current, target)).toEqual([address])
})

it.each([
  ['/home/movies/5', '/home/movies/5'],
  ['/home/notifications', '/home/notifications?notificationId=7'],
  ['/home/videoPlayer/K', '/home/videoPlayer/K/leitnerBank'],
  ['/home/videoPlayer/K/videoPlayer/L', '/home/videoPlayer/K'],
  ['/home/playlists/playlist/1/playlists', '/home/playlists/playlist/1'],
])('a tap on %s at %s opens nothing', (target, current) => {
  expect(opened(current, target)).toEqual([])
})

it('takes a double tap as one, and two taps on different things as two', () => {
  expect(opened('/home', '/home/movies/1', '/home/movies/1')).toEqual(['/home/movies/1'])
  expect(opened('/home', '/home/movies/1', '/home/movies/2')).toEqual(['/home/movies/1', '/home/movies/2'])
})

it('builds addresses upon the one that is open', () => {
  // Without taps this merely sets the current address. The slashes in its query must not count as
  // segments.
  opened('/home/a/b/c?next=/x/y')
  expect([locationUpTo(), locationUpTo(2), currentRootSegment()]).toEqual(['/home/a/b/c', '/home/a', 'home'])
})

it.each([
  ['/home/videoPlayer/K', true],
  ['/home/videoPlayer/K/userLeitners/3', true],
  ['/affiliatePlayer', true],
  ['/home', false],
  ['/learnTutorialChat', false],
])('whether sheets are dark at %s: %s', (address, isDark) => {
  // Without `routes` the table would be empty and the answer false everywhere.
  installPageStack({ top: { address } } as PageStack, routes)
  expect(isPlayerRouteActive()).toBe(isDark)
})
