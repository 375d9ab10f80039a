/*
 * Checks when web mail is offered after `openSupportEmail`: it is if the page still has the focus
 * after 2000 ms, and isn't if the focus was lost or another page came up meanwhile. The setup
 * names a web mail host, without which there is no offer; the tests then fake the focus and move
 * the clock by hand.
 */
import { pageStack, pushRoute } from 'material_app/router/navigation.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { applyEnvironment, environmentOf } from 'shared/utils/Environment.ts'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import { AnimatedBanner } from '../Banners/AnimatedBanner.tsx'
import { openSupportEmail } from './openSupportEmail.ts'

beforeEach(async () => {
  await loadTexts('en')
  applyEnvironment(environmentOf({ VITE_WEB_MAIL_HOST: 'letters.example' }, location.origin))
  installTestBlocs({ connection: { subscribe: () => () => undefined } })
  await renderPages({ '/home': AnimatedBanner, '/home/settings': AnimatedBanner })
  // Faked after rendering, which so still runs on real timers.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

const offer = () => page.getByRole('button', { name: 'Write an email' })

// Both lead to the same link: `mailto:` and everything from the "?" on are cut, so the subject
// Hello gives way to Support.
it.each(['help@tavik.example', 'mailto:help@tavik.example?subject=Hello'])(
  'offers web mail where no program opens for %s',
  async address => {
    vi.spyOn(document, 'hasFocus').mockReturnValue(true)
    const open = vi.spyOn(window, 'open').mockReturnValue(null)
    await openSupportEmail(address)
    await vi.advanceTimersByTimeAsync(2000)
    await offer().click()
    const [opened = ''] = open.mock.calls[0] ?? []
    expect(opened).toBe('https://letters.example/mail/?view=cm&fs=1&to=help%40tavik.example&su=Support')
  },
)

it.each([
  ['has taken the focus', false],
  ['was closed again at once', true],
])('leaves those alone whose mail program %s', async (_, isBack) => {
  vi.spyOn(document, 'hasFocus').mockReturnValue(isBack)
  await openSupportEmail('help@tavik.example')
  // The focus is back when the time is up, so this event is the one sign left. It has to follow
  // the call that adds the listener.
  if (isBack) dispatchEvent(new Event('blur'))
  await vi.advanceTimersByTimeAsync(2000)
  await expect.element(offer()).not.toBeInTheDocument()
})

it('leaves the next page alone', async () => {
  vi.spyOn(document, 'hasFocus').mockReturnValue(true)
  await openSupportEmail('help@tavik.example')
  await vi.advanceTimersByTimeAsync(2000)
  await expect.element(offer()).toBeVisible()
  void pushRoute('/home/settings')
  await expect.element(offer()).not.toBeInTheDocument()

  // They may also have gone on before it was made.
  await openSupportEmail('help@tavik.example')
  // Leaves before the 2000 ms are over: the page noted at the call is then no longer on top.
  await pageStack().back()
  await vi.advanceTimersByTimeAsync(2000)
  await expect.element(offer()).not.toBeInTheDocument()
})
