/** What the local backend answers, in the envelope of every answer. */
export const accepted = (data: unknown = null, message: string | null = null) => ({ status: true, message, data })

/** Ends a request with an error status. `errors` names what is wrong by field. */
export class Refusal extends Error {
  readonly httpStatus: 400 | 401 | 404 | 422 | 500
  readonly errors: Readonly<Record<string, readonly string[]>> | undefined

  constructor(httpStatus: Refusal['httpStatus'], message: string, errors?: Refusal['errors']) {
    super(message)
    this.httpStatus = httpStatus
    this.errors = errors
  }

  get envelope() {
    return { status: false, message: this.message, errors: this.errors, data: null }
  }
}
