/*
 * Sends the app's analytics events to PostHog. The methods of the repository turn their arguments
 * into the text properties that AnalyticsEvents asks for, and all of them go through logEvent,
 * which does nothing while analytics are off. Lookups of word meanings also share a map of
 * starting times: the request puts an entry in and returns its id, and the caller hands that id
 * back when the meaning is displayed, fails or is canceled.
 */
import { analyticsOf, type SubtitleRequestEvent } from 'playdeck/data/captions/SubtitleRequestEvent.ts'
import type { MediaType } from 'shared/models/MediaType.ts'
import { sha256Hex } from 'shared/utils/sha256.ts'
import type { AnalyticsEvent } from './AnalyticsEvents.ts'
import { buildCommonEventProperties } from './buildCommonEventProperties.ts'
import { productAnalytics } from './productAnalytics.ts'

/** When each word meaning that is still awaited was asked for. */
const wordMeaningSessionStartedAt = new Map<string, Date>()

/**
 * Counts the word lookups since the page was loaded, to keep their ids apart.
 */
let requests = 0

function newWordMeaningRequestId(): string {
  requests++
  // The clock only gives whole milliseconds, also after the multiplication, so two requests within
  // one would get the same id without the counter.
  return sha256Hex(`${Date.now() * 1000}-${requests}-word-meaning`)
}

/**
 * Taking name and properties as one tuple lets the compiler check that they belong together.
 */
function logEvent(...[name, parameters]: AnalyticsEvent): void {
  if (!productAnalytics.isOn()) return
  // Built before the service is asked for, so the properties describe the moment of the event and
  // not that of sending.
  const properties = buildCommonEventProperties(parameters)
  // The service may get to the event later. If more than a second has passed by then, say 2500 ms,
  // this time is sent along, or the event would seem to have happened on sending.
  const timestamp = new Date()
  productAnalytics.use(service => {
    // A phone may end a hidden page at any moment, without another word.
    if (document.hidden) service.capture(name, properties, { timestamp, transport: 'sendBeacon' })
    else if (Date.now() - timestamp.getTime() > 1000) service.capture(name, properties, { timestamp })
    // Only events without options travel together.
    else service.capture(name, properties)
  })
}

interface WordMeaningRequest {
  readonly language: string
  readonly word: string
  readonly source: string
  readonly isFromDialog: boolean
  readonly playerSessionId?: string
}

interface DownloadRequest {
  readonly downloadSessionId: string
  readonly mediaId: string
  readonly mediaType: string
  readonly mediaName: string
  readonly quality: string
}

/** Which film, series or channel a page is about, and which part of it. */
interface MediaBox {
  readonly media_type: MediaType
  /**
   * Must be given, but may be undefined, as Id allows it.
   */
  readonly media_id: Id
  readonly channel_id?: Id
  readonly playlist_id?: Id
  readonly video_id?: Id
  readonly season_id?: Id
  readonly episode_id?: Id
}
type Id = number | string | undefined

/**
 * Every key is filled, since the event requires them all: 12 becomes '12', a missing id becomes
 * the text 'null', and 0 stays '0'.
 */
const mediaBoxTexts = (box: MediaBox) => ({
  media_type: box.media_type,
  media_id: String(box.media_id ?? null),
  channel_id: String(box.channel_id ?? null),
  playlist_id: String(box.playlist_id ?? null),
  video_id: String(box.video_id ?? null),
  season_id: String(box.season_id ?? null),
  episode_id: String(box.episode_id ?? null),
})

