/*
 * Changes the mobile number, the username and the notification settings. A new number takes two
 * steps: `changeMobile` announces it, then `verifyMobile` sends it again with the code;
 * `resendMobileOtp` asks for another code in between.
 */
import { CodeResponse } from '../../models/AuthToken.ts'
import { NotificationSettingModel } from '../../models/NotificationSetting.ts'
import { nothing } from '../../models/ResponseEntity.ts'
import { User } from '../../models/User.ts'
import { normalizeMobileNumber } from '../../utils/mobileNumber.ts'
import { area } from '../area.ts'
import { region } from './AuthClient.ts'

/** The number as sign-in sends it: a code counts only for the number to which it was sent. */
const numberOf = (typed: string) => ({ mobile: normalizeMobileNumber(typed), region })

export const SettingClient = area('v1/user/setting/', ({ get, post, put }) => ({
  changeMobile: (mobile: string) => post('mobile', CodeResponse, numberOf(mobile)),
  // Takes the same typed number as `changeMobile`, since `numberOf` normalizes it in both steps.
  verifyMobile: (mobile: string, code: string) => post('mobile/verify', nothing, { ...numberOf(mobile), code }),
  resendMobileOtp: (mobile: string) => post('mobile/resend-otp', CodeResponse, numberOf(mobile)),
  updateUsername: (body: { readonly username: string }) => put('username', User, body),
  getNotificationSettings: () => get('notification', NotificationSettingModel),
  // Sends the settings object as a whole, not just the switch that changed.
  updateNotificationSettings: (settings: NotificationSettingModel) =>
    put('notification', NotificationSettingModel, NotificationSettingModel.toJson(settings), { outlivesPage: true }),
}))
