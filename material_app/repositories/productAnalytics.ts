/*
 * Fetches the analytics client on start and hands it actions through one shared LateLibrary; while
 * isOn is false, both start and use do nothing.
 */
import { currentEnvironment } from 'shared/utils/Environment.ts'
import { LateLibrary } from 'shared/utils/LateLibrary.ts'
import type { openPosthog } from 'shared/utils/posthogClient.ts'

type PostHog = ReturnType<typeof openPosthog>

/** The service behind events and session recordings. */
const service = new LateLibrary<PostHog>('Product analytics')

export const productAnalytics = {
  isOn(): boolean {
    const { analyticsEnabled, posthogKey } = currentEnvironment()
    return analyticsEnabled && posthogKey !== ''
  },

  // The import stands behind the check, so a switched-off app does not request the client's module
  // here.
  async start(): Promise<void> {
    if (productAnalytics.isOn())
      await service.load(import('shared/utils/posthogClient.ts').then(({ openPosthog }) => openPosthog()))
  },

  use(action: (service: PostHog) => void): void {
    if (productAnalytics.isOn()) service.use(action)
  },
}
