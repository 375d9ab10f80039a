/*
 * Tables of the calls about the account and its social side, one function per call, which the
 * endpoint tests run by name. A row takes the signed-in `call` where that account will do, and
 * turns to `backend` where the call needs a guest, a newcomer or a number of its own. Calls that
 * need a code first have one sent, then read it with `codeFor` and hand it in.
 */
import { NotificationSettingModel } from 'shared/models/NotificationSetting.ts'
import { ShareItem } from 'shared/models/Share.ts'
import { User } from 'shared/models/User.ts'
import { buildReportFormData } from 'shared/resources/buildReportFormData.ts'
import { firstPage, formOf, given } from '../backend.ts'
import type { Rows, Walk } from './Rows.ts'

/** A new account whose owner has asked for its deletion. */
async function leaving({ backend }: Walk, mobile: string) {
  // The sign-in comes before the request, so that there is an account behind the number. Request
  // and verification then go through a guest's client, which holds the answer's token for the
  // caller to use.
  await backend.signIn(mobile)
  const guest = backend.guest()
  await guest.requestAccountDeletion(mobile)
  return guest.verifyAccountDeletion(mobile, backend.codeFor(mobile))
}

/**
 * `satisfies` checks the names against the `DataManager` and types the parameters, yet keeps the
 * exact keys of the table.
 */
export const accountRows = {
  getBoot: ({ call }) => call.getBoot(),
  getChatGuide: ({ call }) => call.getChatGuide(),
  signInWithMobile: ({ backend }) => backend.guest().signInWithMobile('9360000001'),
  verifyOtpCode: async ({ backend }) => {
    // The code must be asked for before `codeFor` can read it. The number appears in no other row,
    // so no other row's code can get in between.
    await backend.guest().signInWithMobile('9360000002')
    return backend.guest().verifyOtpCode('9360000002', backend.codeFor('9360000002'), 'mobile')
  },
  resendOtpCode: ({ backend }) => backend.guest().resendOtpCode('9360000003', 'mobile'),
  signInWithGoogle: ({ backend }) => backend.guest().signInWithGoogle('ya29.token'),
  verifyRecoveryEmail: async ({ backend }) => {
    await backend.guest().resendOtpCode('mina@example.com', 'recovery')
    return backend.guest().verifyRecoveryEmail('mina@example.com', backend.codeFor('mina@example.com'))
  },
  verifyAccountDeletion: walk => leaving(walk, '9360000005'),
  getProfile: ({ call }) => call.getProfile(),
  updateProfile: ({ call }) => call.updateProfile(User.create({ language: 'english' })),
  setEmail: async ({ backend }) => (await backend.newcomer()).setEmail('ya29.token'),
  getReferralLink: ({ call }) => call.getReferralLink(),
  updateBankInfo: ({ call }) => call.updateBankInfo({ iban: '0'.repeat(24), name: 'Mina Rahimi' }),
  // `btoa` takes one byte per character, so the escapes become the bytes FF D8 FF E0, with which a
  // JPEG file begins.
  uploadAvatar: async ({ backend }) => (await backend.newcomer()).uploadAvatar(btoa('\xff\xd8\xff\xe0 a picture')),
  deleteAvatar: async ({ backend }) => (await backend.newcomer()).deleteAvatar(),
  changeMobile: ({ call }) => call.changeMobile('09370000001'),
  resendMobileOtp: ({ call }) => call.resendMobileOtp('09370000001'),
  updateUsername: async ({ backend }) => (await backend.newcomer()).updateUsername({ username: 'first.try' }),
  getNotificationSettings: ({ call }) => call.getNotificationSettings(),
  updateNotificationSettings: async ({ call }) => {
    const { data } = await call.getNotificationSettings()
    // The settings are read first and copied with one field changed, so the others go back as they
    // came.
    return call.updateNotificationSettings(NotificationSettingModel.copyWith(given(data), { daily_goal: 'serious' }))
  },
} satisfies Rows

export const socialRows = {
  getNotificationTypes: ({ call }) => call.getNotificationTypes(),
  // Notification 3 is neither the one that is marked as read (1) nor the one that is deleted (2)
  // among the commands below.
  getInAppNotifications: ({ call }) => call.getInAppNotifications(firstPage, { type: '', notification_id: '3' }),
  generateShareLink: ({ call }) => call.generateShareLink(ShareItem.create({ type: 'movie', movie_id: 101 })),
  getStageTracker: ({ call }) => call.getStageTracker(),
  getRewardChests: ({ call }) => call.getRewardChests(firstPage),
  getRewardChestFriends: ({ call }) => call.getRewardChestFriends(1, firstPage),
  getAffiliateFriends: ({ call }) => call.getAffiliateFriends(firstPage, { status: 'cashedOut' }),
  getAffiliateChests: ({ call }) => call.getAffiliateChests(),
  getAffiliateRewardStats: ({ call }) => call.getAffiliateRewardStats(),
} satisfies Rows

/** Their answer is a "yes" and no more. */
export const accountCommands = {
  requestRewardChest: ({ call }) => call.requestRewardChest({ type: 'bronze' }),
  requestAccountDeletion: async ({ backend }) => {
    await backend.signIn('9360000004')
    return backend.guest().requestAccountDeletion('9360000004')
  },
  deleteAccount: async walk => {
    const { data } = await leaving(walk, '9360000006')
    // The token comes from the verification in `leaving`; the guest's client hands it over
    // explicitly. The number differs from that of `verifyAccountDeletion`, so the two rows don't
    // share an account.
    return walk.backend.guest().deleteAccount(given(data?.token))
  },
  checkUsername: ({ call }) => call.checkUsername('night.reader'),
  sendDeviceToken: ({ call }) => call.sendDeviceToken('device'),
  sendNotificationEvent: ({ call }) => call.sendNotificationEvent('42', { action: 'click' }),
  // Signs in anew and logs out with that token, rather than with the session behind `call`.
  logout: ({ backend }) =>
    backend
      .guest()
      .signInWithGoogle('leaving')
      .then(({ data }) => backend.guest().logout(given(data?.token))),
  verifyMobile: async ({ backend }) => {
    const call = await backend.newcomer()
    await call.changeMobile('09370000002')
    // The app's calls take the number with its leading zero, 09370000002, while `codeFor` is asked
    // without it, 9370000002.
    return call.verifyMobile('09370000002', backend.codeFor('9370000002'))
  },
  markNotificationAsRead: ({ call }) => call.markNotificationAsRead('1'),
  deleteInAppNotification: ({ call }) => call.deleteInAppNotification('2'),
  sendFeedback: ({ call }) => call.sendFeedback(buildReportFormData({ type: 'comment', data: { message: 'Lovely' } })),
  sendReport: ({ call }) => call.sendReport(formOf({ type: 'word', id: '201', 'reasons[]': 'Hate Speech' })),
} satisfies Rows
