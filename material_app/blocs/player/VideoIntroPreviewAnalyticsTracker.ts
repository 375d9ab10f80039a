/*
 * Gathers what a viewer does during one preview and sends it on through the event logger of the
 * player. The first call of `view` fixes the look, the start time and the session id and sends the
 * start event; before it and after `end`, `send` drops whatever it is given. Views and clicks add
 * up in between, and every event carries the totals so far beside its own properties. `VideoIntro`
 * makes a new tracker for each preview, so nothing here is ever set back.
 */
import { sha256Hex } from 'shared/utils/sha256.ts'
import type { EventOf, IntroPreview, IntroPreviewEvents, PlayerEvents } from '../../repositories/AnalyticsEvents.ts'
import type { VideoIntroPreviewData } from './VideoIntro.ts'
import type { VideoPlayerEventLogger } from './VideoPlayerEventLogger.ts'

export type IntroSection = 'idioms' | 'vocabulary'
export type EndReason = 'skipped' | 'auto_completed' | 'interrupted'

interface Look {
  readonly isCompact: boolean
  /** Idioms and words show one after the other. */
  readonly isPaged: boolean
}

/** What analytics is told of one preview. */
export class VideoIntroPreviewAnalyticsTracker {
  private readonly events: VideoPlayerEventLogger
  private readonly data: VideoIntroPreviewData
  /** As it began: turning the phone changes nothing here. */
  private look: Look | undefined
  private sessionId = ''
  private startedAt = 0
  private isOver = false
  private didClickWatchNow = false
  private readonly viewed = new Set<IntroSection>()
  private readonly clicks = { idioms: 0, vocabulary: 0 }

  constructor(events: VideoPlayerEventLogger, data: VideoIntroPreviewData) {
    this.events = events
    this.data = data
  }

  /** These sections are on the screen. */
  view(sections: readonly IntroSection[], secondsRemaining: number, look: Look): void {
    if (!this.look) {
      this.look = look
      this.startedAt = performance.now()
      // Both terms are milliseconds, so a sum of 1000.25 becomes 1000250 whole microseconds.
      const microseconds = Math.floor((performance.timeOrigin + this.startedAt) * 1000)
      this.sessionId = sha256Hex(`${microseconds}-${this.events.playerSessionId}-intro-preview`)
      this.send(secondsRemaining, 'VideoIntroPreviewStarted')
    }
    for (const section of sections) {
      if (this.viewed.has(section)) continue
      // Noted before sending, so the event counts its own section: with both sections at once, the
      // first event has `viewed_vocabulary` as false and the second as true.
      this.viewed.add(section)
      this.send(secondsRemaining, 'VideoIntroPreviewSectionViewed', { section })
    }
  }

  /**
   * The click counts before it is sent, so the first one on an idiom already reports '1'. `index`
   * starts at 0 within its section, and one beyond the list gives an empty title.
   */
  itemClicked(section: IntroSection, index: number, secondsRemaining: number): void {
    this.clicks[section]++
    this.send(secondsRemaining, 'VideoIntroPreviewItemClicked', {
      item_type: section,
      item_title: this.data[section][index]?.title ?? '',
      item_index: String(index),
    })
  }

  actionClicked(secondsRemaining: number): void {
    this.didClickWatchNow = true
    this.send(secondsRemaining, 'VideoIntroPreviewActionClicked', { action: 'watch_now' })
  }

  /**
   * Sent before `isOver` is set, or `send` would drop it. `VideoIntro.reset` may call this again
   * after a finished preview, and that second end goes unsent.
   */
  end(reason: EndReason, secondsRemaining: number, willPlay: boolean): void {
    this.send(secondsRemaining, 'VideoIntroPreviewEnded', { end_reason: reason, will_play_video: String(willPlay) })
    this.isOver = true
  }

  private send(secondsRemaining: number, ...[name, about]: EventOf<IntroPreviewEvents>): void {
    const { look, data, viewed, clicks } = this
    // A title that was left before its preview showed is not worth a word.
    if (!look || this.isOver) return
    const common: Record<IntroPreview, string> = {
      intro_preview_session_id: this.sessionId,
      ...this.events.media,
      elapsed_ms: String(Math.round(performance.now() - this.startedAt)),
      seconds_remaining: String(secondsRemaining),
      viewed_idioms: String(viewed.has('idioms')),
      viewed_vocabulary: String(viewed.has('vocabulary')),
      is_compact: String(look.isCompact),
      is_paged: String(look.isPaged),
      layout: look.isCompact ? (look.isPaged ? 'compact_paged' : 'compact_scroll') : 'wide',
      idiom_count: String(data.idioms.length),
      vocab_count: String(data.vocabulary.length),
      idiom_click_count: String(clicks.idioms),
      vocab_click_count: String(clicks.vocabulary),
      did_click_watch_now: String(this.didClickWatchNow),
    }
    // `about` comes last, so an event's own property wins over a common one of the same name.
    this.events.log(...([name, { ...common, ...about }] as EventOf<PlayerEvents>))
  }
}
