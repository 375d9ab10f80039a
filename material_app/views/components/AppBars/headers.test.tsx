/*
 * Renders a page with its header in a browser and compares the names of what can be pressed,
 * sorted by their left edges, with an expected row. Each case sets an address, the header's props
 * and a window width, since these together decide what shows. The blocs and the environment are
 * prepared once, before any case runs.
 */
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { applyEnvironment, environmentOf } from 'shared/utils/Environment.ts'
import { expect, it } from 'vitest'
import { page as browserPage } from 'vitest/browser'
import { SliverPage } from '../Pages/SliverPage.tsx'
import type { HeaderProps } from './headerProps.ts'

class Notifications extends Bloc {
  /**
   * Comes back in the expected names as ۱۲, in Persian digits.
   */
  newNotificationCount = 12
}
class Account extends Bloc {
  avatarUrl = undefined
  user = undefined
}
installTestBlocs({ user: new Account(), notifications: new Notifications() })

// useHeaderActions leaves the feedback action out unless the environment enables it.
applyEnvironment(environmentOf({ VITE_FEEDBACK: 'true' }, location.origin))

/**
 * Set by each case before it renders: Page is mounted by its address and gets nothing from the
 * test directly.
 */
let props: Partial<HeaderProps>

const Page = () => (
  <SliverPage title="Title" {...props}>
    Content
  </SliverPage>
)

/** The names of what can be pressed, from left to right. */
const actions = () =>
  [...document.querySelectorAll('main :is(a, button):not([aria-hidden])')]
    .sort((a, b) => a.getBoundingClientRect().left - b.getBoundingClientRect().left)
    .map(each => each.ariaLabel)
    .join(', ')

it.each([
  [
    'the root of a tab',
    '/home',
    { isMainPage: true },
    400,
    'user_avatar, notification ۱۲, help_center, feedback, menu',
  ],
  ['… on a wide screen', '/home', { isMainPage: true }, 900, 'notification ۱۲, feedback, menu'],
  ['a page at the address of a root', '/videoRoot', {}, 400, 'back, help_center, feedback, menu'],
  ['a page that lies in a root', '/videoRoot', { isInnerPage: true }, 900, 'back, feedback'],
  ['a page above a root', '/home/settings', {}, 400, 'back, feedback'],
  ['a page without actions', '/home/settings', { actions: [] }, 400, 'back'],
])('%s has its own actions, from left to right in Persian too', async (_, address, given, width, expected) => {
  // The names are read by position, so a row that mirrored with the direction of the page would
  // fail.
  document.documentElement.dir = 'rtl'
  props = given
  // At 400 the root of a tab has user_avatar and at 900 it has not, as UserCorner renders on
  // mobile screens only.
  await browserPage.viewport(width, 800)
  await renderPages({ [address]: Page })
  await expect.poll(actions).toBe(expected)
  document.documentElement.dir = ''
})
