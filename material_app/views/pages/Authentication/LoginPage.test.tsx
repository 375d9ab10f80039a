import { AuthBloc } from 'material_app/blocs/account/AuthBloc.ts'
import { remembered } from 'material_app/router/remembered.ts'
import { tellUser } from 'material_app/start/tellUser.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { FirebaseProvider } from 'material_app/utils/firebase/FirebaseProvider.ts'
import { loadTexts } from 'material_app/utils/texts.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { User } from 'shared/models/User.ts'
import { pushService } from 'shared/platform/pushService.ts'
import { provideCurrentUser } from 'shared/utils/currentUser.ts'
import { applyEnvironment, currentEnvironment } from 'shared/utils/Environment.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import LoginPage from './LoginPage.tsx'

const sara = User.create({ id: '7', is_complete: true })
const signInWithGoogle = vi.fn(async (_token: string) => ({ status: true, data: { token: 'session', user: sara } }))
/**
 * Accepted, yet without data: this is the answer on which the second test rests.
 */
const verifyOtpCode = vi.fn(async () => ({ status: true, data: undefined }))
const sendDeviceToken = vi.fn(async (_token: string) => ({ status: true }))
const session = { signIn: vi.fn(async () => undefined) }

/** Stands for Google's library: the user chooses an account, or the browser lets no window open. */
const answerWith = (answer: 'account' | 'no window') =>
  vi.stubGlobal('google', {
    accounts: {
      oauth2: {
        // Keeps the configuration it is given and calls one of its two callbacks as soon as a
        // token is requested, so no real window is involved.
        initTokenClient: (client: Record<string, (answer: object) => void>) => ({
          requestAccessToken: () =>
            answer === 'account'
              ? client.callback?.({ access_token: 'from Google' })
              : client.error_callback?.({ type: 'popup_failed_to_open' }),
        }),
      },
    },
  })

// The mocks are created once for the module, while the wiring is renewed before each test.
beforeEach(async () => {
  applyEnvironment({ ...currentEnvironment(), googleServerClientId: 'client' })
  Bloc.mainDataManager = { signInWithGoogle, verifyOtpCode, sendDeviceToken } as unknown as typeof Bloc.mainDataManager
  // The app's own function and not a mock, because the tests look for the dialog and press its
  // button.
  Bloc.tellUser = tellUser
  installTestBlocs({
    user: session,
    settings: { sendPendingLanguage: vi.fn() },
    connection: { fetchBoot: vi.fn() },
  })
  await loadTexts('en')
})

it('signs in with Google, lets pushes come, and says so when no window opens', async () => {
  // Set before the page is rendered: a successful sign-in has to lead to this address and not to a
  // default one.
  remembered.add({ destination: '/home/movies/5' })
  vi.spyOn(pushService, 'isAllowed').mockReturnValue(true)
  vi.spyOn(pushService, 'fetchToken').mockResolvedValue('to this device')
  vi.spyOn(FirebaseProvider, 'serviceWorker').mockResolvedValue({} as ServiceWorkerRegistration)
  provideCurrentUser(() => sara)
  const { stack } = await renderPages({
    '/signIn': LoginPage,
    '/home/movies/5': () => 'Film',
  })
  // The failure comes first. It must end in a dialog, keep the number that was typed and leave the
  // session alone.
  answerWith('no window')
  await page.getByRole('textbox', { name: 'Mobile number' }).fill('0912')
  await page.getByRole('button', { name: 'Google' }).click()
  await page.getByRole('dialog').getByRole('button').click()
  await expect.element(page.getByRole('textbox', { name: 'Mobile number' })).toHaveValue('0912')
  expect(session.signIn).not.toHaveBeenCalled()

  // Only the stub changes, and the page stays as it is, so this also shows that a failed attempt
  // does not block the next one.
  answerWith('account')
  await page.getByRole('button', { name: 'Google' }).click()
  await expect.poll(() => stack.top.address).toBe('/home/movies/5')
  expect(signInWithGoogle).toHaveBeenCalledWith('from Google', undefined)
  expect(session.signIn).toHaveBeenCalledWith('session', sara, true)
  // Waited for, because the token may be sent after the page has already changed.
  await vi.waitFor(() => expect(sendDeviceToken).toHaveBeenCalledWith('to this device'))
  expect(remembered.read().destination).toBeUndefined()
})

it('says so when a code is accepted but nobody is signed in', async () => {
  const { stack } = await renderPages({ '/verify': () => 'Code' })
  // The mock is shared with the first test, whose sign-in would otherwise count here.
  session.signIn.mockClear()
  await new AuthBloc().verifyOtp('12345', 'mobile', '09121234567')
  await page.getByRole('dialog').getByRole('button').click()
  expect(session.signIn).not.toHaveBeenCalled()
  expect(stack.top.address).toBe('/verify')
})
