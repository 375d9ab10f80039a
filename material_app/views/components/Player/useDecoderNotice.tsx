/*
 * Connects a player's controller to the notice that a title can't be decoded on this device. When
 * the controller calls back with an error, one context is built from the player's place and media.
 * It goes to the event log and to a report, while the dialog gets just the link to the same title
 * in the web app.
 */
import type { VideoPlayerHelpers } from 'material_app/blocs/player/VideoPlayerHelpers.ts'
import { useEffect } from 'react'
import { decoderFamilyOf, decoderPatch, reportDecoderSupportSheet } from 'shared/utils/decoderReports.ts'
import { currentEnvironment } from 'shared/utils/Environment.ts'
import { showAdaptiveDialog } from '../Sheets/showAdaptiveDialog.ts'
import { VideoDecoderSupportAlertSheet } from '../Sheets/VideoDecoderSupportAlertSheet.tsx'

/** Tells the viewer that this device can't show the title in any quality. */
export function useDecoderNotice(player: VideoPlayerHelpers): void {
  useEffect(() => {
    const { controller, events } = player
    controller.callbacks.onDeviceSupportNotice = error => {
      // Read when the error comes, not when the effect runs, so the address is the one the player
      // holds at that moment.
      const { address } = player.place
      const videoLink = `${location.protocol}//${currentEnvironment().webAppHost}${address}`
      const context = {
        web_fallback_url: videoLink,
        media_type: events.media.media_type,
        media_id: events.media.media_id,
        router_path: address,
        controller_error_string: error,
        decoder_fallback_patch: decoderPatch,
      }
      events.log('MediaCodecIssueEncountered', {
        ...context,
        issue_type: 'MediaCodec',
        decoder_init_error: error,
        error_class: decoderFamilyOf(error),
      })
      // Neither call is awaited, so the dialog opens without waiting for the report to finish.
      void reportDecoderSupportSheet(error, context)
      void showAdaptiveDialog(() => <VideoDecoderSupportAlertSheet videoLink={videoLink} />)
    }
  }, [player])
}
