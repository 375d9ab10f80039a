/*
 * Covers two cases of checking a code: one that is read from a message and refused, followed by a
 * second one, and one that is accepted without bringing a session. The first renders the real page
 * with a simulated message reader. The second needs only the bloc, and watches what it reports.
 */
import { AuthBloc } from 'material_app/blocs/account/AuthBloc.ts'
import { productAnalytics } from 'material_app/repositories/productAnalytics.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import VerifyPage from './VerifyPage.tsx'

it('fills in the code of the second message as well', async () => {
  const messages = ['11111', '22222']
  // Makes the browser look like one that can read codes from messages.
  vi.stubGlobal('OTPCredential', {})
  // Gives out one code per call. Once both are used, the promise never settles, like a browser
  // that goes on waiting, so no third code can turn up.
  vi.spyOn(navigator.credentials, 'get').mockImplementation(async () => {
    const code = messages.shift()
    return code ? ({ code } as unknown as Credential) : new Promise(() => undefined)
  })
  // Refuses each code, so the page stays open for the next one.
  const verifyOtpCode = vi.fn(async (..._: string[]) => ({ status: false, message: 'This code is too old' }))
  const resendOtpCode = async () => ({ status: true, data: { expire_time: 120 } })
  Bloc.mainDataManager = { verifyOtpCode, resendOtpCode } as unknown as typeof Bloc.mainDataManager
  await loadTexts('en')
  const args = { type: 'mobile', phoneNumber: '0912 123 4567', deadline: 0, seconds: 0 } as const
  await renderPages({ '/verify': () => <VerifyPage args={args} /> })

  // The code is the second argument of each call; the others do not matter here.
  const tried = () => verifyOtpCode.mock.calls.map(([, code]) => code)
  await vi.waitFor(() => expect(tried()).toEqual(['11111']))
  await page.getByRole('button', { name: 'Send again' }).click()
  await vi.waitFor(() => expect(tried()).toEqual(['11111', '22222']))
})

it('reports a right code that brings no session: otherwise nobody learns that nobody can sign in', async () => {
  const capture = vi.fn()
  vi.spyOn(productAnalytics, 'isOn').mockReturnValue(true)
  // Hands the callback a client that has nothing but `capture`.
  vi.spyOn(productAnalytics, 'use').mockImplementation(use => use({ capture } as never))
  const report = vi.spyOn(Bloc, 'reportException').mockImplementation(() => undefined)
  // A success without `data`, so there is no session to start.
  Bloc.mainDataManager = { verifyOtpCode: async () => ({ status: true, message: 'Welcome' }) } as never
  await renderPages({ '/verify': () => <h1>Verify</h1> })
  await new AuthBloc().verifyOtp('11111', 'mobile', '0912 123 4567')
  const message = 'OtpVerify: the answer holds no session'
  // The same failure must reach both the error report and the analytics, once each.
  expect(report).toHaveBeenCalledExactlyOnceWith(new Error(message))
  expect(capture).toHaveBeenCalledExactlyOnceWith('RequestErrorOtpVerify', expect.objectContaining({ message }))
})
