import { SessionReplayExtensions } from 'posthog-js/dist/extension-bundles.js'
import posthog, { type PostHog } from 'posthog-js/dist/module.slim.js'
import { currentEnvironment } from './Environment.ts'
import { logger } from './logger.ts'
import { maskSent, maskSentText } from './maskSecrets.ts'

/** Sends only the app's own events, and the recording of the session where the project asks for one. */
export function openPosthog(): PostHog {
  const { posthogKey, posthogHost } = currentEnvironment()
  posthog.init(posthogKey, {
    api_host: posthogHost,
    __extensionClasses: SessionReplayExtensions,
    disable_external_dependency_loading: true,
    autocapture: false,
    capture_pageview: false,
    capture_pageleave: false,
    save_referrer: false,
    save_campaign_params: false,
    persistence: 'localStorage',
    mask_personal_data_properties: true,
    custom_personal_data_properties: ['code', 'token'],
    before_send: event => {
      if (!event || event.event === '$snapshot') return event
      const { token } = event.properties
      const masked = maskSent(event)
      // The project's own public key stands among the properties.
      return { ...masked, properties: { ...masked.properties, token } }
    },
    disable_session_recording: true,
    // The project could switch these on from afar, and hold all that goes to the backend and comes from there.
    capture_performance: false,
    enable_recording_console_log: false,
    session_recording: {
      recordHeaders: false,
      recordBody: false,
      maskAllInputs: true,
      // What stands for an input without being one, and the names that users give.
      blockSelector: '[data-private=true]',
      maskTextSelector: '*',
      maskTextFn: (text, element) =>
        element?.closest('title, [data-private=letters]') ? text.replace(/\S/g, '*') : maskSentText(text),
      maskAttributeFn: (name, value) => (name === 'aria-label' ? '' : maskSentText(value)),
      // Asked about the page's own address too.
      maskCapturedNetworkRequestFn: maskSent,
    },
  })
  import('posthog-js/dist/posthog-recorder.js').then(
    () => posthog.startSessionRecording(),
    error => logger.warning('Session recording could not be loaded:', error),
  )
  return posthog
}
