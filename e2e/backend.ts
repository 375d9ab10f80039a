import { knownMobile } from 'sandbox/accounts.ts'
import { serveSandbox } from 'sandbox/serve.ts'
import { ApiClientProvider } from 'shared/resources/ApiClientProvider.ts'
import type { CallFailure } from 'shared/resources/CallFailure.ts'
import { createDataManager, type DataManager } from 'shared/resources/DataManager.ts'
import { WaitingCalls } from 'shared/resources/WaitingCalls.ts'
import { environmentOf } from 'shared/utils/Environment.ts'
import { expect } from 'vitest'

/** The running local backend, and clients of the app to talk to it without the app. */
export interface Backend {
  readonly address: string
  /** The one-time code that was sent last to this number or address. */
  codeFor(receiver: string): string
  guest(token?: string, language?: string): DataManager
  /** Without a number: the account that has some history. */
  signIn(mobile?: string, referralCode?: string): Promise<DataManager>
  /** A client of somebody who comes for the first time. */
  newcomer(): Promise<DataManager>
  close(): Promise<void>
}

export async function startBackend(): Promise<Backend> {
  const codes = new Map<string, string>()
  const served = await serveSandbox({ port: 0, onCode: (receiver, code) => codes.set(receiver, code) })
  const codeFor = (receiver: string) => codes.get(receiver) ?? expect.fail(`no code for ${receiver}`)
  const environment = environmentOf({}, served.address)
  let newcomers = 0

  const guest: Backend['guest'] = (token, language = 'en') =>
    createDataManager(
      new ApiClientProvider({
        environment: () => environment,
        session: { token, end: () => undefined },
        language: () => language,
        waitingCalls: new WaitingCalls(),
        reportException: () => undefined,
      }),
    )

  const signIn: Backend['signIn'] = async (mobile = knownMobile, referralCode) => {
    await guest().signInWithMobile(mobile)
    const { data } = await guest().verifyOtpCode(mobile, codeFor(mobile), 'mobile', referralCode)
    return guest(data?.token)
  }

  const newcomer = () => signIn(String(9_350_000_000 + ++newcomers))
  return { ...served, codeFor, guest, signIn, newcomer }
}

export const failureOf = (call: Promise<unknown>): Promise<CallFailure> =>
  call.then(
    () => expect.fail('the call should have failed'),
    (failure: CallFailure) => failure,
  )
