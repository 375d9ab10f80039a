/** Browsers keep them to pages that came encrypted; in a network at home the app often doesn't. */
export function offerRandomIds(): void {
  crypto.randomUUID ??= () => {
    const parts = crypto.getRandomValues(new Uint32Array(5))
    return [...parts].map(part => part.toString(16)).join('-') as ReturnType<Crypto['randomUUID']>
  }
}
