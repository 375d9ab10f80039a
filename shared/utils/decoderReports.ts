/*
 * Turns the text of a playback decoder error into a report. The text is sorted into a family by
 * pattern, the family and the phase pick a hypothesis, and these are sent with the device
 * diagnostics and the build tags. The three report functions share this gathering, and one wrapper
 * that logs a failure instead of passing it on to the player.
 */
import { readDeviceDiagnostics } from '../platform/deviceInfo.ts'
import { logger } from './logger.ts'
import { buildTags, type ReportTags, sendReport } from './SentryUtils.ts'

// The wording of these reports is what their readers look for, also where it names things that no browser has.
export const decoderPatch = 'exoplayer_decoder_fallback_v1'

class PlaybackMediaCodecException extends Error {
  override name = 'PlaybackMediaCodecException'

  constructor(errorDetail: string, errorClass: string) {
    super(`[TAVIK_PLAYBACK_MEDIA_CODEC | class=${errorClass} | issue.category=media_codec_playback] ${errorDetail}`)
  }
}

/**
 * The first match wins, so the order matters: chip names stand before renderer names, and the bare
 * mediacodec comes last. "OMX.MTK.VIDEO.DECODER.AVC MediaCodecVideoRenderer" fits three rows and
 * becomes mtk_decoder. Patterns must be in lower case, as the text is lowered before the test.
 */
const families: readonly (readonly [RegExp, string])[] = [
  [/exynos/, 'exynos_decoder'],
  [/mtk/, 'mtk_decoder'],
  [/c2\.qti|qcom|qualcomm/, 'qualcomm_decoder'],
  [/decoderinitializationexception|decoder init failed/, 'decoder_init_failed'],
  [/mediacodecvideorenderer/, 'mediacodec_video_renderer'],
  [/mediacodecaudiorenderer/, 'mediacodec_audio_renderer'],
  [/block model is only valid/, 'block_model_async'],
  [/illegalstateexception/, 'illegal_state'],
  [/g1\.m/, 'g1_decoder'],
  [/mediacodec/, 'mediacodec_generic'],
]

/** Whose decoder an error text speaks of, as far as the browser passes it on. */
export const decoderFamilyOf = (errorDetail: string): string =>
  families.find(([pattern]) => pattern.test(errorDetail.toLowerCase()))?.[1] ?? 'unknown_codec_like'

/** A first guess for whoever reads the report. */
export function hypothesisOf(phase: string, errorClass: string): string {
  if (phase === 'playback_recovered_after_codec_error')
    return 'Recovered after quality/source fallback; HW may still be fragile.'
  // These phases are asked about before any family: an exynos_decoder gets this text here, not the
  // one for weak chips below.
  if (phase === 'device_support_sheet_triggered' || phase === 'playback_still_failing_after_patch')
    return `Failed even with ExoPlayer decoder fallback + quality ladder; likely no usable SW decoder, unsupported profile/level, or DRM/path issue — check OEM (${errorClass}), isLowRam, and rendition.`
  if (errorClass === 'exynos_decoder' || errorClass === 'mtk_decoder')
    return 'Common weak-SoC HW decoder init failure; fallback should try lower-priority decoder — if this still fires, SW path may be missing.'
  if (errorClass === 'mediacodec_audio_renderer')
    return 'Audio MediaCodec renderer failed during playback. Quality fallback recreates the player; a repeat at the lowest rendition means the device audio decoder is likely unusable.'
  if (errorClass === 'block_model_async') return 'Async MediaCodec queueing issue; patch disables async queueing.'
  return `See error_class/phase/device context; correlate with patch id ${decoderPatch}.`
}

/**
 * Phases that go out as warnings. Any other, a misspelt one included, is sent as info.
 */
const troubled = new Set([
  'init_error_detected',
  'device_support_sheet_triggered',
  'quality_fallback_failed',
  'forced_lowest_fallback',
  'forced_lowest_skipped_no_qualities',
  'playback_still_failing_after_patch',
])

