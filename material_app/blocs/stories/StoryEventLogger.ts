/*
 * Reports one visit to the stories as a series of analytics events. Construction opens the session
 * and the first story view, a change of story closes one view and opens the next, and the end
 * closes both view and session. Each event carries the current group and story, so the order of
 * sending and moving on matters. Two clocks, for session and story, share one start mark and stand
 * still during a pause.
 */
import type { StoryGroup } from 'shared/models/Story.ts'
import { sha256Hex } from 'shared/utils/sha256.ts'
import type { AnalyticsEvent, EventOf, Story, StoryEvents } from '../../repositories/AnalyticsEvents.ts'
import { PostHogAnalyticsEventRepository } from '../../repositories/PostHogAnalyticsEventRepository.ts'

/**
 * Shared by all loggers of the running app. It goes into the session id, so two visits begun in
 * the same millisecond at the same story still differ.
 */
let sessions = 0

/**
 * Progress outside 0 to 1 is clamped before rounding: 0.456 gives "46", 1.2 gives "100".
 */
const percent = (progress: number) => String(Math.round(Math.min(Math.max(progress, 0), 1) * 100))

/** What analytics is told of one visit to the stories. Its clocks run only while there is something to see. */
export class StoryEventLogger {
  private readonly groups: readonly StoryGroup[]
  private group: number
  private story: number
  private readonly sessionId: string
  private viewCount = 0
  private isEnded = false
  /** In milliseconds, up to the last pause. */
  private readonly elapsed = { session: 0, story: 0 }
  /**
   * Undefined means paused. After the end it stays so, because resuming is refused then.
   */
  private runningSince: number | undefined = performance.now()

  constructor(groups: readonly StoryGroup[], group: number, story: number) {
    this.groups = groups
    this.group = group
    this.story = story
    sessions++
    const [shownGroup, shownStory] = this.shown
    // Must be set before the first send, which puts it into every event.
    this.sessionId = sha256Hex(`${Date.now() * 1000}-${sessions}-${shownGroup?.id}-${shownStory?.id}-story`)
    this.send('StorySessionStarted', {
      entry_source: 'home_story_section',
      group_count: String(groups.length),
      story_count: String(groups.reduce((sum, { stories }) => sum + stories.length, 0)),
    })
    this.logStoryViewed('session_started')
  }

  onStoryChanged(group: number, story: number, reason: string, progress: number): void {
    if (this.isEnded || (group === this.group && story === this.story)) return
    // Has to come before the indices change, since send reads them: the closing event belongs to
    // the story being left. The same reason closes this view and opens the next.
    this.endStoryView(reason, progress)
    this.group = group
    this.story = story
    // The time up to now was counted when the view was closed, so the new story starts from zero.
    // The session's time runs on.
    this.elapsed.story = 0
    this.logStoryViewed(reason)
  }

  logInteraction(interaction: string, progress: number, about?: { readonly volume_percent: string }): void {
    if (!this.isEnded) this.send('StorySessionInteraction', { ...this.timing(progress), ...about, interaction })
  }

  logActionClicked(progress: number): void {
    const action = this.shown[1]?.bottom_panel
    if (this.isEnded || !action) return
    this.send('StorySessionActionClicked', {
      ...this.timing(progress),
      action_title: action.title,
      action_button_title: action.button_title,
      action_navigation_path: action.navigation_path,
    })
  }

  /**
   * Counts first, as the time since the last mark would be lost otherwise. A second call adds
   * nothing.
   */
  pauseTimers(): void {
    this.count()
    this.runningSince = undefined
  }

  onAppBackgrounded(progress: number): void {
    // Already paused or ended: no second event.
    if (this.runningSince === undefined) return
    this.logInteraction('app_backgrounded', progress)
    this.pauseTimers()
  }

  onAppResumed(progress: number): void {
    if (this.isEnded || this.runningSince !== undefined) return
    // A fresh mark leaves the pause out of both clocks. It is set before logging, so the event
    // finds the clocks running.
    this.runningSince = performance.now()
    this.logInteraction('app_resumed', progress)
  }

  endSession(reason: string, progress: number): void {
    if (this.isEnded) return
    // The last view is closed before the session, and the clocks are stopped before the session's
    // duration is read. The flag makes a second call do nothing.
    this.endStoryView(reason, progress)
    this.pauseTimers()
    this.isEnded = true
    this.send('StorySessionEnded', {
      end_reason: reason,
      session_duration_ms: String(Math.round(this.elapsed.session)),
      viewed_story_count: String(this.viewCount),
    })
  }

  /**
   * An index outside the lists gives undefined, which send turns into empty strings.
   */
  private get shown() {
    const group = this.groups[this.group]
    return [group, group?.stories[this.story]] as const
  }

  private logStoryViewed(view_reason: string): void {
    this.viewCount++
    const story = this.shown[1]
    this.send('StorySessionStoryViewed', {
      view_sequence: String(this.viewCount),
      view_reason,
      was_watched: String(story?.is_watched ?? false),
      has_action: String(story?.bottom_panel !== undefined),
    })
  }

  private endStoryView(end_reason: string, progress: number): void {
    this.send('StorySessionStoryEnded', { ...this.timing(progress), end_reason, view_sequence: String(this.viewCount) })
  }

  private timing(progress: number) {
    this.count()
    return {
      story_view_duration_ms: String(Math.round(this.elapsed.story)),
      story_progress_percent: percent(progress),
    }
  }

  /**
   * Adds the time since the mark to both clocks and moves the mark to now, so it can be called at
   * any moment without counting twice. With the mark at 1000, a call at 1500 adds 500 and one at
   * 1800 adds 300, 800 in all.
   */
  private count(): void {
    if (this.runningSince === undefined) return
    const now = performance.now()
    this.elapsed.session += now - this.runningSince
    this.elapsed.story += now - this.runningSince
    this.runningSince = now
  }

  private send(...[name, about]: EventOf<StoryEvents>): void {
    const [group, story] = this.shown
    const common: Record<Story, string> = {
      story_group_id: group?.id ?? '',
      story_group_title: group?.title ?? '',
      story_group_index: String(this.group),
      story_id: story?.id ?? '',
      story_title: story?.title ?? '',
      story_index: String(this.story),
      story_media_type: story?.media_type ?? '',
      story_session_id: this.sessionId,
    }
    // Spreading loses the tie between a name and its fields, which the parameter type has already
    // checked, hence the cast.
    PostHogAnalyticsEventRepository.logEvent(...([name, { ...common, ...about }] as AnalyticsEvent))
  }
}
