interface CodeCredential extends Credential {
  readonly code: string
}

/** The code of a message that was sent to this site, where the browser offers to read it. Ends with the signal. */
export async function receiveOneTimeCode(signal: AbortSignal): Promise<string | undefined> {
  if (!('OTPCredential' in globalThis)) return undefined
  try {
    const request = { otp: { transport: ['sms'] }, signal } as CredentialRequestOptions
    return ((await navigator.credentials.get(request)) as CodeCredential | null)?.code
  } catch {
    // The user would rather type, or the page has been left.
    return undefined
  }
}
