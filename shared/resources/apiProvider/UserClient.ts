import { socialEmailToken } from '../../models/AuthToken.ts'
import { nothing } from '../../models/ResponseEntity.ts'
import { ShareModel } from '../../models/Share.ts'
import { type BankInfo, User } from '../../models/User.ts'
import { path } from '../address.ts'
import { area } from '../area.ts'
import { bearer } from '../interceptors/headers.ts'

export const UserClient = area('v1/user/', ({ get, post, put }) => ({
  getProfile: () => get('profile', User),
  /** Changes what is set in `user` and leaves the rest. */
  updateProfile: (user: User) => put('profile', User, User.toJson(user), { endsSession: false }),
  /** Takes over the e-mail address of an account of Google. */
  setEmail: (accessToken: string) => post('email', User, socialEmailToken(accessToken)),
  /** Fails when somebody has the name already. */
  checkUsername: (username: string) => get('check-username', nothing, { query: { username } }),
  getReferralLink: () => get('referrals/referral-link', ShareModel),
  /** Tells where pushes for this user go. */
  sendDeviceToken: (token: string) =>
    post('device-token', nothing, { device_token: token }, { repeatable: true, waits: false, endsSession: false }),
  /** Somebody followed a notification. */
  sendNotificationEvent: (eventId: string, body: { readonly action: 'click' }) =>
    post(path`notification-events/${eventId}`, nothing, body, { waits: false }),
  /** Empty texts take the bank card away. */
  updateBankInfo: ({ iban, name }: BankInfo) => post('profile/bank-info', User, { iban, name }),
  /** Sent when this device has forgotten the token already, in the background. */
  logout: (token: string) =>
    post('logout', nothing, undefined, { headers: { Authorization: bearer(token) }, repeatable: true, waits: false }),
}))
