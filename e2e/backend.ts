import { knownMobile } from 'sandbox/accounts.ts'
import { serveSandbox } from 'sandbox/serve.ts'
import { ApiClientProvider } from 'shared/resources/ApiClientProvider.ts'
import type { CallFailure } from 'shared/resources/CallFailure.ts'
import { createDataManager, type DataManager } from 'shared/resources/DataManager.ts'
import { WaitingCalls } from 'shared/resources/WaitingCalls.ts'
import { environmentOf } from 'shared/utils/Environment.ts'
import type { Language } from 'shared/utils/texts.ts'
import { expect, vi } from 'vitest'

/** The running local backend, and clients of the app to talk to it without the app. */
export interface Backend {
  readonly address: string
  /** The one-time code that was sent last to this number or address. */
  codeFor(receiver: string): string
  guest(): DataManager
  /** Without a number: the account that has some history. */
  signIn(mobile?: string, referralCode?: string, language?: Language): Promise<DataManager>
  /** A client of somebody who comes for the first time. */
  newcomer(language?: Language): Promise<DataManager>
  close(): Promise<void>
}

export async function startBackend(): Promise<Backend> {
  const codes = new Map<string, string>()
  const served = await serveSandbox({ port: 0, onCode: (receiver, code) => codes.set(receiver, code) })
  const codeFor = (receiver: string) => codes.get(receiver) ?? expect.fail(`no code for ${receiver}`)
  const environment = environmentOf({}, served.address)
  let newcomers = 0

  const client = (token?: string, language: Language = 'en') =>
    createDataManager(
      new ApiClientProvider({
        environment: () => environment,
        session: { token, end: () => undefined },
        language: () => language,
        waitingCalls: new WaitingCalls(),
        reportException: () => undefined,
      }),
    )

  const signIn = async (mobile = knownMobile, referralCode?: string, language?: Language) => {
    await client().signInWithMobile(mobile)
    const { data } = await client().verifyOtpCode(mobile, codeFor(mobile), 'mobile', referralCode)
    return client(data?.token, language)
  }

  return {
    ...served,
    codeFor,
    guest: () => client(),
    signIn,
    newcomer: language => signIn(String(9_350_000_000 + ++newcomers), undefined, language),
  }
}

export const failureOf = (call: Promise<unknown>): Promise<CallFailure> =>
  call.then(
    () => expect.fail('the call should have failed'),
    (failure: CallFailure) => failure,
  )

/** Waits until this throws no more: on a busy machine that may take a while. */
export const until = <T>(holds: () => T) => vi.waitFor(holds, 60_000)

export const firstPage = { page: 1, per_page: 20 }

export function formOf(fields: Readonly<Record<string, string | File>>): FormData {
  const form = new FormData()
  for (const [name, value] of Object.entries(fields)) form.append(name, value)
  return form
}

/** For what an earlier answer must have brought. */
export function given<T>(value: T | undefined | null): T {
  if (value === undefined || value === null) throw new Error('The answer before lacks what this call needs')
  return value
}
