import { asList, flag, list, text } from './fields.ts'
import { anyText, inText } from './looseFields.ts'
import { Photo } from './Photo.ts'
import { type RecordOf, record } from './record.ts'

/** The bank account to which rewards are paid. */
export const BankInfo = record('BankInfo', { iban: text, name: text })
export type BankInfo = RecordOf<typeof BankInfo>

// Two values are sent in another shape than the one in which they come. Both are read, since texts that the device
// keeps hold an account as it is sent.

/** Comes as an object, is sent as a JSON text. An account without number and name is none. */
const bankInfo = inText(BankInfo).readBy(found => {
  const type = typeof found === 'string' ? inText(BankInfo) : BankInfo
  const own = type.codec.read(found)
  return own?.iban || own?.name ? own : undefined
})

/** Comes as a list of photos, is sent as one. */
const avatar = Photo.readBy(found => (asList(found) ? list(Photo).codec.read(found)?.[0] : Photo.codec.read(found)))

/** The account. Written, it is a request body that holds only what is set. */
export const User = record(
  'User',
  {
    username: text,
    id: anyText,
    email: text,
    mobile: text,
    /** The dialling code of the number, such as "+98". */
    region: text,
    password: text,
    email_verified_at: text,
    fullname: text,
    gender: text,
    birthdate: text,
    level: text,
    goal: list(text),
    is_complete: flag,
    is_set_password: flag,
    avatar,
    bank_info: bankInfo,
    language: text,
  },
  {
    leavesOut: 'absent',
    write: ({ birthdate }, json) => {
      if (!birthdate) delete json.birthdate
      return json
    },
  },
)
export type User = RecordOf<typeof User>

/** What the user changes about the account. Null takes a value away. */
export type UserChanges = Parameters<typeof User.copyWith>[1]

/** Who a report comes from: never the whole account. */
export const toIdentityMap = ({ id, username, email, mobile }: Partial<User> = {}) =>
  Object.fromEntries(Object.entries({ id, username, email, mobile }).filter(([, value]) => value !== undefined))
