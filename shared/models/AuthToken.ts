import { int, real, text } from './fields.ts'
import { type RecordOf, record } from './record.ts'
import { User } from './User.ts'

/** A one-time code is on its way. */
export const CodeResponse = record(
  'CodeResponse',
  { code: real, expire_time: int, message: text },
  { leavesOut: 'absent' },
)
export type CodeResponse = RecordOf<typeof CodeResponse>

export const AuthToken = record('AuthToken', { token: text.required(), user: User.required() })
export type AuthToken = RecordOf<typeof AuthToken>

export const ResetToken = record('ResetToken', { reset_token: text })
export type ResetToken = RecordOf<typeof ResetToken>

export const DeleteAccountToken = record('DeleteAccountToken', { token: text.required() })
export type DeleteAccountToken = RecordOf<typeof DeleteAccountToken>

/** The request body that links the e-mail address of a Google account. */
export const socialEmailToken = (accessToken: string) => ({ provider: 'google', access_provider_token: accessToken })
