/*
 * Types the analytics events, so that a wrong name or a missing property fails to compile. The
 * interfaces map the name of an event to a union of property names. With adds the names that a
 * whole group shares, AnalyticsEvents joins the groups, and EventOf turns the result into tuples
 * of a name and its properties. AnalyticsEvent, the union of those tuples, is what the sender's
 * logEvent takes as its arguments. Nothing here exists at run time.
 */
import type { StallReport } from 'playdeck/domain/PlayerBufferingTracker.ts'

/**
 * All events that the statistics know, each with the names of what it tells: a new event is a new line here. Everything
 * told is text. What ends in "?" may be missing.
 */
export interface AnalyticsEvents
  extends MediaEvents,
    With<'player_session_id', PlayerEvents>,
    With<Story, StoryEvents>,
    With<'tutorial_type', TutorialEvents> {
  /**
   * `never` stands for an event that tells nothing: its tuple holds the name alone, and passing
   * properties with it is a type error.
   */
  userOpenedApp: never
  /**
   * The dollar sign belongs to PostHog's own names, so neither of these two can be renamed freely.
   */
  $screen: '$screen_name'
  AppEntered: 'app_session_id'
  AppExited: 'app_session_id' | 'session_duration_seconds'
  AppOpenedFromShareLink: 'source'
  BottomNavTabOpened: 'tab_name'
  LeitnerTabOpened: never
  HeaderActionClicked: 'action' | 'header_type' | 'location'

  LoginStarted: 'source' | 'referralCode'
  onGoogleLoginTap: 'source'
  onTermsAndConditionsTap: never
  OtpScreenViewed: never
  LoginOtpSent: 'login_type'
  LoginOtpResend: 'login_type'
  LoginOtpAutoFilled: never
  OtpUserTypeIdentified: 'user_status' | 'login_type'
  LoginCompleted: 'login_type'
  ProfileInfoStarted: never
  RequestErrorLoginWithMobile: 'title' | 'message'
  RequestErrorOtpVerify: 'title' | 'message'
  /**
   * The key itself is sent as the name of the event. Changing even the case of one letter would
   * start a separate event in the statistics.
   */
  RequestErrorotpResend: 'title' | 'message'
  RequestErrorGoogleLogin: 'title' | 'message'

  HomePageOpened: never
  HomeScrolled: never
  HomeSectionViewed: 'section_type' | 'section_title' | 'section_position'
  /**
   * The parentheses only break a long union into lines. They group nothing: each name without "?"
   * is required, from whichever line it comes.
   */
  HomeSectionInteraction:
    | ('section_type' | 'section_title' | 'section_position' | 'interaction_type' | 'action')
    | ('subsection_name?' | 'item_id?' | 'item_type?' | 'item_title?')
  HomeSocialMediaItemPressed: 'social_media_type'
  LastActivityItemPressed: 'item_id' | 'item_name' | 'item_type'
  VideoRootMoodItemPressed: 'mood_id' | 'mood_name'
  VideoRootTypeItemPressed: 'type'
  SearchPerformed: 'search_term' | 'result_count'
  SearchNoResults: 'search_term'

  MediaBoxOpen: MediaBox
  PlayFromMediaBox: MediaBox | 'is_from_list'
  PlayFromDownloadList: MediaBox | 'is_from_list'
  /**
   * Stands outside PlayerEvents, so it doesn't ask for a player session.
   */
  MediaPlayerMasterNotFound: 'url' | 'media_id'

  DownloadSessionClicked: 'download_session_id' | 'media_id' | 'media_type' | 'media_name' | 'quality'
  DownloadSessionRetried: 'download_session_id'
  DownloadSessionStarted: 'download_session_id'
  DownloadSessionPaused: 'download_session_id'
  DownloadSessionCompleted: 'download_session_id'
  DownloadSessionFailed: 'download_session_id'
  DownloadSessionPlayed: 'download_session_id' | 'media_id' | 'media_type'

  /**
   * Kept out of PlayerEvents because a word can be looked up without a player: there, With would
   * make `player_session_id` required.
   */
  WordMeaningRequested:
    | ('word_meaning_session_id' | 'language' | 'word' | 'source' | 'is_from_dialog')
    | 'player_session_id?'
  /**
   * `word_meaning_session_id` ties this event, and those of failure and cancelling, to the request
   * that began it.
   */
  WordMeaningDisplayed: 'word_meaning_session_id' | 'responseTime' | 'fromAi'
  WordMeaningFailed: 'word_meaning_session_id' | 'error'
  WordMeaningCanceled: 'word_meaning_session_id'
  WordMeaningReadMore: 'word_meaning_session_id'
  AddWordFromPlayer: 'word' | 'translation' | 'media_id' | 'type'
  AddWordFromLeitner: 'word' | 'translation' | 'type' | 'leitner_id'
  WordSavedToCustomLeitner: 'id' | 'leitner_id' | 'word' | 'translation' | 'synonyms'
  WordInfoPageOpened: 'leitner_id' | 'word_id' | 'last_route'

  CustomLeitnerCreated: 'leitner_name'
  LeitnerAddedToMedia: 'leitner_id' | 'leitner_type'
  LeitnerShared: never
  ShareInitiated: 'content_id' | 'content_type'
  ShareCompleted: 'content_id' | 'platform'
  UserLeitnerOpened: 'leitner_id' | 'last_route'
  /**
   * The route may be missing here, while UserLeitnerOpened requires it.
   */
  TavikLeitnerOpened: 'leitner_id' | 'last_route?'
  CategoryPageOpened: 'category_id' | 'category_name'
  /**
   * The spelling of a property counts as well: `leitnerId` here and `leitner_id` elsewhere are two
   * different keys to the compiler.
   */
  HomeLastActivityItemPressed: 'leitnerId' | 'type'
  LeitnerLastActivityItemPressed: 'leitnerId' | 'type'
  LeitnerRootMyLeitnerItemPressed: 'leitnerId' | 'type'
  LeitnerRootLeitnerBankItemPressed: 'leitner_id' | 'leitner_name'
  LeitnerRootLeitnerBankButton: never
  LeitnerRootLearnedWordPressed: never
  LeitnerRootDifficultWordPressed: never

  ExamSessionCreated:
    | ('leitnerId' | 'categoryId' | 'knowledgeBox' | 'knowledgeBoxType' | 'knowledgeBoxId' | 'level')
    | ('startPointType' | 'leitnerType' | 'reviewType' | 'from')
  ExamLearningToReviewSwitched: never
  ExamReviewToLearningSwitched: never
  ExamResultViewed:
    | ('elapsed_time_seconds' | 'total_time_seconds' | 'remaining_time_seconds')
    | ('answered_question_count' | 'correct_answer_count' | 'incorrect_answer_count')
  FlashcardViewed: 'leitner_id' | 'word_id'
  FlashcardAnsweredCorrectly: 'leitner_id' | 'word_id'
  FlashcardAnsweredIncorrectly: 'leitner_id' | 'word_id'

  UserClosedLearnLeitnerTutorial: 'step_name'
  UserVisitedDailyGoalPage: never
  UserSetDailyGoal: 'daily_goal'
  UserChangedUsedsystemTheme: never
  UserChangedUseddarkTheme: never
  UserChangedUsedlightTheme: never
  FeedbackReportSubmitted: 'action' | 'source' | 'route'
}

