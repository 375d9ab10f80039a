import { reportPlaybackCodecError, reportPlaybackDiagnostic } from 'shared/utils/decoderReports.ts'
import { SentryUtils } from 'shared/utils/SentryUtils.ts'
import type { Step, Trouble } from './nextStep.ts'
import type { PlaydeckController } from './PlaydeckController.ts'
import { qualityCapHeight } from './qualities.ts'

/** Tells those who look after the app of a step out of trouble, and how many errors have led to it. */
export function reportStep(step: Step['do'], trouble: Trouble, player: PlaydeckController, errorCount: number): void {
  if (trouble.kind === 'decoding') {
    reportDecoderStep(step, trouble.text, player, errorCount > 1)
    return
  }
  const media = { mediaName: player.title, mediaUrl: player.activeSource?.video ?? '', error: trouble.text }
  if (step === 'skip') {
    SentryUtils.reportException(new Error('TS File Skip'), {
      ...media,
      skipFrom: String(Math.trunc(player.position)),
      error_type: 'segment_skip',
      reason: 'stuck_segment',
    })
  }
  if (step === 'switchQuality') {
    SentryUtils.reportException(new Error('TS File Quality Switch'), {
      ...media,
      errorCount: String(errorCount),
      error_type: 'quality_switch',
      trigger: 'ts_file_errors',
      reason: 'Too many consecutive TS file errors',
    })
  }
}

function reportDecoderStep(step: Step['do'], error: string, player: PlaydeckController, isRepeated: boolean): void {
  const during = (action: string) => decoderContext(player, action, isRepeated)
  if (step === 'retry') void reportPlaybackCodecError(error, during('same_quality_reload'))
  if (step === 'switchQuality') {
    void reportPlaybackDiagnostic(error, during('tryBetterQuality'), 'quality_fallback_attempt')
  }
  if (step === 'giveUp') {
    void reportPlaybackDiagnostic(error, during('onDecoderDeviceSupportNotice'), 'device_support_sheet_triggered')
  }
}

/** The device can decode the media after all. */
export function reportDecoderRecovery(error: string, player: PlaydeckController): void {
  const context = decoderContext(player, 'initialize_succeeded_after_codec_error', true)
  void reportPlaybackDiagnostic(error, context, 'playback_recovered_after_codec_error')
}

function decoderContext(
  player: PlaydeckController,
  action: string,
  hadError: boolean,
): Readonly<Record<string, string>> {
  const { activeSourceName, qualityKeys, title, activeSource, position } = player
  return {
    selected_quality: activeSourceName,
    quality_keys: qualityKeys.join(),
    media_title: title,
    media_url: activeSource?.video ?? '',
    android_quality_cap: String(qualityCapHeight()),
    position_ms: String(Math.trunc(position * 1000)),
    had_prior_codec_error: String(hadError),
    is_at_lowest_quality: String(!qualityKeys.length || qualityKeys[0] === activeSourceName),
    action,
  }
}
