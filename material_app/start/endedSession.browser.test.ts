import { User } from 'shared/models/User.ts'
import { expect, it } from 'vitest'
import { UserBloc } from '../blocs/account/UserBloc.ts'
import { type AppBlocs, installAppBlocs } from './locator.ts'
import { makeUserBlocs } from './makeUserBlocs.ts'
import { startPages } from './startPages.ts'

it('leaves no page below the sign-in when a link was pressed while the session ended', async () => {
  const user = new UserBloc()
  user.token = 'token'
  const blocs = { user, settings: { hasVisitedIntro: true }, connection: {} } as unknown as AppBlocs
  history.replaceState(null, '', '/home')
  const stack = startPages(blocs)
  installAppBlocs(blocs, makeUserBlocs())
  await stack.start()
  user.token = undefined
  void stack.open('/home/movies/5')
  const addresses = () => stack.entry.pages.map(({ address }) => address)
  await expect.poll(addresses).toEqual(['/home', '/signIn?next=%2Fhome%2Fmovies%2F5'])
  user.onEnded(User.create({ id: '7' }))
  await expect.poll(addresses).toEqual(['/signIn'])
})