/**
 * No name ends in "?", so all seven have to be told. The sender writes the text 'null' for an id
 * that a page doesn't have.
 */
type MediaBox = ('media_type' | 'media_id' | 'channel_id' | 'playlist_id' | 'video_id') | ('season_id' | 'episode_id')

/**
 * With "rank?", a press in a list without an order can leave the rank out.
 */
type MediaPress = 'item_id' | 'item_type' | 'rank?'

/** Presses on the card of a media. */
export interface MediaEvents {
  HomeWatchTodayItemPressed: MediaPress
  OnlyInTavikSliderItemPressed: MediaPress
  SubscribedContentChannelItemHorizontalPressed: MediaPress
  TopRatedSliderItemPressed: MediaPress
  TopRatedSliderItemV2Pressed: MediaPress
  TopRatedSliderItemV3Pressed: MediaPress
  VideoListSimpleSliderItemPressed: MediaPress
  WatchAtYourLevelItemPressed: MediaPress
  WhatsNewSliderItemPressed: MediaPress
  top_new_arrivals_slider_item_tap: MediaPress
}

/**
 * What is known only after an answer has come, or may not be told at all, ends in "?". The first
 * four are required even for a request that succeeds.
 */
type SubtitleRequest =
  | ('subtitle_url' | 'attempt_count' | 'status_code' | 'error')
  | ('response_time_ms?' | 'is_successful?' | 'is_timeout?' | 'is_server_error?')

/** All of them also name the player's session. */
export interface PlayerEvents extends With<IntroPreview, IntroPreviewEvents> {
  MediaPlayerSessionStarted: 'media_id' | 'media_type' | 'media_name'
  MediaPlayerSessionReadyToPlay: 'videoPlayerDuration'
  MediaPlayerSessionEnded: 'videoPlayerDuration'
  MediaPlayerSessionPaused: 'current_video_player_duration'
  MediaPlayerSessionResumed: 'current_video_player_duration'
  MediaPlayerSessionSeek: 'seek_from_position' | 'seek_to_position'
  MediaPlayerSessionFullScreenToggled: 'is_full_screen'
  MediaPlayerSessionActionBarPinChanged: 'is_pinned' | 'is_full_screen'
  MediaPlayerSessionOptionsItemClicked: 'item'
  MediaPlayerSessionBackwardCaptionClicked: 'amount' | 'is_subtitle_mode'
  MediaPlayerSessionForwardCaptionClicked: 'amount' | 'is_subtitle_mode'
  MediaPlayerSessionDownloadClicked: never
  MediaPlayerSessionLeitnerBadgeClicked: never
  MediaPlayerSessionReportClicked: 'videoPlayerDuration'
  /**
   * The names come from the player's own report, so a field added there is required here at once.
   * `keyof` takes over names only: whatever type a field has in the report, it must be made text
   * before it is sent.
   */
  MediaPlayerSessionRebuffered: keyof StallReport
  MediaPlayerSessionSubtitleFailure: 'subtitle' | 'reason' | 'url'
  /**
   * This event and the next two take the same properties, so one call can forward whichever of
   * them a subtitle request leads to.
   */
  SubtitleRequestResponseTime: SubtitleRequest
  SubtitleRequestFailure: SubtitleRequest
  SubtitleRequestAttempts: SubtitleRequest
  MediaCodecIssueEncountered:
    | ('media_id' | 'router_path' | 'controller_error_string' | 'decoder_fallback_patch')
    | ('issue_type' | 'decoder_init_error' | 'error_class')
  onDecoderError: 'error'
  MediaProgress: 'current_time'
  ChangeVideoQuality: 'quality'
  change_playback_speed: 'speed'
  change_caption_settings: never
  SubtitleToggled: 'enabled'
  LoopSectionUsed: 'enabled'
  VideoPlayerWordBoxHeaderButton: never
}

