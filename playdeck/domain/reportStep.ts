/*
 * Turns steps out of playback trouble into reports. Skips and switches of quality go to
 * `SentryUtils`, while decoder errors and what follows on them go to the decoder reports with a
 * shared context. The player is read at the moment of the call, so whether a report is sent before
 * or after the step decides which position and quality it tells.
 */
import { keptFiles } from 'shared/platform/keptFiles.ts'
import { reportPlaybackCodecError, reportPlaybackDiagnostic } from 'shared/utils/decoderReports.ts'
import { SentryUtils } from 'shared/utils/SentryUtils.ts'
import type { PlaybackTrouble, Step } from './nextStep.ts'
import type { PlaydeckController } from './PlaydeckController.ts'
import { qualityCapHeight } from './qualities.ts'

/** Tells those who look after the app of a step out of trouble, and how many errors have led to it. */
export function reportStep(
  step: Step['do'],
  trouble: PlaybackTrouble,
  player: PlaydeckController,
  errorCount: number,
): void {
  const media = { mediaName: player.title, mediaUrl: player.activeSource?.video ?? '', error: trouble.text }
  // Only a skip and a switch of quality are reported here; for any other step both conditions fail
  // and nothing is sent.
  if (step === 'skip') {
    SentryUtils.reportException(new Error('TS File Skip'), {
      ...media,
      skipFrom: String(Math.trunc(player.position)),
      network_available: 'true',
      error_type: 'segment_skip',
      reason: 'stuck_segment',
    })
  }
  if (step === 'switchQuality') {
    SentryUtils.reportException(new Error('TS File Quality Switch'), {
      ...media,
      errorCount: String(errorCount),
      network_available: 'true',
      error_type: 'quality_switch',
      trigger: 'ts_file_errors',
      reason: 'Too many consecutive TS file errors',
    })
  }
}

/**
 * Its action is the one value for which `had_prior_codec_error` becomes 'false': the error itself
 * is told here, not what came after it.
 */
export const reportDecoderError = (error: string, player: PlaydeckController): Promise<void> =>
  reportPlaybackCodecError(error, decoderContext(player, 'same_quality_reload'))

/** What follows on a decoder error, and how those who look after the app know it. */
const phases = {
  tryBetterQuality: 'quality_fallback_attempt',
  onDecoderDeviceSupportNotice: 'device_support_sheet_triggered',
  initialize_succeeded_after_codec_error: 'playback_recovered_after_codec_error',
}

/**
 * Accepts only the keys of `phases`, so there is a phase for each action.
 */
export const reportDecoderStep = (
  action: keyof typeof phases,
  error: string,
  player: PlaydeckController,
): Promise<void> => reportPlaybackDiagnostic(error, decoderContext(player, action), phases[action])

/**
 * Takes the first key for the lowest quality, so this holds only while the keys are sorted lowest
 * first. Without any keys there is nothing to go down to, which counts as lowest, too.
 */
const isAtLowestQuality = ({ qualityKeys, activeSourceName }: PlaydeckController): boolean =>
  !qualityKeys.length || qualityKeys[0] === activeSourceName

/**
 * Every value has to be text. Without an active source the address is empty and the loopback
 * 'false'; a position of 12.3456 seconds becomes '12345'.
 */
function decoderContext(player: PlaydeckController, action: string): Readonly<Record<string, string>> {
  const { activeSourceName, qualityKeys, title, activeSource, position } = player
  return {
    source_name: activeSourceName,
    active_source_name: activeSourceName,
    selected_quality: activeSourceName,
    quality_keys: qualityKeys.join(),
    media_title: title,
    media_url: activeSource?.video ?? '',
    android_quality_cap: String(qualityCapHeight()),
    is_offline_loopback: String(activeSource?.video.startsWith(keptFiles.root) ?? false),
    position_ms: String(Math.trunc(position * 1000)),
    had_prior_codec_error: String(action !== 'same_quality_reload'),
    is_at_lowest_quality: String(isAtLowestQuality(player)),
    action,
  }
}