/** One step of the player's way out of a decoder error. */
export const reportPlaybackDiagnostic = (errorDetail: string, extras: ReportTags, phase: string): Promise<void> =>
  quietly(async () => {
    const { errorClass, device, tags, context } = await gather(errorDetail, phase)
    // In the context, extras are spread last: one named error_class or hypothesis would replace
    // the value worked out here, while the tag keeps its own.
    sendReport(`MediaCodec playback diagnostic: ${phase}`, {
      level: troubled.has(phase) ? 'warning' : 'info',
      tags: { ...tags, ...playbackTags(phase, device), 'media_codec.diagnostic_build': 'false' },
      contexts: {
        media_codec_playback: { error_detail: errorDetail, diagnostic_build: false, ...context, ...extras },
        device,
      },
      groupedBy: ['media_codec_playback', phase, errorClass, manufacturer],
    })
  })

/**
 * Unlike a diagnostic, this sends an error object, and its grouping leaves out the phase.
 */
export const reportPlaybackCodecError = (errorDetail: string, extras: ReportTags): Promise<void> => {
  const phase = 'playback_codec_error'
  // Made here, so that its stack leads to the caller.
  const error = new PlaybackMediaCodecException(errorDetail, decoderFamilyOf(errorDetail))
  return quietly(async () => {
    // This works out the family a second time. It depends on the text alone, so it equals the
    // class in the message of the error.
    const { errorClass, device, tags, context } = await gather(errorDetail, phase)
    sendReport(error, {
      level: 'error',
      tags: { ...tags, ...playbackTags(phase, device) },
      contexts: { media_codec_playback: { error_detail: errorDetail, ...context, ...extras }, device },
      groupedBy: ['playback_media_codec_crash', errorClass, manufacturer],
    })
  })
}

/** The app told the user that this device cannot play the video. */
export const reportDecoderSupportSheet = (errorDetail: string, extras: ReportTags): Promise<void> =>
  quietly(async () => {
    // The phase only picks the hypothesis here, the one that begins with "Failed even with"; no
    // tag carries it.
    const { device, tags, context } = await gather(errorDetail, 'device_support_sheet_triggered')
    sendReport('Decoder support sheet shown (native playback limitation)', {
      level: 'warning',
      tags: { ...tags, 'issue.category': 'decoder_support_sheet', 'media_codec.diagnostic_build': 'false' },
      contexts: { decoder_support: { init_error_detail: errorDetail, ...context, ...extras }, device },
    })
  })

/** Browsers do not tell who built the device. */
const manufacturer = 'unknown_oem'

/**
 * Derived from the reader, so that a change in what it returns shows up here when types are
 * checked.
 */
type Device = Awaited<ReturnType<typeof readDeviceDiagnostics>>

/**
 * An empty or missing model adds no tag. For memory, false is an answer too and is sent as
 * "false"; only undefined leaves the tag out.
 */
const playbackTags = (phase: string, { web: { model, isLowRamDevice } }: Device) => ({
  'issue.category': 'media_codec_playback',
  'media_codec.phase': phase,
  ...(model && { 'device.model': model }),
  ...(isLowRamDevice !== undefined && { 'device.is_low_ram': String(isLowRamDevice) }),
})

/**
 * Rejects if the device diagnostics can't be read. Nothing is sent then, since callers wait for
 * this before they send.
 */
async function gather(errorDetail: string, phase: string) {
  const errorClass = decoderFamilyOf(errorDetail)
  // Build tags are spread last, so they would win over a tag of the same name.
  return {
    errorClass,
    device: await readDeviceDiagnostics(),
    tags: { 'media_codec.error_class': errorClass, 'media_codec.patch': decoderPatch, ...buildTags() },
    context: {
      error_class: errorClass,
      decoder_fallback_patch: decoderPatch,
      hypothesis: hypothesisOf(phase, errorClass),
    },
  }
}

async function quietly(report: () => Promise<void>): Promise<void> {
  try {
    // Without this await, a rejection would pass by the catch and reach the caller.
    await report()
  } catch (error) {
    logger.warning('A playback report could not be made:', error)
  }
}
