import { AuthToken, CodeResponse, DeleteAccountToken, ResetToken } from '../../models/AuthToken.ts'
import { nothing } from '../../models/ResponseEntity.ts'
import { area } from '../area.ts'
import { bearer } from '../interceptors/headers.ts'

/** The only numbers that can sign in. */
export const region = '+98'

/** Here "try again" does no harm: at worst a second code comes. */
const waits = { waits: true }

/** Sign-in by a one-time code or an account of Google, and the end of an account. */
export const AuthClient = area('v1/auth/', ({ post, delete: remove }) => ({
  /** Here and below, a number is sent as `normalizeMobileNumber` gives it. */
  signInWithMobile: (mobile: string) => post('sign-in/mobile', CodeResponse, { mobile, region }, waits),
  verifyOtpCode: (username: string, code: string, type: string, referral_code?: string) =>
    post('otp-code/verify', AuthToken, { username, code, type, region, referral_code }, waits),
  resendOtpCode: (username: string, type: string) =>
    post('otp-code/resend', CodeResponse, { username, type, region }, waits),
  signInWithGoogle: (google_auth_token: string, referral_code?: string) =>
    post('sign-in/google', AuthToken, { google_auth_token, referral_code }, waits),
  verifyRecoveryEmail: (email: string, code: string) => post('recovery/email/verify', ResetToken, { email, code }),
  /** Sends a code to the number or e-mail address of the account. */
  requestAccountDeletion: (username: string) => post('delete-account/request', nothing, { username }),
  verifyAccountDeletion: (username: string, code: string) =>
    post('delete-account/verify', DeleteAccountToken, { username, code }),
  /** Takes the token that the right code gave, never that of the session. */
  deleteAccount: (deletionToken: string) =>
    remove('delete-account/delete', nothing, {
      headers: { Authorization: bearer(deletionToken) },
      goneStatuses: [401, 404],
    }),
}))
