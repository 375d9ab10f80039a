/*
 * Turns what happens in the player into analytics events that belong to one session per title.
 * `begin` names the title, makes the session id and sends the start event, so it has to run before
 * anything else is logged. `restart` closes that session and begins the next, and `end` closes the
 * last one. Some events go through `log`, which adds the session id, and the others hand the id to
 * a method of the analytics repository themselves.
 */
import type { PlaydeckController } from 'playdeck/domain/PlaydeckController.ts'
import type { PlayerCallbacks } from 'playdeck/domain/PlayerCallbacks.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import type { VideoPlayerArgument } from 'shared/models/VideoPlayerArgument.ts'
import { sha256Hex } from 'shared/utils/sha256.ts'
import type { AnalyticsEvent, EventOf, PlayerEvents } from '../../repositories/AnalyticsEvents.ts'
import { PostHogAnalyticsEventRepository as analytics } from '../../repositories/PostHogAnalyticsEventRepository.ts'
import { positionText, standardTime } from './positionText.ts'

interface Named {
  readonly media_id: string
  readonly media_type: string
  readonly media_name: string
}

/**
 * Nothing else of the controller is read, so a plain object with these three fields will do in a
 * test.
 */
type Playback = Pick<PlaydeckController, 'position' | 'duration' | 'isStarted'>

/** What analytics is told of a playback. Each title has a session of its own, which all its events name. */
export class VideoPlayerEventLogger {
  /**
   * Empty until `begin` has run.
   */
  playerSessionId = ''
  /** How events name the title that plays. */
  media: Named = { media_id: '', media_type: '', media_name: '' }
  private readonly controller: Playback

  constructor(controller: Playback) {
    this.controller = controller
  }

  /** For the slots of the controller. */
  get callbacks() {
    // A function, so the position is read when the event happens and not when the callbacks are
    // built. The session id is read as late, so callbacks that were handed out once stay right
    // after `restart`.
    const position = () => positionText(this.controller.position)
    // `step('Forward')` called with 15 and false logs `MediaPlayerSessionForwardCaptionClicked`
    // with the texts '15' and 'false'.
    const step = (direction: 'Backward' | 'Forward') => (amount: number, isByLine: boolean) =>
      this.log(`MediaPlayerSession${direction}CaptionClicked`, {
        amount: String(amount),
        is_subtitle_mode: String(isByLine),
      })
    // `satisfies` checks the slots but keeps them as present, so `VideoPlayerHelpers` can call
    // `onPause` and `onResume` of this object without a test for undefined.
    return {
      onPause: () => analytics.recordMediaPlayerPauseEvent(position(), this.playerSessionId),
      onResume: () => analytics.recordMediaPlayerResumeEvent(position(), this.playerSessionId),
      onSeek: (from, to) =>
        analytics.recordMediaPlayerSeekEvent(positionText(from), positionText(to), this.playerSessionId),
      onReplayClicked: step('Backward'),
      onForwardClicked: step('Forward'),
      onRebuffer: report => this.log('MediaPlayerSessionRebuffered', report),
      // An empty id becomes 0 and one that is no number becomes NaN; both are passed on as
      // undefined.
      onMasterNotFound: url => analytics.recordMasterNotFound(Number(this.media.media_id) || undefined, url),
      onDecoderError: error => this.log('onDecoderError', { error }),
      onSubtitleFailure: (label, reason, url) =>
        analytics.recordSubtitleFailureEvent(label, reason, url, this.playerSessionId),
      onSubtitleRequestEvent: event => analytics.recordSubtitleRequestEvent(event, this.playerSessionId),
    } satisfies Partial<PlayerCallbacks>
  }

  /**
   * An event without properties leaves `about` undefined, and spreading that adds nothing.
   */
  log(...[name, about]: EventOf<PlayerEvents>): void {
    const common = { player_session_id: this.playerSessionId } satisfies Record<'player_session_id', string>
    analytics.logEvent(...([name, { ...common, ...about }] as AnalyticsEvent))
  }

  recordFullScreen(isFullScreen: boolean): void {
    analytics.recordMediaPlayerFullScreenToggleEvent(isFullScreen, this.playerSessionId)
  }

  /** An entry of the options menu was chosen. */
  recordOptionsItem(item: string): void {
    analytics.recordOptionsItemClickedEvent(item, this.playerSessionId)
  }

  recordPin(isPinned: boolean, isFullScreen: boolean): void {
    this.log('MediaPlayerSessionActionBarPinChanged', {
      is_pinned: String(isPinned),
      is_full_screen: String(isFullScreen),
    })
  }

  /** A bare link begins without a media: it has its name later. */
  name({ media, id, type }: VideoPlayerArgument): void {
    // The id of the media goes before that of the argument, and with neither it is an empty text.
    // The session id stays as it is, so a title that gets its name late remains in the session it
    // began.
    const { mediaId, mediaTitle = '' } = media ? mediaInfo(media) : {}
    this.media = { media_id: String(mediaId || id || ''), media_type: type, media_name: mediaTitle }
  }

  /**
   * The title is named first, because its id is part of what the session id is made from.
   */
  begin(argument: VideoPlayerArgument): void {
    this.name(argument)
    const microseconds = Math.floor((performance.timeOrigin + performance.now()) * 1000)
    this.playerSessionId = sha256Hex(`${microseconds}-${this.media.media_id}-${argument.type}`)
    this.log('MediaPlayerSessionStarted', { ...this.media })
  }

  /** Another title follows. */
  restart(argument: VideoPlayerArgument): void {
    // This has to come before `begin`, which replaces the session id: otherwise the end of the old
    // title would be told in the session of the new one.
    this.log('MediaPlayerSessionEnded', { videoPlayerDuration: positionText(this.controller.position) })
    this.begin(argument)
  }

  end(): void {
    // A playback that never started reports '0', whatever duration the controller holds.
    const { isStarted, duration } = this.controller
    this.log('MediaPlayerSessionEnded', { videoPlayerDuration: isStarted ? standardTime(duration) : '0' })
  }
}
