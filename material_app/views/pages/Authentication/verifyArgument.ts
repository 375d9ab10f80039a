import type { AuthType } from 'material_app/blocs/account/AuthBloc.ts'
import type { Location } from 'material_app/router/PageRoute.ts'
import { BadAddress, extraObject } from 'material_app/router/routes/readers.ts'

export interface VerifyPageArgument {
  readonly type: AuthType
  /** As the user typed it. */
  readonly phoneNumber: string
  /** The time, in milliseconds, until which the code is good. */
  readonly deadline: number
}

const types: readonly AuthType[] = ['mobile', 'email', 'userPass', 'recovery']

export const deadlineIn = (seconds: number): number => Date.now() + seconds * 1000

export const verifyExtra = (type: AuthType, phoneNumber: string, expireTime: number): VerifyPageArgument => ({
  type,
  phoneNumber,
  deadline: deadlineIn(expireTime),
})

export function verifyArgumentFromExtra(location: Location): VerifyPageArgument {
  const { type, phoneNumber, deadline } = extraObject(location) ?? {}
  const known = types.find(each => each === type)
  if (!known || typeof phoneNumber !== 'string' || typeof deadline !== 'number')
    throw new BadAddress('no code was sent')
  return { type: known, phoneNumber, deadline }
}