/** The one sender of analytics events. Nobody waits for it, and it never fails. */
export const PostHogAnalyticsEventRepository = {
  logEvent,

  logUserOpenedApp: () => logEvent('userOpenedApp'),
  /** A page came to the screen. Its name is the same whatever it shows. */
  logScreen: (name: string) => logEvent('$screen', { $screen_name: name }),
  logLeitnerTabOpened: () => logEvent('LeitnerTabOpened'),
  logBottomNavTabOpened: (tabName: string) => logEvent('BottomNavTabOpened', { tab_name: tabName }),
  logAppOpenedFromShareLink: (source: string) => logEvent('AppOpenedFromShareLink', { source }),

  /** `source` is the address that sent the visitor to the sign-in. */
  logLoginStarted: (source = 'splash', referralCode = '') => logEvent('LoginStarted', { source, referralCode }),
  logOtpScreenViewed: () => logEvent('OtpScreenViewed'),
  logProfileInfoStarted: () => logEvent('ProfileInfoStarted'),

  logExamLearningToReviewSwitched: () => logEvent('ExamLearningToReviewSwitched'),
  logExamReviewToLearningSwitched: () => logEvent('ExamReviewToLearningSwitched'),

  logMediaBoxOpen: (box: MediaBox) => logEvent('MediaBoxOpen', mediaBoxTexts(box)),
  // Takes no flag, unlike logPlayFromMediaBox: what is played from the downloads counts as played
  // from a list.
  logPlayFromDownloadList: (box: MediaBox) =>
    logEvent('PlayFromDownloadList', { ...mediaBoxTexts(box), is_from_list: 'true' }),
  logPlayFromMediaBox: (box: MediaBox, isFromList: boolean) =>
    logEvent('PlayFromMediaBox', { ...mediaBoxTexts(box), is_from_list: String(isFromList) }),

  recordMediaPlayerPauseEvent: (position: string, playerSessionId: string) =>
    logEvent('MediaPlayerSessionPaused', {
      current_video_player_duration: position,
      player_session_id: playerSessionId,
    }),
  recordMediaPlayerResumeEvent: (position: string, playerSessionId: string) =>
    logEvent('MediaPlayerSessionResumed', {
      current_video_player_duration: position,
      player_session_id: playerSessionId,
    }),
  recordMediaPlayerSeekEvent: (from: string, to: string, playerSessionId: string) =>
    logEvent('MediaPlayerSessionSeek', {
      seek_from_position: from,
      seek_to_position: to,
      player_session_id: playerSessionId,
    }),
  recordMediaPlayerFullScreenToggleEvent: (isFullScreen: boolean, playerSessionId: string) =>
    logEvent('MediaPlayerSessionFullScreenToggled', {
      player_session_id: playerSessionId,
      is_full_screen: String(isFullScreen),
    }),
  recordOptionsItemClickedEvent: (item: string, playerSessionId: string) =>
    logEvent('MediaPlayerSessionOptionsItemClicked', { player_session_id: playerSessionId, item }),
  // A missing id is sent as empty text here, not as 'null' as in mediaBoxTexts.
  recordMasterNotFound: (mediaId: number | undefined, url: string) =>
    logEvent('MediaPlayerMasterNotFound', { url, media_id: String(mediaId ?? '') }),
  recordSubtitleFailureEvent: (label: string, reason: string, url: string | undefined, playerSessionId: string) =>
    logEvent('MediaPlayerSessionSubtitleFailure', {
      player_session_id: playerSessionId,
      subtitle: label,
      reason,
      url: url ?? '',
    }),
  recordSubtitleRequestEvent(event: SubtitleRequestEvent, playerSessionId: string): void {
    const { name, parameters } = analyticsOf(event)
    // The parameters come last, so a key of the same name among them would win over the session
    // given here.
    logEvent(name, { player_session_id: playerSessionId, ...parameters })
  },

  /** Gives the id of the new request. */
  recordWordMeaningRequested(request: WordMeaningRequest): string {
    const id = newWordMeaningRequestId()
    // Noted even while analytics are off, as only logEvent checks that. Each request should end in
    // one of the three methods below, which take the entry out again.
    wordMeaningSessionStartedAt.set(id, new Date())
    logEvent('WordMeaningRequested', {
      word_meaning_session_id: id,
      language: request.language,
      word: request.word,
      source: request.source,
      is_from_dialog: String(request.isFromDialog),
      ...(request.playerSessionId !== undefined && { player_session_id: request.playerSessionId }),
    })
    return id
  },
  recordWordMeaningDisplayed(id: string, fromAi: boolean): void {
    // Has to be read before the entry is deleted.
    const startedAt = wordMeaningSessionStartedAt.get(id)
    wordMeaningSessionStartedAt.delete(id)
    // The response time is in milliseconds: asked for at 1000 and displayed at 1850 gives '850'.
    // An id that is unknown or already finished gives '0'.
    logEvent('WordMeaningDisplayed', {
      word_meaning_session_id: id,
      responseTime: String(startedAt ? Date.now() - startedAt.getTime() : 0),
      fromAi: String(fromAi),
    })
  },
  recordWordMeaningFailed(id: string, error: string): void {
    // After this, the id counts as finished, and no duration is told for a failure.
    wordMeaningSessionStartedAt.delete(id)
    logEvent('WordMeaningFailed', { word_meaning_session_id: id, error })
  },
  recordWordMeaningCanceled(id: string): void {
    wordMeaningSessionStartedAt.delete(id)
    logEvent('WordMeaningCanceled', { word_meaning_session_id: id })
  },

  logDownloadSessionClicked: (request: DownloadRequest) =>
    logEvent('DownloadSessionClicked', {
      download_session_id: request.downloadSessionId,
      media_id: request.mediaId,
      media_type: request.mediaType,
      media_name: request.mediaName,
      quality: request.quality,
    }),
  // Tells the id alone. The media and the quality are named by DownloadSessionClicked.
  logDownloadSessionRetried: (downloadSessionId: string) =>
    logEvent('DownloadSessionRetried', { download_session_id: downloadSessionId }),
}
