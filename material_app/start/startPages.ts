import type { User } from 'shared/models/User.ts'
import { isWithinApp } from 'shared/platform/isWithinApp.ts'
import { WebappInstaller } from 'shared/platform/WebappInstaller.ts'
import { reportRoutingIssue } from 'shared/utils/issueReports.ts'
import { PostHogAnalyticsEventRepository } from '../repositories/PostHogAnalyticsEventRepository.ts'
import { BrowserHistory } from '../router/BrowserHistory.ts'
import { heldStates } from '../router/heldStates.ts'
import { matchAddress } from '../router/matchAddress.ts'
import { currentRootSegment, installPageStack, locationUpTo } from '../router/navigation.ts'
import { PageStack } from '../router/PageStack.ts'
import { appRedirect, isSharedLeitnerLink, type Visitor } from '../router/redirects.ts'
import { endsEachSession, openFirstPage, remembered } from '../router/remembered.ts'
import { leadsToPage, pageAfterSignIn, type Rules, resolveAddress } from '../router/resolveAddress.ts'
import { routes } from '../router/routes/routes.ts'
import { followAppLifecycle } from '../utils/appLifecycle.ts'
import { currentScreen } from '../utils/responsive.ts'
import { type AppBlocs, forgetUserRecords } from './locator.ts'

type Deciders = Pick<AppBlocs, 'user' | 'settings' | 'connection'>

/** Makes the stack of pages, whose addresses follow from who uses the app. */
export function startPages({ user, settings, connection }: Deciders): PageStack {
  const visitor = (): Visitor => ({
    isSignedIn: user.token !== undefined,
    hasSeenIntro: settings.hasVisitedIntro,
    needsProfile: user.needsProfile,
    mustUpdate: connection.forceUpdate,
    isWideScreen: currentScreen().kind === 'desktop',
    offersInstall: !settings.hasVisitedInstallPage && !WebappInstaller.isInstalled() && !isWithinApp(),
  })
  const redirect: Rules['redirect'] = (address, route) =>
    appRedirect(address, visitor(), route, pageAfterSignIn(routes, address))
  /** Older entries may be another user's: what they show is no page to come back to. */
  const leadAway: Rules['redirect'] = (address, route) => {
    const { to } = redirect(address, route)
    return { to: to?.replace(/^\/signIn\?next=.*/, '/signIn') }
  }
  const follow: Rules['redirect'] = (address, route) => {
    const found = redirect(address, route)
    if (found.remember) remembered.add(found.remember)
    if (found.isSharedLink) PostHogAnalyticsEventRepository.logAppOpenedFromShareLink(address)
    return found
  }
  const stack = new PageStack(new BrowserHistory(() => user.user?.id), {
    resolve: (address, extra, isSeenAgain) =>
      resolveAddress({ routes, redirect: isSeenAgain ? leadAway : follow }, address, extra),
    fallback: () => (user.token ? '/home' : '/signIn'),
    refused: (address, error) => {
      const { message, stack } = error instanceof Error ? error : new Error(String(error))
      reportRoutingIssue(message, { uri: address, matched_location: locationUpTo() }, 'address_refused', stack)
    },
    hasPage: address => leadsToPage(routes, address),
  })
  installPageStack(stack, routes)
  followAppLifecycle({ paused: heldStates.save })
  let seen: string | undefined
  stack.subscribe(() => {
    const { id, address } = stack.top
    if (id === seen) return
    seen = id
    PostHogAnalyticsEventRepository.logScreen(matchAddress(routes, address).at(-1)?.route.path ?? '')
  })
  /** Forgets the links that wait for a page, since the next one to sign in may be somebody else. Gives that of a box. */
  const takeOfferedBox = () =>
    [remembered.take('destination'), remembered.take('offeredBox')].find(link => link && isSharedLeitnerLink(link))
  const rememberPage = ({ id: userId }: User, offeredBox: string | undefined) => {
    const { id, address, extra } = stack.top
    if (!userId || currentRootSegment() === 'signIn' || endsEachSession(id)) return
    remembered.add({ interrupted: { userId, address, extra, held: heldStates.allOf(id), offeredBox } })
  }
  user.onEnded = interrupted => {
    const offeredBox = takeOfferedBox()
    remembered.take('newNumber')
    // The session of a deleted account may have been refused before: then nobody is to go on with it.
    const isGone = remembered.take('interrupted') !== undefined
    if (interrupted) rememberPage(interrupted, offeredBox)
    forgetUserRecords()
    heldStates.clear(interrupted?.id)
    // Another tab may have signed out while somebody types a number here. A sign-in above other pages is none of these:
    // a link was pressed in this very moment.
    if (isGone || !stack.entry.pages[0]?.address.startsWith('/signIn')) stack.restart('/signIn')
  }
  user.onReplaced = before => {
    if (before) rememberPage(before, takeOfferedBox())
    forgetUserRecords()
    void openFirstPage(user.user)
  }
  user.onCompleted = () => {
    if (currentRootSegment() !== 'additionalInformation') return
    void openFirstPage(user.user)
  }
  connection.onForceUpdate = isForced => {
    if (isForced) stack.restart('/forceUpdate')
    else if (stack.top.address === '/forceUpdate') stack.restart('/home')
  }
  return stack
}
