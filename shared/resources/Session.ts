/** What the HTTP client knows of the signed-in user. */
export interface Session {
  readonly token: string | undefined
  /** Forgets the user on this device and leads to the sign-in page. */
  end(): Promise<void> | void
}
