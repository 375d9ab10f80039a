import type { User } from '../models/User.ts'

type ReadUser = () => User | undefined

let read: ReadUser = () => undefined

/** Start-up connects this with the session. */
export const provideCurrentUser = (readUser: ReadUser): void => {
  read = readUser
}

/** Who is signed in, for events and reports. */
export const currentUser: ReadUser = () => read()
