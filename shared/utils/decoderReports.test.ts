/*
 * Each row checks the family found for an error text, then the hypothesis which that family leads
 * to.
 */
import { expect, it } from 'vitest'
import { decoderFamilyOf, hypothesisOf } from './decoderReports.ts'

// The first row also fits the video renderer pattern, so it pins the order of the families.
it.each([
  ['OMX.MTK.VIDEO.DECODER.AVC MediaCodecVideoRenderer', 'mtk_decoder', /^Common weak-SoC/],
  ['MediaCodecAudioRenderer error', 'mediacodec_audio_renderer', /^Audio MediaCodec renderer/],
  ['g1.m', 'g1_decoder', /^See error_class/],
  ['PIPELINE_ERROR_DECODE', 'unknown_codec_like', /^See error_class/],
])('reads %s', (errorDetail, family, hypothesis) => {
  expect(decoderFamilyOf(errorDetail)).toBe(family)
  expect(hypothesisOf('playback_codec_error', family)).toMatch(hypothesis)
})
