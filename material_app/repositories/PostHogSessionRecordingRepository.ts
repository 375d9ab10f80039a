import { productAnalytics } from './productAnalytics.ts'

/** Ties events and recordings to the signed-in user. */
export const PostHogSessionRecordingRepository = {
  identify(userId: string): void {
    if (userId) productAnalytics.use(service => service.identify(userId))
  },

  identifyLogin(userId: string, loginMethod: string): void {
    if (userId) productAnalytics.use(service => service.identify(userId, { login_method: loginMethod }))
  },

  /** After a sign-out: what the next person does on this device is not the last one's. */
  forget: (): void => productAnalytics.use(service => service.reset()),
}
