/** Tells what is wrong with a text, or nothing. */
export type Validator = (text: string) => string | undefined

/** The first complaint decides. */
export function runValidators(validators: readonly Validator[], text: string): string | undefined {
  for (const validate of validators) {
    const message = validate(text)
    if (message) return message
  }
  return undefined
}
