/*
 * Checks two effects of `startPages`: which events are told while pages open, and that marks of
 * one user are gone for the next. The first test renders the real routes over a plain user object
 * and replaced log functions, which write to one list in the order of their calls. The second
 * needs no view and works with a real `UserBloc`.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { moment } from 'shared/blocs/bloc/moment.ts'
import { Movie } from 'shared/models/Movie.ts'
import { User } from 'shared/models/User.ts'
import type { DataManager } from 'shared/resources/DataManager.ts'
import { expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { UserBloc } from '../blocs/account/UserBloc.ts'
import { RootBloc } from '../blocs/app/RootBloc.ts'
import { PostHogAnalyticsEventRepository } from '../repositories/PostHogAnalyticsEventRepository.ts'
import { pushRoute } from '../router/navigation.ts'
import { PageHost } from '../router/PageHost.tsx'
import { routes } from '../router/routes/routes.ts'
import { installTestBlocs } from '../testing/installTestBlocs.ts'
import { loadTexts } from '../utils/texts.ts'
import { verifyExtra } from '../views/pages/Authentication/verifyArgument.ts'
import { type AppBlocs, installAppBlocs, locator } from './locator.ts'
import { makeUserBlocs } from './makeUserBlocs.ts'
import { startPages } from './startPages.ts'

const told: string[] = []
const names = [
  'logAppOpenedFromShareLink',
  'logLoginStarted',
  'logOtpScreenViewed',
  'logBottomNavTabOpened',
  'logScreen',
] as const
for (const name of names) {
  // A call without an argument leaves a space at the end, as in 'logLoginStarted '.
  vi.spyOn(PostHogAnalyticsEventRepository, name).mockImplementation((about = '') => void told.push(`${name} ${about}`))
}

it('tells once that a page was opened, and calls neither the start page a link nor the sign-in a change of tab', async () => {
  await loadTexts('en')
  // Requests that stay open: the pages go on waiting and need no answers from a backend.
  const never = () => new Promise(() => undefined)
  Bloc.mainDataManager = { getHomeSections: never, getVideoBoxSliders: never } as unknown as DataManager
  const user = { token: undefined as string | undefined, user: undefined }
  const blocs = {
    user,
    settings: { hasVisitedIntro: true },
    connection: { waitForFirstBoot: never },
  }
  // The app starts at '/home' without a token, so the sign-in shows first. That start must not be
  // told as a shared link.
  history.replaceState(null, '', '/home')
  const stack = startPages(blocs as unknown as AppBlocs)
  await stack.start()
  const root = new RootBloc(stack, () => true)
  installTestBlocs({ ...blocs, root })
  await render(<PageHost stack={stack} routes={routes} />)
  const number = page.getByRole('textbox', { name: 'Mobile number' })
  await expect.element(number).toBeVisible()
  pushRoute('/verify', verifyExtra('mobile', '09121234567', 120))
  await expect.element(page.getByRole('textbox', { name: 'Code' })).toBeVisible()
  await stack.back()
  await expect.element(number).toBeVisible()
  // `splice(0)` also empties the list, so the later check sees only what follows. Going back tells
  // the screen again, but not a second start of the login.
  expect(told.splice(0)).toEqual([
    'logScreen /signIn',
    'logLoginStarted ',
    'logScreen /verify',
    'logOtpScreenViewed ',
    'logScreen /signIn',
  ])

  // This user is a plain object that tells nobody of its new token, so the test restarts the stack
  // itself.
  user.token = 'token'
  await stack.restart('/home')
  await root.selectTab(3)
  expect(told).toEqual(['logScreen /home', 'logScreen /videoRoot', 'logBottomNavTabOpened video'])
})

it('forgets what the last user has marked when the tab goes on with the next one', async () => {
  const user = new UserBloc()
  const blocs = { user, settings: { hasVisitedIntro: true }, connection: {} } as unknown as AppBlocs
  startPages(blocs)
  installAppBlocs(blocs, makeUserBlocs())
  const film = Movie.create({ id: 101 })
  locator().marks.noteAnswer([{ ...film, is_bookmarked: true }], moment())
  // Shows that the mark was there, without which the last check would prove nothing.
  expect(locator().marks.of(film).is_bookmarked).toBe(true)
  // The next user comes without a sign-out in between. Afterwards the mark is undefined, not
  // false: nothing is known of the film any more.
  user.onReplaced(User.create({ id: '7' }))
  expect(locator().marks.of(film).is_bookmarked).toBeUndefined()
})
