/*
 * Builds the data that the verify page needs and reads it back from a location. `verifyExtra`
 * turns seconds into a `SentCode`; `verifyArgumentFromExtra` takes nothing for granted and checks
 * each part again.
 */
import type { AuthType } from 'material_app/blocs/account/AuthBloc.ts'
import { codeGoodFor, type SentCode, sentCodeIn } from 'material_app/models/SentCode.ts'
import type { Location } from 'material_app/router/PageRoute.ts'
import { BadAddress, extraObject } from 'material_app/router/routes/readers.ts'

export interface VerifyPageArgument extends SentCode {
  readonly type: AuthType
  /** As the user typed it. */
  readonly phoneNumber: string
}

/**
 * Types do not exist at run time, so this list does the checking. An `AuthType` missing here is
 * rejected.
 */
const types: readonly AuthType[] = ['mobile', 'email', 'userPass', 'recovery']

export const verifyExtra = (type: AuthType, phoneNumber: string, expireTime: number): VerifyPageArgument => ({
  type,
  phoneNumber,
  ...codeGoodFor(expireTime),
})

/**
 * A location without extra is read as an empty object and fails the same check, with `BadAddress`.
 */
export function verifyArgumentFromExtra(location: Location): VerifyPageArgument {
  const extra = extraObject(location) ?? {}
  const { type, phoneNumber } = extra
  const code = sentCodeIn(extra)
  const known = types.find(each => each === type)
  if (!known || typeof phoneNumber !== 'string' || !code) throw new BadAddress('no code was sent')
  return { type: known, phoneNumber, ...code }
}