/** What they tell besides what all of them do. */
export interface IntroPreviewEvents {
  /**
   * Even this one tells a lot in the end: first With adds the names of IntroPreview, then
   * AnalyticsEvents adds `player_session_id` to it as a player event.
   */
  VideoIntroPreviewStarted: never
  VideoIntroPreviewSectionViewed: 'section'
  VideoIntroPreviewItemClicked: 'item_type' | 'item_title' | 'item_index'
  VideoIntroPreviewActionClicked: 'action'
  VideoIntroPreviewEnded: 'end_reason' | 'will_play_video'
}
/**
 * Required on each event of the preview, from its start on, so the counts have to be given as text
 * even before anything was clicked.
 */
export type IntroPreview =
  | ('intro_preview_session_id' | 'media_id' | 'media_type' | 'media_name' | 'elapsed_ms' | 'seconds_remaining')
  | ('viewed_idioms' | 'viewed_vocabulary' | 'is_compact' | 'is_paged' | 'layout' | 'idiom_count' | 'vocab_count')
  | ('idiom_click_count' | 'vocab_click_count' | 'did_click_watch_now')

/**
 * Only for events about a story that is already on the screen: an interaction, a click on its
 * action and its end.
 */
type StoryTiming = 'story_view_duration_ms' | 'story_progress_percent'

/** The same for the stories. */
export interface StoryEvents {
  StorySessionStarted: 'entry_source' | 'group_count' | 'story_count'
  StorySessionStoryViewed: 'view_sequence' | 'view_reason' | 'was_watched' | 'has_action'
  StorySessionInteraction: StoryTiming | 'interaction' | 'volume_percent?'
  StorySessionActionClicked: StoryTiming | 'action_title' | 'action_button_title' | 'action_navigation_path'
  StorySessionStoryEnded: StoryTiming | 'end_reason' | 'view_sequence'
  StorySessionEnded: 'end_reason' | 'session_duration_ms' | 'viewed_story_count'
}
/**
 * Also required when a session starts and ends, so those two events name a group and a story as
 * well.
 */
export type Story =
  | ('story_group_id' | 'story_group_title' | 'story_group_index' | 'story_session_id')
  | ('story_id' | 'story_title' | 'story_index' | 'story_media_type')

/** The same for the guided tutorials. */
export interface TutorialEvents {
  LearnTutorialOpened: never
  LearnTutorialImageTapped: 'image_name'
  LearnTutorialTeacherVideoClicked: never
  LearnTutorialDestinationClicked: 'destination'
}

/**
 * A union with `never` is the other part alone, so an event without properties of its own still
 * gets the common ones: LearnTutorialOpened becomes 'tutorial_type'.
 */
type With<Common extends string, Events> = { [Name in keyof Events]: Events[Name] | Common }

/**
 * Splits the names by their last sign. The first half keeps those without "?" as required keys,
 * since a key mapped to `never` disappears.
 */
type Texts<Names> = {
  readonly [Name in Names & string as Name extends `${string}?` ? never : Name]: string
} & {
  /**
   * Takes the "?" off and makes the key optional: MediaPress becomes `item_id`, `item_type` and an
   * optional `rank`. An explicit undefined is allowed too.
   */
  readonly [Name in Names & string as Name extends `${infer Optional}?` ? Optional : never]?: string | undefined
}

/** The name of an event and what it tells, if anything. */
export type EventOf<Events> = {
  /**
   * One tuple for each event, such as ['BottomNavTabOpened', { tab_name: string }]. Reading the
   * mapped type with `keyof Events` then makes a union of them, in which the name decides which
   * properties fit.
   */
  [Name in keyof Events]: [Events[Name]] extends [never] ? [name: Name] : [name: Name, about: Texts<Events[Name]>]
}[keyof Events]

export type AnalyticsEvent = EventOf<AnalyticsEvents>
