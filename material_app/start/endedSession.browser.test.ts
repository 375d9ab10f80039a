/*
 * Takes the real page stack through the end of a session and the next sign-in. One user bloc, one
 * set of blocs and one stack serve all the tests, so each begins with a token and a restart at
 * '/home'. The first test checks which addresses stay on the stack. The table then follows a
 * shared box from its link, over the lost session, to the sheet that offers it or stays away.
 */
import { User } from 'shared/models/User.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { UserBloc } from '../blocs/account/UserBloc.ts'
import { openFirstPage } from '../router/remembered.ts'
import { showPendingSharedBoxSheet } from '../views/pages/Root/useShellStart.ts'
import { features } from './features.ts'
import { type AppBlocs, installAppBlocs } from './locator.ts'
import { makeUserBlocs } from './makeUserBlocs.ts'
import { startPages } from './startPages.ts'

const user = new UserBloc()
const blocs = { user, settings: { hasVisitedIntro: true }, connection: {} } as unknown as AppBlocs
const stack = startPages(blocs)
installAppBlocs(blocs, makeUserBlocs())
beforeEach(async () => {
  user.token = 'token'
  await stack.restart('/home')
})

it('leaves no page below the sign-in when a link was pressed while the session ended', async () => {
  user.token = undefined
  void stack.open('/home/movies/5')
  const addresses = () => stack.entry.pages.map(({ address }) => address)
  // Without a token the link leads to the sign-in, which carries the wanted address encoded:
  // '/home/movies/5' becomes '%2Fhome%2Fmovies%2F5'.
  await expect.poll(addresses).toEqual(['/home', '/signIn?next=%2Fhome%2Fmovies%2F5'])
  user.onEnded(User.create({ id: '7' }))
  await expect.poll(addresses).toEqual(['/signIn'])
})

const [box, laterBox] = ['/leitners/12/shared-by/abc', '/leitners/13/shared-by/abc']

it.each([
  ['again to its user', { id: '7' }, [], '/home', [box]],
  ['after the first questions', { id: '7', is_complete: false }, [], '/additionalInformation', [box]],
  ['not to somebody else', { id: '8' }, [], '/home', []],
  ['once when its link was followed again', { id: '7' }, [box], '/home', [box]],
  ['no more when another was followed since', { id: '7' }, [laterBox], '/home', [laterBox]],
  ['no more when a film was opened since', { id: '7' }, ['/home/movies/5'], '/home/movies/5', []],
])('offers a box on whose link the session ended %s', async (_, next, links, address, offered) => {
  const openSharedBox = vi.fn(async (_link: string) => undefined)
  Object.assign(features, { openSharedBox })
  await stack.open(box)
  user.token = undefined
  user.onEnded(User.create({ id: '7' }))
  // Followed while nobody is signed in: the last link decides what the next sign-in opens or
  // offers.
  for (const link of links) void stack.open(link)
  user.token = 'new token'
  await openFirstPage(User.create({ is_complete: true, ...next }))
  expect(stack.top.address).toBe(address)
  await showPendingSharedBoxSheet()
  // Each call has one argument, so `flat` gives the links themselves: a box offered twice would be
  // listed twice.
  expect(openSharedBox.mock.calls.flat()).toEqual(offered)
})
